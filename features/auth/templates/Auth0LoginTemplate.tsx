import { View } from 'react-native';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as auth from '@/features/auth/data/auth';
import { actions } from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { placeOfSignInError } from '@/features/auth/steps/providerErrors';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { required } from '@/features/auth/steps/useForm';
import { useSignIn } from '@/features/auth/steps/useSignIn';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch } from '@/src/state/storeHooks';
import { PartnerSignInButton } from './PartnerSignInButton';
import { emailRules, SignInFields } from './SignInFields';
import { styles } from './SignIn.styles';

type Datas = { title?: string; description?: string; forgotPassword?: string; button?: string; noAccount?: string };

const form = {
  rules: { email: emailRules, password: [required('form_required_password')] },
  request: auth.actions.requestLogin,
  moveOn: () => actions.nextLogged('continue'),
  placeOf: placeOfSignInError,
};

/** Sign-in with e-mail and password. */
export default function Auth0LoginTemplate({ datas, metas, ...step }: OnboardingTemplateProps<Datas>) {
  const dispatch = useAppDispatch();
  const { emailField, passwordField, generalError, isWaiting, submit } = useSignIn(step, form);

  function recoverPassword() {
    Tracker.onboarding.submit(step.stepName);
    dispatch(actions.nextStep('lostPassword'));
  }

  return (
    <Screen background={metas.background} backgroundType={metas.backgroundType}>
      <TitleDescription title={datas.title} description={datas.description} style={styles.style.intro} />
      <SignInFields emailField={emailField} passwordField={passwordField} onSubmit={submit}>
        <View style={styles.style.forgotPassword}>
          <TextButton
            styleText={styles.style.link}
            level="secondary"
            label={datas.forgotPassword}
            onPress={recoverPassword}
          />
        </View>
      </SignInFields>
      <ErrorField value={generalError} />
      <View style={styles.style.buttons}>
        <PrimaryButton label={datas.button} loading={isWaiting} onPress={submit} />
        <PartnerSignInButton />
        {datas.noAccount ? (
          <TextButton
            styleText={styles.style.link}
            label={datas.noAccount}
            enabled={!isWaiting}
            onPress={() => dispatch(actions.nextStep('createAccount'))}
          />
        ) : null}
      </View>
    </Screen>
  );
}
