import { View } from 'react-native';
import { useLocalize, useSend } from '@/common/components/connected';
import { ErrorField } from '@/common/components/ErrorField';
import { PrimaryButton } from '@/common/components/PrimaryButton';
import { TextButton } from '@/common/components/TextButton';
import * as auth from '@/features/auth/data/auth';
import { actions } from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { placeOfSignInError } from '@/features/auth/steps/providerErrors';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { required, useForm } from '@/features/auth/steps/useForm';
import { useSignIn } from '@/features/auth/steps/useSignIn';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { PartnerSignInButton } from './PartnerSignInButton';
import { emailRules, SignInFields } from './SignInFields';
import { styles } from './SignIn.styles';

type Datas = { title?: string; description?: string; forgotPassword?: string; button?: string; noAccount?: string };

const rules = { email: emailRules, password: [required('form_required_password')] };
const moveOn = () => actions.nextLogged('continue');

/** Sign-in with e-mail and password. */
export default function Auth0LoginTemplate({ datas, metas, isFocused, closeKeyboard, stepName }: OnboardingTemplateProps<Datas>) {
  const t = useLocalize();
  const send = useSend();
  const { errorAt, isWaiting } = useSignIn({ isFocused, moveOn, placeOf: placeOfSignInError });
  const { values, errors, change, submit } = useForm(rules);

  const field = (name: 'email' | 'password') => ({
    value: values[name],
    onChange: change(name),
    errorMessage: errors[name] ? t(errors[name]) : errorAt(name),
  });
  const isFieldWrong = Boolean(field('email').errorMessage ?? field('password').errorMessage);

  function signIn() {
    if (isWaiting) return;
    submit(({ email, password }) => {
      closeKeyboard();
      Tracker.onboarding.submit(stepName, { email: email.trim() });
      send(auth.actions.requestLogin({ email: email.trim(), password }));
    });
  }
  function recoverPassword() {
    Tracker.onboarding.submit(stepName);
    send(actions.nextStep('lostPassword'));
  }

  return (
    <Screen background={metas.background} backgroundType={metas.backgroundType}>
      <TitleDescription title={datas.title} description={datas.description} style={styles.style.intro} />
      <SignInFields emailField={field('email')} passwordField={field('password')} onSubmit={signIn}>
        <View style={styles.style.forgotPassword}>
          <TextButton styleText={styles.style.link} level="secondary" label={datas.forgotPassword} onPress={recoverPassword} />
        </View>
      </SignInFields>
      {!isFieldWrong && <ErrorField value={errorAt('general')} />}
      <View style={styles.style.buttons}>
        <PrimaryButton label={datas.button} loading={isWaiting} onPress={signIn} />
        <PartnerSignInButton />
        {datas.noAccount ? (
          <TextButton styleText={styles.style.link} label={datas.noAccount} enabled={!isWaiting} onPress={() => send(actions.nextStep('createAccount'))} />
        ) : null}
      </View>
    </Screen>
  );
}
