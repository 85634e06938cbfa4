/*
 * Renders one feed entry from its document id. `FeedItem` reads the document from the store,
 * `Visible` works out whether the entry is really being looked at, and `DocumentItem` picks the
 * card by document type and adds the comment footer. Visibility is passed down to the card as
 * `currentlyOnScreen`.
 */
import type { ReactNode } from 'react';
import { View } from 'react-native';
import { ErrorBoundary } from '@/common/components/page/ErrorBoundary';
import { useCanComment } from '@/common/components/documents/useCanComment';
import { TemplateSlot } from '@/common/components/templates';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import * as preview from '@/features/content/data/preview';
import type { Thumb } from '@/features/content/data/types';
import { withCapital } from '@/src/core/objects';
import { useSelect } from '@/src/state/storeHooks';
import { CommentFlowItem } from './CommentFlowItem';
import { feedItemStyles } from './FeedItem.styles';
import { useInView } from './visibility';
import { PageItem } from './PageItem';

/** The document types that allow comments. */
const COMMENTABLE: readonly string[] = ['insight', 'battle', 'card', 'poll'];

/** One entry of the home feed. Re-renders only when its own document changes. */
export function FeedItem({ docId }: { docId: string }) {
  // The document may be undefined; without a `type` the entry renders nothing.
  const document = useSelect(preview.selectors.documentById, docId);
  return (
    <ErrorBoundary>
      <Visible docId={docId}>
        {(isVisible) => document?.type && <DocumentItem data={document} currentlyOnScreen={isVisible} />}
      </Visible>
    </ErrorBoundary>
  );
}

/** Render prop: `isVisible` is true while the entry is in the viewport and the feed screen is focused. */
function Visible({ docId, children }: { docId: string; children: (isVisible: boolean) => ReactNode }) {
  const isInView = useInView(docId);
  // The hook has to stand before `&&`. The other way round, it would be skipped for entries out of
  // view, and React needs the same hooks on each render.
  return children(useIsScreenFocused() && isInView);
}

function DocumentItem({ data, currentlyOnScreen }: { data: Thumb; currentlyOnScreen: boolean }) {
  // `useCanComment` comes first for the same reason: it must run for types without comments too.
  const isCommentable = useCanComment() && COMMENTABLE.includes(data.type);
  const template = data.card?.template;
  // Cards get their frame from `PageItem`, so they return before the shared frame below. Of the
  // card templates, only 'PeanutTemplate' shows like and bookmark in the bar, and
  // 'FeedQuizzTemplate' has no bar here.
  if (data.type === 'card')
    return (
      <PageItem data={data} currentlyOnScreen={currentlyOnScreen}>
        {isCommentable && (
          <CommentFlowItem
            data={data}
            useLimit
            hideFeedbar={template === 'FeedQuizzTemplate'}
            hideLike={template !== 'PeanutTemplate'}
            hideBookmark={template !== 'PeanutTemplate'}
          />
        )}
      </PageItem>
    );

  // The name under which the template is looked up, e.g. 'battle' gives 'BattleCard'.
  const key = `${withCapital(data.type)}Card`;
  const sheet = feedItemStyles.style;
  return (
    <View style={[sheet.frame, key === 'BattleCard' && sheet.rounder]}>
      <TemplateSlot category="homeFlow" name={key} props={{ data, currentlyOnScreen, isCommentable }} />
      {isCommentable && <CommentFlowItem data={data} useLimit hideFeedbar={key === 'InsightCard'} />}
    </View>
  );
}
