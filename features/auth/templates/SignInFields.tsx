import { type ReactNode, useRef } from 'react';
import { type TextInputInstance, View } from 'react-native';
import { InputField } from '@/common/components/fields/InputField';
import { email, required } from '@/features/auth/steps/useForm';
import { useLocalize } from '@/src/state/storeHooks';
import { styles } from './SignIn.styles';

export const emailRules = [required('form_required_email'), email('form_invalid_email')];

type FieldProps = { value: string; onChange: (value: string) => void; errorMessage?: string };
type Props = {
  emailField: FieldProps;
  passwordField: FieldProps;
  /** Marks the password as new, so that password managers suggest and save one. */
  isNewAccount?: boolean;
  /** Hint below the password field. */
  legend?: string;
  /** Called when Enter is pressed in the password field. */
  onSubmit: () => void;
  children?: ReactNode;
};

/** E-mail and password fields with autofill hints. Enter moves focus to the password field, then submits. */
export function SignInFields({ emailField, passwordField, isNewAccount = false, legend, onSubmit, children }: Props) {
  const t = useLocalize();
  const password = useRef<TextInputInstance>(null);
  return (
    // On the web this renders a <form>, which password managers need before they offer to save the password.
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
