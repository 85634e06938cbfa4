import { useEffect } from 'react';
import type { UnknownAction } from 'redux';
import * as auth from '@/features/auth/data/auth';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import type { OnboardingTemplateProps } from './OnboardingTemplateProps';
import { describeError, type ErrorPlace } from './providerErrors';
import { type Rule, useForm } from './useForm';

type Options = {
  rules: Readonly<Record<keyof auth.Credentials, readonly Rule[]>>;
  /** Creates the action that is dispatched with the entered credentials. */
  request: (credentials: auth.Credentials) => UnknownAction;
  /** Creates the action that opens the next onboarding step after sign-in. */
  moveOn: () => UnknownAction;
  placeOf: (error: string) => ErrorPlace;
};
type Step = Pick<OnboardingTemplateProps, 'isFocused' | 'closeKeyboard' | 'stepName'>;

/** Form state of a sign-in or sign-up step: fields, errors and loading state. */
export function useSignIn({ isFocused, closeKeyboard, stepName }: Step, { rules, request, moveOn, placeOf }: Options) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const form = useForm(rules, { email: useSelect(auth.selectors.typedEmail), password: '' });
  // Only the focused step may open the next step: earlier steps stay mounted.
  const isSignedIn = useSelect(auth.selectors.logged) && isFocused;
  const isWaiting = useSelect(auth.selectors.fetching) || isSignedIn;
  const error = useSelect(auth.selectors.errorMessage);

  // Clear an error left by another step whenever this step gains focus.
  useEffect(() => {
    if (isFocused) dispatch(auth.actions.resetError());
  }, [isFocused, dispatch]);
  useEffect(() => {
    if (isSignedIn) dispatch(moveOn());
  }, [isSignedIn, dispatch, moveOn]);

  const errorAt = (place: ErrorPlace) => (error && placeOf(error) === place ? describeError(t, error) : undefined);
  const field = (name: keyof auth.Credentials) => ({
    value: form.values[name],
    onChange(value: string) {
      // Editing a field clears the identity provider's error, which was about the previous input.
      if (error) dispatch(auth.actions.resetError());
      if (name === 'email') dispatch(auth.actions.typeEmail(value));
      form.change(name)(value);
    },
    errorMessage: form.errors[name] ? t(form.errors[name]) : errorAt(name),
  });

  return {
    /** The identity provider's error code. */
    error,
    emailField: field('email'),
    passwordField: field('password'),
    /** An error message that belongs to neither field. */
    generalError: form.errors.email || form.errors.password ? undefined : errorAt('general'),
    isWaiting,
    /** Submits the form, unless an attempt is in flight: a second attempt would cancel the first. */
    submit() {
      if (isWaiting) return;
      form.submit(({ email, password }) => {
        closeKeyboard();
        Tracker.onboarding.submit(stepName, { email: email.trim() });
        dispatch(request({ email: email.trim(), password }));
      });
    },
  };
}
