import { type Connected, connected } from '@/common/components/connected';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as document from '../data/document';
import * as insight from '../data/insight';
import { InsightViewer } from './InsightViewer';

type Route = ScreenProps<{ insightId?: string }>;
const idOf = ({ route }: Route) => String(route.params?.insightId ?? '');

const mapSelectors = {
  insight: (state: Parameters<typeof insight.selectors.insightById>[0], props: Route) =>
    insight.selectors.insightById(state, idOf(props)),
};
const mapActions = {
  loadInsight: insight.actions.requestLoadInsight,
  destroyInsight: insight.actions.destroyInsight,
  requestReadPage: document.actions.requestReadPage,
  requestReadDocument: document.actions.requestReadDocument,
};

/** Shows a published article (insight), page by page. */
function InsightScreen(props: Connected<typeof mapSelectors, typeof mapActions> & Route) {
  const insightId = idOf(props);
  return <InsightViewer key={insightId} {...props} insightId={insightId} />;
}

export default connected(mapSelectors, mapActions, InsightScreen);
