import { errors, jwtVerify, SignJWT } from 'jose';
import type { Settings } from './settings.ts';
import type { People, Person } from './world/people.ts';
import { identityRolesOf } from './world/rights.ts';

/** What a token is good for: naming the caller, reading one's own names, getting new tokens, a partner's sign-in, a new password. */
type Purpose = 'identity' | 'userinfo' | 'refresh' | 'partner' | 'password';

/** Its message is one that the app knows. */
export class IdentityError extends Error {}

const YEAR = 365 * 24 * 3600;

/** Makes and checks the signed tokens that say who is calling. */
export class Identity {
  /** Tokens of an earlier generation count as expired. */
  private generation = 0;
  private readonly settings: Settings;
  private readonly people: People;
  private readonly key: Uint8Array;

  constructor(settings: Settings, people: People) {
    this.settings = settings;
    this.people = people;
    this.key = new TextEncoder().encode(settings.signingKey);
  }

  /** Signs a statement about `subject` that holds for `lifetime` seconds. */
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

  /** The tokens as a sign-in provider hands them out. */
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

  /** What a token of ours says; the error of any other has a message that the app knows. */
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

  /** Reads the token type, a blank and the identity token, as every request carries them. */
  identify(authorization: string | null | undefined): Promise<Person> {
    return this.verify(authorization?.trim().split(' ')[1] ?? '', 'identity');
  }

  /** Ends every identity token that is out; refresh tokens stay good. */
  expireTokens() {
    this.generation += 1;
  }
}
