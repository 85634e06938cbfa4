import { placeOfSignInError, placeOfSignUpError } from './providerErrors';

test.each([
  ['invalid_signup', 'email', 'email'],
  ['email_not_verified', 'email', 'email'],
  ['extensibility_error', 'general', 'email'],
  ['wrong email or password', 'password', 'password'],
  ['wrong user or password', 'general', 'password'],
  ['Password is too weak', 'password', 'general'],
  ['invalid_grant', 'general', 'general'],
])(
  'an identity provider error is shown next to the input it concerns: error "%s", place on sign-in "%s", place on sign-up "%s"',
  (error, signIn, signUp) => {
    expect([placeOfSignInError(error), placeOfSignUpError(error)]).toEqual([signIn, signUp]);
  },
);
