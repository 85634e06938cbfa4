import { useState } from 'react';
import { useLocalize, useSend } from '@/common/components/connected';
import { useOwnRequest } from '@/common/components/useOwnRequest';
import { VerificationModal } from '@/common/components/VerificationModal';
import { actions, sendMail } from '@/features/profile/data/profile';
import type { SettingsField } from '@/features/profile/settings/settings';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { PressableText } from './PressableText';

type Field = SettingsField & { disclamer?: string; confirmation?: string };

/** What the firm reads. */
const MESSAGE = 'I request my data';

/** Asks the firm for a copy of what it keeps about the user. It is confirmed when the wish has arrived, not before. */
export default function RequestDataTemplate({ field: { text, style, disclamer, confirmation } }: { field: Field }) {
  const t = useLocalize();
  const send = useSend();
  const [dialog, setDialog] = useState<'question' | 'confirmation'>();
  const { isRunning, error } = useOwnRequest(sendMail('rgpd'), () => setDialog('confirmation'));
  const close = () => setDialog(undefined);

  function ask() {
    Tracker.settings.click('Data access');
    setDialog('question');
  }
  function cancel() {
    Tracker.settings.cancel('Confirmation Data access');
    close();
  }
  function confirm() {
    Tracker.settings.submit('Confirmation Data access');
    send(actions.requestSendMailTemplate(MESSAGE, 'rgpd'));
  }
  return (
    <>
      <PressableText text={text} style={style} onPress={ask} />
      <VerificationModal
        visible={dialog === 'question'}
        descriptionEnd={error === undefined ? disclamer : t('request_not_sent')}
        leftButtonType="secondary"
        leftButtonLabel={t('no')}
        onPressLeft={cancel}
        rightButtonType="primary"
        rightButtonLabel={error === undefined ? t('yes') : t('list_retry')}
        onPressRight={confirm}
        isWaiting={isRunning}
        onPressClose={cancel}
      />
      <VerificationModal
        visible={dialog === 'confirmation'}
        descriptionEnd={confirmation}
        rightButtonType="primary"
        rightButtonLabel={t('got_it')}
        onPressRight={close}
        onPressClose={close}
      />
    </>
  );
}
