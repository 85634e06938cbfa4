import { useState } from 'react';
import { View } from 'react-native';
import { Checkbox } from '@/common/components/Checkbox';
import { useLocalize, useSend } from '@/common/components/connected';
import { ICON_NAMES } from '@/common/components/Icon';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { TextButton } from '@/common/components/TextButton';
import * as auth from '@/features/auth/data/auth';
import { actions } from '@/features/auth/data/onboarding';
import { BottomButtonGroup } from '@/features/auth/steps/BottomButtonGroup';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { placeOfSignUpError } from '@/features/auth/steps/providerErrors';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { minLength, required, useForm } from '@/features/auth/steps/useForm';
import { useSignIn } from '@/features/auth/steps/useSignIn';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { PartnerSignInButton } from './PartnerSignInButton';
import { styles } from './SignIn.styles';
import { emailRules, SignInFields } from './SignInFields';

type Texts = { title?: string; description?: string };
type Datas = Texts & { legal?: string; hyperLinks?: { hyperText: string; hyperLink: string }[]; verifyEmail?: Texts };

const rules = { email: emailRules, password: [required('form_required_password'), minLength(8, 'form_min_password')] };
const moveOn = () => actions.nextStep('continue');

/** A new account with e-mail and password. */
export default function Auth0EmailSignUpTemplate({ datas, metas, isFocused, closeKeyboard, stepName }: OnboardingTemplateProps<Datas>) {
  const t = useLocalize();
  const send = useSend();
  const { error, errorAt, isWaiting } = useSignIn({ isFocused, moveOn, placeOf: placeOfSignUpError });
  const { values, errors, change, submit } = useForm(rules);
  const [accepted, setAccepted] = useState(false);

  const field = (name: 'email' | 'password') => ({
    value: values[name],
    onChange: change(name),
    errorMessage: errors[name] ? t(errors[name]) : errorAt(name),
  });

  function signUp() {
    if (isWaiting) return;
    submit(({ email, password }) => {
      closeKeyboard();
      Tracker.onboarding.submit(stepName, { email: email.trim() });
      send(auth.actions.requestCreateUser({ email: email.trim(), password }));
    });
  }
  function accept(value: boolean) {
    setAccepted(value);
    if (value) signUp();
  }
  function toSignIn() {
    send(auth.actions.resetError());
    send(actions.nextStep('haveAccount'));
  }

  if (error === 'email_not_verified') {
    return (
      <Screen background={metas.background} backgroundType={metas.backgroundType}>
        <TitleDescription title={datas.verifyEmail?.title} description={datas.verifyEmail?.description} />
        <BottomButtonGroup topContent={[<PrimaryButton key="login" label={t('login')} loading={isWaiting} onPress={toSignIn} />]} />
      </Screen>
    );
  }
  return (
    <Screen background={metas.background} backgroundType={metas.backgroundType}>
      <TitleDescription title={datas.title} description={datas.description} style={styles.style.intro} />
      <SignInFields
        isNewAccount
        emailField={field('email')}
        passwordField={field('password')}
        legend={t('onboarding_password_legend')}
        onSubmit={() => accepted && signUp()}
      />
      <View style={styles.style.terms}>
        <Checkbox label={datas.legal} icon={ICON_NAMES.OK} value={accepted} onChange={accept} hyperLinks={datas.hyperLinks} />
      </View>
      <View style={styles.style.buttons}>
        <PrimaryButton label={t('signup')} enabled={accepted} loading={isWaiting} onPress={signUp} />
        <PartnerSignInButton />
        <TextButton styleText={styles.style.link} label={t('onboarding_have_already_account')} enabled={!isWaiting} onPress={toSignIn} />
      </View>
    </Screen>
  );
}
