import { useState } from 'react';
import { Keyboard, View } from 'react-native';
import { InputField } from '@/common/components/fields/InputField';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import { VerificationModal } from '@/common/components/dialogs/VerificationModal';
import { actions, sendMail } from '@/features/profile/data/profile';
import { mail } from '@/features/profile/data/profileChanges';
import type { SettingsField } from '@/features/profile/settings/settings';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { fieldStyles } from './fields.styles';

type Field = SettingsField & { disclamer?: string; button?: string };

/** Sends a help question to the company. The draft is persisted until it has been sent, even across restarts. */
export default function SendMyQuestionTemplate({
  field: { label, placeholder, multiline, disclamer, button },
}: {
  field: Field;
}) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const question = useSelect(mail.written, 'help') ?? '';
  const [isThanked, setThanked] = useState(false);
  const { isRunning, error } = useOwnRequest(sendMail('help'), () => setThanked(true));
  const close = () => setThanked(false);

  function submit() {
    Keyboard.dismiss();
    Tracker.settings.send('Help', { question });
    dispatch(actions.requestSendMailTemplate(question, 'help'));
  }
  return (
    <View>
      <InputField
        name="question"
        placeHolder={placeholder}
        multiline={multiline}
        value={question}
        errorMessage={error === undefined ? undefined : t('request_not_sent')}
        onChange={(text) => dispatch(mail.write('help', text || undefined))}
      />
      <View style={fieldStyles.style.end}>
        <PrimaryButton label={label} enabled={question.trim() !== ''} loading={isRunning} onPress={submit} />
      </View>
      <VerificationModal
        visible={isThanked}
        descriptionEnd={disclamer}
        rightButtonType="primary"
        rightButtonLabel={button}
        onPressRight={close}
        onPressClose={close}
      />
    </View>
  );
}
