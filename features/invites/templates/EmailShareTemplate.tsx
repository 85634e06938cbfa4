import { useLocalize } from '@/common/components/connected';
import { SendCode, type SendCodeProps } from '../SendCode';

export default function EmailShareTemplate(props: SendCodeProps) {
  const t = useLocalize();
  const text = encodeURIComponent(t('share_code_message', { code: props.code }));
  return (
    <SendCode
      {...props}
      field={{ name: 'email', autoComplete: 'email', keyboardType: 'email-address', autoCapitalize: 'none' }}
      addressFor={(receiver) => `mailto:${encodeURIComponent(receiver)}?subject=${encodeURIComponent(t('share_code_subject'))}&body=${text}`}
    />
  );
}
