import { type ComponentProps, useState } from 'react';
import { InputField } from '@/common/components/fields/InputField';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { openUrl } from '@/platform/system/links';
import { invitesStyles } from './invites.styles';
import { TitleDescription } from './TitleDescription';

export type SendCodeProps = {
  code: string;
  datas?: { title?: string; description?: string; label?: string; placeholder?: string; button?: string };
};
type Props = SendCodeProps & {
  /** Props for the recipient input. */
  field: Pick<ComponentProps<typeof InputField>, 'name' | 'autoComplete' | 'keyboardType' | 'autoCapitalize'>;
  /** Builds the mailto: or sms: URL for the recipient. */
  urlFor: (receiver: string) => string;
};

/** Opens the device's email or SMS app with a prefilled message that contains the invite code. */
export function SendCode({ datas, field, urlFor }: Props) {
  const [receiver, setReceiver] = useState('');
  if (!datas) return null;
  const sheet = invitesStyles.style;
  return (
    <KeyboardScrollView contentContainerStyle={sheet.share}>
      <TitleDescription title={datas.title} description={datas.description} />
      <InputField
        {...field}
        label={datas.label}
        placeHolder={datas.placeholder}
        value={receiver}
        onChange={setReceiver}
      />
      <PrimaryButton
        label={datas.button ?? ''}
        onPress={() => void openUrl(urlFor(receiver.trim())).catch(console.warn)}
        style={sheet.button}
      />
    </KeyboardScrollView>
  );
}
