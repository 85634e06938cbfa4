import { useEffect } from 'react';
import type { UnknownAction } from 'redux';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import * as auth from '@/features/auth/data/auth';
import { Tracker } from '@/src/services/telemetry/Tracker';
import type { OnboardingTemplateProps } from './OnboardingTemplateProps';
import { describeError, type ErrorPlace } from './providerErrors';
import { type Rule, useForm } from './useForm';

type Options = {
  rules: Readonly<Record<keyof auth.Credentials, readonly Rule[]>>;
  /** Sent with what the user has typed. */
  request: (credentials: auth.Credentials) => UnknownAction;
  /** Sent once somebody is signed in; only the step in front moves the flow. */
  moveOn: () => UnknownAction;
  placeOf: (error: string) => ErrorPlace;
};
type Step = Pick<OnboardingTemplateProps, 'isFocused' | 'closeKeyboard' | 'stepName'>;

/** The form of a step that signs somebody in: its fields with their errors, and how the attempt goes. */
export function useSignIn({ isFocused, closeKeyboard, stepName }: Step, { rules, request, moveOn, placeOf }: Options) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const form = useForm(rules, { email: useSelect(auth.selectors.typedEmail), password: '' });
  const isSignedIn = useSelect(auth.selectors.logged) && isFocused;
  const isWaiting = useSelect(auth.selectors.fetching) || isSignedIn;
  const error = useSelect(auth.selectors.errorMessage);

  // What another step was told is not about this one, also for whoever comes back to it.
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
      // The provider's word was about what stood there before.
      if (error) dispatch(auth.actions.resetError());
      if (name === 'email') dispatch(auth.actions.typeEmail(value));
      form.change(name)(value);
    },
    errorMessage: form.errors[name] ? t(form.errors[name]) : errorAt(name),
  });

  return {
    /** The provider's word. */
    error,
    emailField: field('email'),
    passwordField: field('password'),
    /** What is wrong with neither field. */
    generalError: form.errors.email || form.errors.password ? undefined : errorAt('general'),
    isWaiting,
    /** Does nothing while an attempt is under way: a second one would end it. */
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
