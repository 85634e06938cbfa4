import { useEffect } from 'react';
import { View } from 'react-native';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { PrimaryButton } from '@/common/components/buttons/PrimaryButton';
import { TextButton } from '@/common/components/buttons/TextButton';
import * as auth from '@/features/auth/data/auth';
import { actions } from '@/features/auth/data/onboarding';
import type { OnboardingTemplateProps } from '@/features/auth/steps/OnboardingTemplateProps';
import { describeError } from '@/features/auth/steps/providerErrors';
import { Screen } from '@/features/auth/steps/Screen';
import { TitleDescription } from '@/features/auth/steps/TitleDescription';
import { useForm } from '@/features/auth/steps/useForm';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { MailSentDialog } from './MailSentDialog';
import { styles } from './SignIn.styles';
import { EmailField, emailRules } from './SignInFields';

type Datas = { title?: string; description?: string; noCodeLabel?: string; continue?: string };

const rules = { email: emailRules };

/** Requests a password reset e-mail. */
export default function ForgotPasswordTemplate({ datas, metas, isFocused }: OnboardingTemplateProps<Datas>) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const isFetching = useSelect(auth.selectors.fetching);
  const error = useSelect(auth.selectors.errorMessage);
  const mailSent = useSelect(auth.selectors.mailSent);
  const { values, errors, change, submit } = useForm(rules, { email: useSelect(auth.selectors.typedEmail) });

  useEffect(() => {
    dispatch(auth.actions.resetError());
    dispatch(auth.actions.setMailSent(null));
  }, [dispatch]);

  function changeEmail(value: string) {
    if (error) dispatch(auth.actions.resetError());
    dispatch(auth.actions.typeEmail(value));
    change('email')(value);
  }
  const requestMail = () => submit(({ email }) => dispatch(auth.actions.resetPassword(email.trim())));
  function closeDialog() {
    dispatch(auth.actions.setMailSent(null));
    dispatch(actions.nextStep('continue'));
  }

  return (
    <Screen background={metas.background} backgroundType={metas.backgroundType}>
      <TitleDescription title={datas.title} description={datas.description} style={styles.style.intro} />
      <EmailField
        value={values.email}
        onChange={changeEmail}
        errorMessage={errors.email && t(errors.email)}
        autoFocus
        legend={datas.noCodeLabel}
        onSubmitEditing={() => !isFetching && requestMail()}
      />
      {error || mailSent === false ? (
        <ErrorField value={error ? describeError(t, error) : t('auth0_invalid_email')} />
      ) : null}
      <View style={styles.style.buttons}>
        <PrimaryButton label={datas.continue} loading={isFetching} onPress={requestMail} />
        <TextButton
          styleText={styles.style.link}
          label={t('login')}
          enabled={!isFetching}
          onPress={() => dispatch(actions.nextStep('login'))}
        />
      </View>
      {isFocused && mailSent && <MailSentDialog onClose={closeDialog} />}
    </Screen>
  );
}
