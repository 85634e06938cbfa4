import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import * as translation from '@/src/state/translation';

/** For developers, so not localised: a button that makes the app show the key of each text. */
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
