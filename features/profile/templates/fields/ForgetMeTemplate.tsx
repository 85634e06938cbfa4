import { useState } from 'react';
import { useLocalize, useSend } from '@/common/components/connected';
import { useOwnRequest } from '@/common/components/useOwnRequest';
import { VerificationModal } from '@/common/components/VerificationModal';
import * as me from '@/features/people/data/me';
import type { SettingsField } from '@/features/profile/settings/settings';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { PressableText } from './PressableText';

type Field = SettingsField & { disclamer?: string; button1?: string; button2?: string };

/** Removes the account, once the user has confirmed it. When it cannot be done they learn that it is still there. */
export default function ForgetMeTemplate({ field: { text, style, disabled, trackingName, disclamer, button1, button2 } }: { field: Field }) {
  const t = useLocalize();
  const send = useSend();
  const [isOpen, setOpen] = useState(false);
  const { isRunning, error } = useOwnRequest(me.REMOVE_ACCOUNT);

  function open() {
    Tracker.settings.click('Data privacy', { button: trackingName });
    setOpen(true);
  }
  function close() {
    Tracker.settings.cancel('pop up delete my account');
    setOpen(false);
  }
  return (
    <>
      <PressableText text={text} style={style} disabled={disabled} onPress={open} />
      <VerificationModal
        visible={isOpen}
        descriptionEnd={error === undefined ? disclamer : t('account_still_there')}
        leftButtonType="secondary"
        leftButtonLabel={button1}
        onPressLeft={close}
        rightButtonType="primary"
        rightButtonLabel={button2}
        onPressRight={() => send(me.actions.requestRemoveAccount())}
        isWaiting={isRunning}
        onPressClose={close}
      />
    </>
  );
}
