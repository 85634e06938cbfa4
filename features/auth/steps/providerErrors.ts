import type { Translate } from '@/src/core/translate';

/** Where the sign-in screens show the provider's word for a failure. */
export type ErrorPlace = 'email' | 'password' | 'general';

const namesAccount = (error: string) => /email|user/.test(error) && !error.includes('password');

export function placeOfSignInError(error: string): ErrorPlace {
  if (['invalid_signup', 'email_not_verified'].includes(error) || namesAccount(error)) return 'email';
  return error.toLowerCase().includes('password') && !error.includes('user') ? 'password' : 'general';
}

export function placeOfSignUpError(error: string): ErrorPlace {
  if (['invalid_signup', 'extensibility_error'].includes(error) || namesAccount(error)) return 'email';
  return error.includes('password') ? 'password' : 'general';
}

/** The provider's word in the user's language; one that has no text of its own gets a general one. */
export function describeError(t: Translate, error: string): string {
  const key = `auth0_${error}`;
  const text = t(key);
  return text === key ? t('auth0_unknown') : text;
}
