import { type ReactNode } from 'react';
import { ClosingCard } from '@/common/components/documents/ClosingCard';
import { readCard } from '@/common/components/documents/readCard';
import { TemplateSlot } from '@/common/components/templates';
import type { Thumb } from '@/features/content/data/types';
import { feedItemStyles } from './FeedItem.styles';

type Props = {
  data: Thumb;
  currentlyOnScreen: boolean;
  /** The comments section, rendered below the card. */
  children?: ReactNode;
};

/** The card templates that support a comments section. */
const COMMENTED: readonly string[] = ['FeedQuizzTemplate', 'PeanutTemplate'];

/** A feed card that the user can close. Its data names the template to render. Invalid data renders nothing. */
export function PageItem({ data, currentlyOnScreen, children }: Props) {
  const card = readCard(data);
  if (!card) return null;
  const isCommentable = Boolean(children) && COMMENTED.includes(card.template);
  return (
    <ClosingCard hasFold={card.template === 'FeedQuizzTemplate'} style={feedItemStyles.style.frame}>
      {(handleClose) => (
        <>
          <TemplateSlot
            category="homeFlow"
            name={card.template}
            props={{
              data: card.data,
              document: data,
              docId: data.docId,
              currentlyOnScreen,
              isCommentable,
              handleClose,
            }}
          />
          {isCommentable && children}
        </>
      )}
    </ClosingCard>
  );
}
