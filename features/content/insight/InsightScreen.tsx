import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as document from '../data/document';
import * as insight from '../data/insight';
import { InsightViewer } from './InsightViewer';

/** Shows a published article (insight), page by page. */
export default function InsightScreen({ route }: ScreenProps<{ insightId?: string }>) {
  const dispatch = useAppDispatch();
  const insightId = String(route.params?.insightId ?? '');
  return (
    <InsightViewer
      key={insightId}
      insightId={insightId}
      insight={useSelect(insight.selectors.insightById, insightId)}
      loadInsight={(id) => dispatch(insight.actions.requestLoadInsight(id))}
      destroyInsight={() => dispatch(insight.actions.destroyInsight())}
      requestReadPage={(...page) => dispatch(document.actions.requestReadPage(...page))}
      requestReadDocument={(...read) => dispatch(document.actions.requestReadDocument(...read))}
    />
  );
}
