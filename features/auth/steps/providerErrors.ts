import type { Translate } from '@/src/core/translate';

/** Where a sign-in screen shows an identity provider error. */
export type ErrorPlace = 'email' | 'password' | 'general';

const isAccountError = (error: string) => /email|user/.test(error) && !error.includes('password');

export function placeOfSignInError(error: string): ErrorPlace {
  if (['invalid_signup', 'email_not_verified'].includes(error) || isAccountError(error)) return 'email';
  return error.toLowerCase().includes('password') && !error.includes('user') ? 'password' : 'general';
}

export function placeOfSignUpError(error: string): ErrorPlace {
  if (['invalid_signup', 'extensibility_error'].includes(error) || isAccountError(error)) return 'email';
  return error.includes('password') ? 'password' : 'general';
}

/** Translates an identity provider error code, with a generic text as fallback. */
export function describeError(t: Translate, error: string): string {
  const key = `auth0_${error}`;
  const text = t(key);
  return text === key ? t('auth0_unknown') : text;
}
