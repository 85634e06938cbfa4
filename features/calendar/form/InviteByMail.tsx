import { useLocalize } from '@/common/components/connected';
import { SecondaryButton } from '@/common/components/SecondaryButton';

/** For guests who do not have the app. Their address is chosen where the mail is written. */
export function InviteByMail({ onPressMail }: { onPressMail: (address: string) => void }) {
  const t = useLocalize();
  return <SecondaryButton level="secondary" icon="email" label={t('event_invite_by_mail')} onPress={() => onPressMail('')} />;
}
