import { type ReactNode, useRef } from 'react';
import { type TextInputInstance, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { InputField } from '@/common/components/fields/InputField';
import { email, required } from '@/features/auth/steps/useForm';
import { styles } from './SignIn.styles';

export const emailRules = [required('form_required_email'), email('form_invalid_email')];

type FieldProps = { value: string; onChange: (value: string) => void; errorMessage?: string };
type Props = {
  emailField: FieldProps;
  passwordField: FieldProps;
  /** A new account gets a new password, which password managers then suggest and keep. */
  isNewAccount?: boolean;
  /** Under the password field. */
  legend?: string;
  /** Enter in the password field. */
  onSubmit: () => void;
  children?: ReactNode;
};

/** E-mail and password, as password managers know them. Enter leads from one to the other and then submits. */
export function SignInFields({ emailField, passwordField, isNewAccount = false, legend, onSubmit, children }: Props) {
  const t = useLocalize();
  const password = useRef<TextInputInstance>(null);
  return (
    // In the browser this is a form, without which password managers do not offer to keep the password.
    <View role="form" style={styles.style.fields}>
      <EmailField
        {...emailField}
        autoComplete={isNewAccount ? 'email' : 'username'}
        onSubmitEditing={() => password.current?.focus()}
      />
      <InputField
        ref={password}
        name="password"
        label={t('password')}
        placeHolder={t('onboarding_password_placeholder')}
        legend={legend}
        secureTextEntry
        autoCapitalize="none"
        autoCorrect={false}
        spellCheck={false}
        autoComplete={isNewAccount ? 'new-password' : 'current-password'}
        textContentType={isNewAccount ? 'newPassword' : 'password'}
        returnKeyType="go"
        onSubmitEditing={onSubmit}
        {...passwordField}
      />
      {children}
    </View>
  );
}

type EmailFieldProps = FieldProps & {
  autoComplete?: 'email' | 'username';
  autoFocus?: boolean;
  legend?: string;
  onSubmitEditing: () => void;
};

export function EmailField({ autoComplete = 'email', ...rest }: EmailFieldProps) {
  const t = useLocalize();
  return (
    <InputField
      name="email"
      label={t('email')}
      placeHolder={t('onboarding_email_placeholder')}
      keyboardType="email-address"
      autoCapitalize="none"
      autoCorrect={false}
      autoComplete={autoComplete}
      textContentType={autoComplete === 'username' ? 'username' : 'emailAddress'}
      returnKeyType="next"
      submitBehavior="submit"
      {...rest}
    />
  );
}
