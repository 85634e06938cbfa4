import { useState } from 'react';
import { View } from 'react-native';
import { Checkbox } from '@/common/components/fields/Checkbox';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { ICON_NAMES } from '@/common/components/icons/Icon';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as auth from '@/features/auth/data/auth';
import { actions } from '@/features/auth/data/onboarding';
import { BottomButtonGroup } from '@/features/auth/steps/BottomButtonGroup';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { placeOfSignUpError } from '@/features/auth/steps/providerErrors';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { minLength, required } from '@/features/auth/steps/useForm';
import { useSignIn } from '@/features/auth/steps/useSignIn';
import { useAppDispatch, useLocalize } from '@/src/state/storeHooks';
import { PartnerSignInButton } from './PartnerSignInButton';
import { styles } from './SignIn.styles';
import { emailRules, SignInFields } from './SignInFields';

type Texts = { title?: string; description?: string };
type Datas = Texts & { legal?: string; hyperLinks?: { hyperText: string; hyperLink: string }[]; verifyEmail?: Texts };

const form = {
  rules: { email: emailRules, password: [required('form_required_password'), minLength(8, 'form_min_password')] },
  request: auth.actions.requestCreateUser,
  moveOn: () => actions.nextStep('continue'),
  placeOf: placeOfSignUpError,
};

/** Sign-up with e-mail and password. */
export default function Auth0EmailSignUpTemplate({ datas, metas, ...step }: OnboardingTemplateProps<Datas>) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { error, emailField, passwordField, generalError, isWaiting, submit } = useSignIn(step, form);
  const [accepted, setAccepted] = useState(false);

  function accept(value: boolean) {
    setAccepted(value);
    if (value) submit();
  }
  function toSignIn() {
    dispatch(auth.actions.resetError());
    dispatch(actions.nextStep('haveAccount'));
  }

  if (error === 'email_not_verified') {
    return (
      <Screen background={metas.background} backgroundType={metas.backgroundType}>
        <TitleDescription title={datas.verifyEmail?.title} description={datas.verifyEmail?.description} />
        <BottomButtonGroup
          topContent={[<PrimaryButton key="login" label={t('login')} loading={isWaiting} onPress={toSignIn} />]}
        />
      </Screen>
    );
  }
  return (
    <Screen background={metas.background} backgroundType={metas.backgroundType}>
      <TitleDescription title={datas.title} description={datas.description} style={styles.style.intro} />
      <SignInFields
        isNewAccount
        emailField={emailField}
        passwordField={passwordField}
        legend={t('onboarding_password_legend')}
        onSubmit={() => accepted && submit()}
      />
      <View style={styles.style.terms}>
        <Checkbox
          label={datas.legal}
          icon={ICON_NAMES.OK}
          value={accepted}
          onChange={accept}
          hyperLinks={datas.hyperLinks}
        />
      </View>
      {generalError ? <ErrorField value={generalError} /> : null}
      <View style={styles.style.buttons}>
        <PrimaryButton label={t('signup')} enabled={accepted} loading={isWaiting} onPress={submit} />
        <PartnerSignInButton />
        <TextButton
          styleText={styles.style.link}
          label={t('onboarding_have_already_account')}
          enabled={!isWaiting}
          onPress={toSignIn}
        />
      </View>
    </Screen>
  );
}
