import { type Connected, connected } from '@/common/components/connected';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import * as insightDraft from '../data/insightDraft';
import { InsightViewer } from './InsightViewer';

type Route = ScreenProps<{ insightId?: string; lang?: string }>;
const idOf = ({ route }: Route) => String(route.params?.insightId ?? '');

const mapSelectors = {
  insight: (state: Parameters<typeof insightDraft.selectors.insightById>[0], props: Route) =>
    insightDraft.selectors.insightById(state, idOf(props)),
};
const mapActions = {
  loadInsight: insightDraft.actions.requestLoadInsight,
  destroyInsight: insightDraft.actions.destroyInsight,
};

/** Previews an unpublished article (insight), which cannot be liked or shared. */
function InsightDraftScreen({ loadInsight, ...props }: Connected<typeof mapSelectors, typeof mapActions> & Route) {
  const insightId = idOf(props);
  const { lang } = props.route.params ?? {};
  const load = (id: string) => loadInsight(id, lang === 'null' ? undefined : lang);
  return <InsightViewer key={`${insightId} ${lang}`} {...props} insightId={insightId} loadInsight={load} isDraft />;
}

export default connected(mapSelectors, mapActions, InsightDraftScreen);
