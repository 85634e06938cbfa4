import { useSelect } from '@/common/components/connected';
import { Page } from '@/common/components/Page';
import { TemplateSlot } from '@/common/components/templates';
import type { MockType, Notion } from '@/features/content/data/objectCore2';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { type StartParams, selectors } from '../data/objectCore';

type Params = { stepName: string; notion: Notion; mockType: MockType; filterName?: string; ocId: string; additionnalParams?: StartParams };
/** What the template of a step gets, beside the fields of the step itself. */
export type StepProps = Omit<Params, 'stepName'>;

/** One step of making or showing an object, drawn by the template that the back end names. */
export default function ObjectCorePagesScreen({ route }: ScreenProps<Params>) {
  const { stepName = '', ...params } = route.params ?? ({} as Partial<Params>);
  const { notion = 'Event', mockType = 'create' } = params;
  const step = useSelect(selectors.step, notion, mockType, stepName);
  if (!step?.template) return <Page />;
  return <TemplateSlot category={`objectCore_${notion}_${mockType}`} name={step.template} props={{ ...params, ...step }} />;
}
