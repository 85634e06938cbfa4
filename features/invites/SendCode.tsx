import { type ComponentProps, useState } from 'react';
import { InputField } from '@/common/components/fields/InputField';
import { KeyboardScrollView } from '@/common/components/fields/KeyboardScrollView';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { openAddress } from '@/platform/system/links';
import { invitesStyles } from './invites.styles';
import { TitleDescription } from './TitleDescription';

export type SendCodeProps = {
  code: string;
  datas?: { title?: string; description?: string; label?: string; placeholder?: string; button?: string };
};
type Props = SendCodeProps & {
  /** How the receiver is typed. */
  field: Pick<ComponentProps<typeof InputField>, 'name' | 'autoComplete' | 'keyboardType' | 'autoCapitalize'>;
  /** The address under which the device writes to the receiver. */
  addressFor: (receiver: string) => string;
};

/** Opens the device's own program for messages, with the code in a new one; the user sends it. */
export function SendCode({ datas, field, addressFor }: Props) {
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
        onPress={() => void openAddress(addressFor(receiver.trim())).catch(console.warn)}
        style={sheet.button}
      />
    </KeyboardScrollView>
  );
}
