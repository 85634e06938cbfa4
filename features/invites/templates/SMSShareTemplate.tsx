import { useLocalize } from '@/src/state/storeHooks';
import { SendCode, type SendCodeProps } from '../SendCode';

export default function SMSShareTemplate(props: SendCodeProps) {
  const t = useLocalize();
  const text = encodeURIComponent(t('share_code_message', { code: props.code }));
  return (
    <SendCode
      {...props}
      field={{ name: 'phoneNumber', autoComplete: 'tel', keyboardType: 'phone-pad' }}
      // "?&" makes the sms: URL work on both platforms: Android expects `body` after "?", iOS after "&".
      urlFor={(receiver) => `sms:${encodeURIComponent(receiver)}?&body=${text}`}
    />
  );
}
