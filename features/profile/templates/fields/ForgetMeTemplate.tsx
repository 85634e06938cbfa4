import { useState } from 'react';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import * as me from '@/features/people/data/me';
import type { SettingsField } from '@/features/profile/settings/settings';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { PressableText } from './PressableText';

type Field = SettingsField & { disclamer?: string; button1?: string; button2?: string };

/** Deletes the account after the user confirms. */
export default function ForgetMeTemplate({ field }: { field: Field }) {
  const { text, style, disabled, trackingName } = field;
  const [isOpen, setOpen] = useState(false);
  const [times, setTimes] = useState(0);

  function open() {
    Tracker.settings.click('Data privacy', { button: trackingName });
    setTimes(times + 1);
    setOpen(true);
  }
  function close() {
    Tracker.settings.cancel('pop up delete my account');
    setOpen(false);
  }
  return (
    <>
      <PressableText text={text} style={style} disabled={disabled} onPress={open} />
      <Confirmation key={times} field={field} isOpen={isOpen} onClose={close} />
    </>
  );
}

/** The confirmation modal. If the deletion fails, it says whether the account still exists. */
function Confirmation({
  field: { disclamer, button1, button2 },
  isOpen,
  onClose,
}: {
  field: Field;
  isOpen: boolean;
  onClose: () => void;
}) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { isRunning, error } = useOwnRequest(me.REMOVE_ACCOUNT);
  function confirm() {
    // Despite its name, `cancel` tracks every answer to this dialog, including "yes".
    Tracker.settings.cancel('pop up delete my account');
    dispatch(me.actions.requestRemoveAccount());
  }
  return (
    <VerificationModal
      visible={isOpen}
      descriptionEnd={error === undefined ? disclamer : t(error)}
      leftButtonType="secondary"
      leftButtonLabel={button1}
      onPressLeft={onClose}
      rightButtonType="primary"
      rightButtonLabel={button2}
      onPressRight={confirm}
      isWaiting={isRunning}
      onPressClose={onClose}
    />
  );
}
