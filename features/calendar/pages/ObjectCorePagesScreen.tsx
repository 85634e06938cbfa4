import { type ComponentType, useEffect } from 'react';
import { Page } from '@/common/components/page/Page';
import { TemplateSlot, useTemplates } from '@/common/components/templates';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import type { Translate } from '@/src/core/translate';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../data/objectCore';
import { DEFAULT_STEP, type FlowParams } from '../data/objectSteps';

/** The props for one step of a form, such as creating an event. The server can add and override props. */
export type ObjectCoreStepProps = FlowParams & {
  navigation: ScreenProps['navigation'];
  screenProps: { t: Translate };
  /** Extra components, by name, that a customised app passes to the step's template. */
  slots?: Readonly<Record<string, ComponentType<never>>>;
  /** Opens the form's next screen. `nextRouteName` is a key of the current step's `routes`. */
  goNext: (nextRouteName: string) => void;
};
type Props = ScreenProps<FlowParams & { stepName: string }> & Pick<ObjectCoreStepProps, 'slots'>;

/** One screen of a form, such as for creating an event. The server defines which template renders it. */
export default function ObjectCorePagesScreen({ route, navigation, slots }: Props) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const {
    stepName = '',
    notion = 'Event',
    mockType = 'create',
    ocId = '',
    filterName,
    additionnalParams,
  } = route.params ?? {};
  const category = `objectCore_${notion}_${mockType}`;
  const served = useSelect(selectors.step, notion, mockType, stepName);
  const isFirst = Object.keys(useSelect(selectors.mock, notion, mockType))[0] === stepName;
  const isKnown = useTemplates().templateExist(category, served?.template ?? '');
  const step = isFirst && !isKnown ? DEFAULT_STEP : served;
  const isFocused = useIsScreenFocused();
  useEffect(() => {
    if (isFocused) dispatch(actions.resumeStep(stepName));
  }, [isFocused, dispatch, stepName]);
  if (!step?.template) return <Page />;

  function goNext(nextRouteName: string) {
    // On a double tap, go only one step ahead: after the first tap, this screen is no longer focused.
    if (navigation.isFocused())
      dispatch(actions.goNextStep(nextRouteName, notion, mockType, ocId, filterName, additionnalParams));
  }
  const props: ObjectCoreStepProps = {
    notion,
    mockType,
    ocId,
    filterName,
    additionnalParams,
    navigation,
    screenProps: { t },
    slots,
    goNext,
  };
  const content = <TemplateSlot category={category} name={step.template} props={{ ...props, ...step }} />;
  // An unknown step shows only a placeholder, so it needs a header with a back button.
  return isFirst || isKnown ? content : <Page>{content}</Page>;
}
