/*
 * Checks, with a table of error texts, at which field sign-in and sign-up show each error.
 */
import { placeOfSignInError, placeOfSignUpError } from './providerErrors';

// Sign-in treats `wrong user or password` as general because it mentions the user too, while
// sign-up goes by the word `password`.
test.each([
  ['invalid_signup', 'email', 'email'],
  ['email_not_verified', 'email', 'email'],
  ['extensibility_error', 'general', 'email'],
  ['wrong email or password', 'password', 'password'],
  ['wrong user or password', 'general', 'password'],
  ['Password is too weak', 'password', 'general'],
  ['invalid_grant', 'general', 'general'],
])(
  'a sign-in or sign-up error is shown at the form field that it is about: error "%s", sign-in field "%s", sign-up field "%s"',
  (error, signIn, signUp) => {
    expect([placeOfSignInError(error), placeOfSignUpError(error)]).toEqual([signIn, signUp]);
  },
);
