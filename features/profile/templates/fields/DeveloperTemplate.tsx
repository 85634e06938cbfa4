import { useSelect, useAppDispatch } from '@/common/components/connected';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import * as translation from '@/src/state/translation';

/**
 * A button that toggles the translation debug mode, which shows each text's key and whether it has a translation. For
 * developers, so not localised.
 */
export default function DeveloperTemplate() {
  const dispatch = useAppDispatch();
  const isOn = useSelect(translation.selectors.debugKeys);
  return (
    <PrimaryButton
      label={isOn ? 'Deactivate translation keys' : 'Activate translation keys'}
      onPress={() => dispatch(translation.actions.setDebugKeys())}
    />
  );
}
