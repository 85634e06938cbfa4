import { useEffect, useState } from 'react';
import { Text, View } from 'react-native';
import { ErrorField } from '@/common/components/fields/ErrorField';
import { InputField } from '@/common/components/fields/InputField';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { FORCED_LOGOUT } from '@/features/auth/data/auth';
import * as me from '@/features/people/data/me';
import { Modal } from '@/platform/views/Modal';
import { Tracker } from '@/src/services/telemetry/Tracker';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { fieldStyles } from './fields/fields.styles';
import { passwordStyles } from './PasswordTemplate.styles';

const EMPTY = { current: '', new: '', confirmed: '' };
/** The server's error for a blocked account. */
const BLOCKED = 'too_many_attempts';
/** How long the notice about a blocked account is shown before the user is signed out. */
const LOGOUT_DELAY_MS = 2500;

/** Validates the inputs and returns the translation key of the first error. */
function validate({ current, new: wanted, confirmed }: typeof EMPTY): string | undefined {
  if (!current) return 'old_password';
  if (!wanted) return 'auth0_password_strength_error';
  return wanted === confirmed ? undefined : 'same_password';
}

/** The form for changing the password. Entering a wrong current password too often signs the user out. */
export default function PasswordTemplate() {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const answer = useSelect(me.selectors.messageChangePassword);
  const [passwords, setPasswords] = useState(EMPTY);
  const [fault, setFault] = useState<string>();
  const [isSent, setSent] = useState(false);
  const isDone = isSent && answer === 'DONE';
  const [wasDone, setWasDone] = useState(false);
  if (isDone !== wasDone) {
    setWasDone(isDone);
    if (isDone) setPasswords(EMPTY);
  }
  const isBlocked = isSent && answer === BLOCKED;
  const refusal = isSent && !isDone && answer !== '' ? answer : undefined;
  const message = fault ?? refusal;

  // Clear any result left from an earlier visit to the screen.
  useEffect(() => dispatch(me.actions.resetChangePassword()), [dispatch]);
  useEffect(() => {
    if (!isBlocked) return undefined;
    const timer = setTimeout(() => dispatch(app.actions.logout(FORCED_LOGOUT.accountBlocked)), LOGOUT_DELAY_MS);
    return () => clearTimeout(timer);
  }, [isBlocked, dispatch]);

  function submit() {
    const found = validate(passwords);
    setFault(found);
    dispatch(me.actions.resetChangePassword());
    setSent(found === undefined);
    if (found !== undefined) return;
    Tracker.settings.edit('Password');
    dispatch(me.actions.requestChangePassword(passwords.current, passwords.new));
  }
  const field = (name: keyof typeof EMPTY, label: string, placeholder: string) => ({
    name,
    label: t(label),
    placeHolder: t(placeholder),
    value: passwords[name],
    onChange: (text: string) => setPasswords({ ...passwords, [name]: text }),
    secureTextEntry: true,
    autoCapitalize: 'none' as const,
  });
  const sheet = passwordStyles.style;
  return (
    <View style={fieldStyles.style.several}>
      {isDone && (
        <Text aria-live="polite" style={sheet.success}>
          {t('success_change_mdp')}
        </Text>
      )}
      <InputField {...field('current', 'password', 'old_password')} autoComplete="current-password" autoFocus />
      <InputField {...field('new', 'new_password', 'new_password')} autoComplete="new-password" />
      <InputField
        {...field('confirmed', 'confirm_newpassword', 'confirm_newpassword')}
        autoComplete="new-password"
        onSubmitEditing={submit}
      />
      <View style={sheet.message}>{message !== undefined && <ErrorField value={t(message)} />}</View>
      <SecondaryButton label={t('valide')} loading={isSent && answer === ''} onPress={submit} />
      <Modal transparent visible={isBlocked} animationType="fade" statusBarTranslucent navigationBarTranslucent>
        <View style={sheet.layer}>
          <View style={sheet.notice}>
            <Text accessibilityRole="alert" style={sheet.noticeText}>
              {t('blocked_account_message')}
            </Text>
          </View>
        </View>
      </Modal>
    </View>
  );
}
