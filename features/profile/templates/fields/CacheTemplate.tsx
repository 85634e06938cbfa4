import { useState } from 'react';
import { useConfirmSignOut } from '@/common/components/menus/useSignOut';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import * as pushNotifications from '@/features/notifications/data/pushNotifications';
import type { SettingsField } from '@/features/profile/settings/settings';
import * as app from '@/src/state/app';
import { useAppDispatch } from '@/src/state/storeHooks';
import { PressableText } from './PressableText';

type Field = SettingsField & { disclamer?: string; button1?: string; button2?: string };

/** Clears all data stored on the device, which signs the user out, and restarts the app. */
export default function CacheTemplate({
  field: { text, style, disabled, disclamer, button1, button2 },
}: {
  field: Field;
}) {
  const dispatch = useAppDispatch();
  const confirmSignOut = useConfirmSignOut();
  const [isOpen, setOpen] = useState(false);
  const close = () => setOpen(false);
  async function reset() {
    if (!(await confirmSignOut())) return close();
    // Unregister from push notifications. Otherwise, the signed-out device would keep receiving them.
    dispatch(pushNotifications.actions.tagAfterUnauthentificated());
    dispatch(app.actions.restartEmpty());
  }
  return (
    <>
      <PressableText text={text} style={style} disabled={disabled} onPress={() => setOpen(true)} />
      <VerificationModal
        visible={isOpen}
        descriptionEnd={disclamer}
        leftButtonType="secondary"
        leftButtonLabel={button1}
        onPressLeft={close}
        rightButtonType="primary"
        rightButtonLabel={button2}
        onPressRight={() => void reset()}
        onPressClose={close}
      />
    </>
  );
}
