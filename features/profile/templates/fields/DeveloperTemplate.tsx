import { useSelect, useSend } from '@/common/components/connected';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import * as translation from '@/src/state/translation';

/** Shows the key of every text in its place, and whether the language has it. For developers, so in English only. */
export default function DeveloperTemplate() {
  const send = useSend();
  const isOn = useSelect(translation.selectors.debugKeys);
  return (
    <PrimaryButton
      label={isOn ? 'Deactivate translation keys' : 'Activate translation keys'}
      onPress={() => send(translation.actions.setDebugKeys())}
    />
  );
}
