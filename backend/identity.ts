import { errors, jwtVerify, SignJWT } from 'jose';
import type { Settings } from './settings.ts';
import type { People, Person } from './world/people.ts';
import { identityRolesOf } from './world/rights.ts';

/** What a token is for: API requests, user info, token refresh, partner sign-in or password reset. */
type Purpose = 'identity' | 'userinfo' | 'refresh' | 'partner' | 'password';

/** An authentication failure. The app recognises these errors by their message, so keep the messages as they are. */
export class IdentityError extends Error {}

const YEAR = 365 * 24 * 3600;

/** Issues and verifies the JWTs that authenticate users. */
export class Identity {
  /** Incremented by `expireTokens`. ID and access tokens with a lower generation are treated as expired. */
  private generation = 0;
  private readonly settings: Settings;
  private readonly people: People;
  private readonly key: Uint8Array;

  constructor(settings: Settings, people: People) {
    this.settings = settings;
    this.people = people;
    this.key = new TextEncoder().encode(settings.signingKey);
  }

  /** Signs a JWT for `subject` that is valid for `lifetime` seconds. */
  sign(subject: string, purpose: Purpose, lifetime: number, claims = {}) {
    const now = Math.floor(Date.now() / 1000);
    return new SignJWT({ ...claims, generation: this.generation })
      .setProtectedHeader({ alg: 'HS256', typ: 'JWT' })
      .setSubject(subject)
      .setAudience(purpose)
      .setIssuedAt(now)
      .setExpirationTime(now + lifetime)
      .sign(this.key);
  }

  /** Issues the access, ID and refresh tokens, in the format of an OAuth token response. */
  async issue(person: Person) {
    const lifetime = this.settings.tokenLifetime;
    const claims = { email: person.profile.mail, 'https://roles': identityRolesOf(person) };
    return {
      access_token: await this.sign(person.userId, 'userinfo', lifetime),
      id_token: await this.sign(person.userId, 'identity', lifetime, claims),
      refresh_token: await this.sign(person.userId, 'refresh', YEAR),
      token_type: 'Bearer',
      expires_in: lifetime,
    };
  }

  /** Verifies a token and returns its payload. Throws an `IdentityError` if the token is invalid. */
  async read(token: string, purpose: Purpose) {
    if (!token) throw new IdentityError('no Token Found');
    try {
      return (await jwtVerify(token, this.key, { audience: purpose })).payload;
    } catch (error) {
      if (error instanceof errors.JWTExpired) throw new IdentityError('jwt expired');
      if (error instanceof errors.JWSSignatureVerificationFailed) throw new IdentityError('invalid signature');
      throw new IdentityError('Authentication error');
    }
  }

  async verify(token: string, purpose: Purpose): Promise<Person> {
    const { sub = '', generation } = await this.read(token, purpose);
    if (purpose !== 'refresh' && Number(generation) < this.generation) throw new IdentityError('jwt expired');
    const person = this.people.find(sub);
    if (!person) throw new IdentityError('Authentication error');
    return person;
  }

  /** Finds the user from an `Authorization: Bearer <ID token>` header. */
  identify(authorization: string | null | undefined): Promise<Person> {
    return this.verify(authorization?.trim().split(' ')[1] ?? '', 'identity');
  }

  /** Expires all ID and access tokens issued so far. Refresh tokens stay valid. */
  expireTokens() {
    this.generation += 1;
  }
}
