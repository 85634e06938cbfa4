import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import * as browserAuth from '@/features/auth/data/browserAuth';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';

/** The sign-in button for partner staff. Hidden if their sign-in is not offered here. */
export function PartnerSignInButton() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  if (!browserAuth.isOffered()) return null;
  return (
    <PrimaryButton
      level="secondary"
      label={t('kestova_login_button')}
      onPress={() => dispatch(browserAuth.actions.requestLogin())}
    />
  );
}
