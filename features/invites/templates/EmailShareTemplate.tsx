import { mailLink } from '@/src/core/mailLink';
import { useLocalize } from '@/src/state/storeHooks';
import { SendCode, type SendCodeProps } from '../SendCode';

export default function EmailShareTemplate(props: SendCodeProps) {
  const t = useLocalize();
  return (
    <SendCode
      {...props}
      field={{ name: 'email', autoComplete: 'email', keyboardType: 'email-address', autoCapitalize: 'none' }}
      urlFor={(receiver) => mailLink(receiver, t('share_code_subject'), t('share_code_message', { code: props.code }))}
    />
  );
}
