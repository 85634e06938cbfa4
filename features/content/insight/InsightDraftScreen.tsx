import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as insightDraft from '../data/insightDraft';
import { InsightViewer } from './InsightViewer';

/** Previews an unpublished article (insight), which cannot be liked or shared. */
export default function InsightDraftScreen({ route }: ScreenProps<{ insightId?: string; lang?: string }>) {
  const dispatch = useAppDispatch();
  const { lang } = route.params ?? {};
  const insightId = String(route.params?.insightId ?? '');
  return (
    <InsightViewer
      key={`${insightId} ${lang}`}
      insightId={insightId}
      insight={useSelect(insightDraft.selectors.insightById, insightId)}
      loadInsight={(id) => dispatch(insightDraft.actions.requestLoadInsight(id, lang === 'null' ? undefined : lang))}
      destroyInsight={() => dispatch(insightDraft.actions.destroyInsight())}
      isDraft
    />
  );
}
