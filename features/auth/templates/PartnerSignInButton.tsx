import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import * as browserAuth from '@/features/auth/data/browserAuth';
import { AppConstants } from '@/src/core/constants';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';

/** The sign-in button for partner staff; shown in Germany only. */
export function PartnerSignInButton() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  if (AppConstants.localeCountry !== 'DE') return null;
  return (
    <PrimaryButton
      level="secondary"
      label={t('kestova_login_button')}
      onPress={() => dispatch(browserAuth.actions.requestLogin())}
    />
  );
}
