/*
 * Answers the app's HTTP requests for signing in, renewing tokens, reading the user's basic data
 * and creating an account. Sign-in and renewal share one route and differ by `grant_type`; both
 * end in `identity.issue`, which supplies the token response. Failed checks come back as JSON
 * errors, or as plain text for user info. `readBody` and `isEmail` also serve the other sign-in
 * pages.
 */
import { parseJson } from '../../src/core/parseJson.ts';
import type { CreateFeature } from '../backend.ts';
import type { Person } from '../world/people.ts';

/**
 * Field names come from the client, so a value may be missing; handlers destructure with defaults.
 */
type Body = Record<string, string | undefined>;

/**
 * Sign-up errors have a different shape from the token errors: `code` and `description` instead of
 * `error` and `error_description`.
 */
const reject = (status: number, error: string, description: string) =>
  Response.json({ error, error_description: description }, { status });
const rejectSignUp = (code: string, description: string) =>
  Response.json({ code, description, statusCode: 400 }, { status: 400 });

/** Parses a form-encoded or JSON request body. Values that are not strings are dropped. */
export const readBody = async (request: Request): Promise<Body> => {
  // A body without a content type is read as a form. If a form repeats a field, the last value
  // wins.
  const text = await request.text();
  if (!request.headers.get('content-type')?.includes('json')) return Object.fromEntries(new URLSearchParams(text));
  return Object.fromEntries(
    Object.entries(parseJson<object>(text, {})).filter(
      (entry): entry is [string, string] => typeof entry[1] === 'string',
    ),
  );
};
/**
 * Requires a dot after the @, so "a@b" fails. Only a copy is trimmed: callers still hold any
 * surrounding spaces.
 */
export const isEmail = (text = '') => /^[^\s@]+@[^\s@]+\.[^\s@]+$/.test(text.trim());

/** A mock of the identity provider's endpoints: sign-in, token refresh, user info and sign-up. */
export const signInProvider: CreateFeature = ({ accounts, identity, partners, people }) => {
  // The result is either the person or an error code as a string; the caller tells them apart with
  // `typeof`. The realm decides whether partner or ordinary accounts are consulted.
  async function signIn({ username = '', password = '', realm }: Body): Promise<Person | string> {
    return realm === partners.realm ? partners.check(username, password) : accounts.check(username, password);
  }

  return {
    routes: {
      'POST /oauth/token': async (request) => {
        const body = await readBody(request);
        if (body.grant_type === 'refresh_token') {
          // A failed verification becomes `undefined`, so a bad token leads to the 403 below and
          // not to a server error.
          const person = await identity.verify(body.refresh_token ?? '', 'refresh').catch(() => undefined);
          return person
            ? Response.json(await identity.issue(person))
            : reject(403, 'invalid_grant', 'Unknown or invalid refresh token.');
        }
        // Only the ending is compared, because clients send this grant type with a namespace in
        // front. A missing type is refused too.
        if (!body.grant_type?.endsWith('password-realm'))
          return reject(403, 'unsupported_grant_type', 'Sign in with a password or a refresh token.');
        const found = await signIn(body);
        if (typeof found === 'string')
          return reject(found === 'too_many_attempts' ? 429 : 403, found, 'Wrong email or password.');
        return Response.json(await identity.issue(found));
      },

      'GET /userinfo': async (request) => {
        // "Bearer abc" gives "abc"; a missing header gives an empty token, which goes through the
        // same verification.
        const token = request.headers.get('authorization')?.split(' ')[1] ?? '';
        const person = await identity.verify(token, 'userinfo').catch(() => undefined);
        if (!person) return new Response('Unauthorized', { status: 401 });
        const { mail, firstName, lastName } = person.profile;
        return Response.json({ sub: person.userId, email: mail, given_name: firstName, family_name: lastName });
      },

      'POST /dbconnections/signup': async (request) => {
        const { email = '', password = '' } = await readBody(request);
        if (!isEmail(email)) return rejectSignUp('invalid_email', 'This is no e-mail address.');
        // The checks run in a fixed order and the first failure is reported: a taken address with
        // a short password gives 'invalid_signup'.
        if (accounts.ownerOf(email)) return rejectSignUp('invalid_signup', 'Invalid sign up');
        if (password.length < 8) return rejectSignUp('invalid_password', 'Password is too weak');
        const mail = email.trim().toLowerCase();
        // The person has to exist before the account, which is tied to it.
        const person = people.add({ mail });
        accounts.add(mail, password, person);
        return Response.json({ _id: person.userId, email: mail, email_verified: false });
      },
    },
  };
};
