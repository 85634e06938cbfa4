import { useState } from 'react';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import { actions, sendMail } from '@/features/profile/data/profile';
import type { SettingsField } from '@/features/profile/settings/settings';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { fieldStyles } from './fields.styles';
import { PressableText } from './PressableText';

type Field = SettingsField & { disclamer?: string; confirmation?: string };

/** The body of the email sent to the company. */
const MESSAGE = 'I request my data';

/** Asks the company for a copy of the user's data. Confirms only after the request has succeeded. */
export default function RequestDataTemplate({ field: { text, style, disclamer, confirmation } }: { field: Field }) {
  const t = useLocalize();
  const [dialog, setDialog] = useState<'question' | 'confirmation'>();
  const [times, setTimes] = useState(0);
  const close = () => setDialog(undefined);

  function ask() {
    Tracker.settings.click('Data access');
    setTimes(times + 1);
    setDialog('question');
  }
  return (
    <>
      <PressableText text={text} style={[style, fieldStyles.style.accent]} onPress={ask} />
      <Question
        key={times}
        text={disclamer}
        isOpen={dialog === 'question'}
        onClose={close}
        onSent={() => setDialog('confirmation')}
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

function Question({
  text,
  isOpen,
  onClose,
  onSent,
}: {
  text?: string;
  isOpen: boolean;
  onClose: () => void;
  onSent: () => void;
}) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { isRunning, error } = useOwnRequest(sendMail('rgpd'), onSent);

  function cancel() {
    Tracker.settings.cancel('Confirmation Data access');
    onClose();
  }
  function confirm() {
    Tracker.settings.submit('Confirmation Data access');
    dispatch(actions.requestSendMailTemplate(MESSAGE, 'rgpd'));
  }
  return (
    <VerificationModal
      visible={isOpen}
      descriptionEnd={error === undefined ? text : t('request_not_sent')}
      leftButtonType="secondary"
      leftButtonLabel={t('no')}
      onPressLeft={cancel}
      rightButtonType="primary"
      rightButtonLabel={t(error === undefined ? 'yes' : 'list_retry')}
      onPressRight={confirm}
      isWaiting={isRunning}
      onPressClose={cancel}
    />
  );
}
