import { useSelect, useAppDispatch } from '@/common/components/connected';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import * as translation from '@/src/state/translation';

/** Shows the key of every text in its place, and whether the language has it. For developers, so in English only. */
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
