import { useEffect, useEffectEvent } from 'react';
import { View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { HeaderButton } from '@/common/components/headers/HeaderButton';
import { LoadFailure } from '@/common/components/page/LoadFailure';
import { Notice } from '@/common/components/page/Notice';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { useRouter } from '@/src/services/navigation/useRouter';
import * as app from '@/src/state/app';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { insightRequest } from '../data/toInsight';
import type { Insight } from '../data/types';
import { InsightPages, type ReadMarks } from './InsightPages';
import { InsightSkeleton } from './InsightSkeleton';
import { insightViewerStyles } from './insightViewer.styles';

type Props = ReadMarks & {
  insightId: string;
  /** Undefined until loaded. */
  insight: Insight | undefined;
  loadInsight: (insightId: string) => void;
  destroyInsight: () => void;
  isDraft?: boolean;
};

/** Loads an article (insight) and shows its pages, or an error if loading fails. */
export function InsightViewer({ insightId, insight, loadInsight, destroyInsight, isDraft = false, ...marks }: Props) {
  const { goBack } = useRouter();
  const request = useSelect(app.selectors.request, insightRequest(insightId));
  const isGone = useSelect(app.selectors.isGone, insightRequest(insightId));
  const isScreenFocused = useIsScreenFocused();
  const load = useEffectEvent(() => loadInsight(insightId));
  const close = useEffectEvent(() => destroyInsight());
  useEffect(() => {
    load();
    return () => close();
  }, []);

  // If the store dropped this article while another one was open on top, load it again. Drafts are never cached.
  const isLost = isScreenFocused && !insight && request.done && !request.fail;
  useEffect(() => {
    if (isLost) load();
  }, [isLost]);

  const isFailed = request.fail && !insight;
  useAutoRetry(isFailed, () => loadInsight(insightId));
  if (insight) return <InsightPages {...marks} insight={insight} isDraft={isDraft} onClose={goBack} />;
  return (
    <View style={insightViewerStyles.style.paper}>
      {isFailed ? (
        <NoInsight isGone={isGone} onRetry={() => loadInsight(insightId)} onClose={goBack} />
      ) : (
        <InsightSkeleton insightId={insightId} />
      )}
      <Close onPress={goBack} />
    </View>
  );
}

const NoInsight = ({ isGone, onRetry, onClose }: { isGone: boolean; onRetry: () => void; onClose: () => void }) =>
  isGone ? (
    <Notice icon="document" text="insight_gone" action={{ label: 'go_back', onPress: onClose }} />
  ) : (
    <LoadFailure onRetry={onRetry} />
  );

/** The close button shown while the article (insight) loads. Same position as the one in `DocumentHeader`. */
function Close({ onPress }: { onPress: () => void }) {
  const t = useLocalize();
  const { top } = useSafeAreaInsets();
  return (
    <View style={[insightViewerStyles.style.close, { top: top + 22 }]}>
      <HeaderButton icon="close" label={t('close')} onPress={onPress} />
    </View>
  );
}
