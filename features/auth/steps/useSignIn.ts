import { useEffect } from 'react';
import type { UnknownAction } from 'redux';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import * as auth from '@/features/auth/data/auth';
import { describeError, type ErrorPlace } from './providerErrors';

type Options = {
  isFocused: boolean;
  /** Sent once somebody is signed in; only the step in front moves the flow. */
  moveOn: () => UnknownAction;
  placeOf: (error: string) => ErrorPlace;
};

/** What a step needs that signs somebody in: how the attempt goes, and the provider's error with its place. */
export function useSignIn({ isFocused, moveOn, placeOf }: Options) {
  const t = useLocalize();
  const send = useSend();
  const isSignedIn = useSelect(auth.selectors.logged) && isFocused;
  const isFetching = useSelect(auth.selectors.fetching);
  const error = useSelect(auth.selectors.errorMessage);

  useEffect(() => {
    send(auth.actions.resetError());
  }, [send]);
  useEffect(() => {
    if (isSignedIn) send(moveOn());
  }, [isSignedIn, send, moveOn]);

  const place = error && placeOf(error);
  return {
    error,
    errorAt: (wanted: ErrorPlace) => (error && place === wanted ? describeError(t, error) : undefined),
    isWaiting: isFetching || isSignedIn,
  };
}
