import { randomBytes, scrypt, timingSafeEqual } from 'node:crypto';
import { promisify } from 'node:util';
import { MINUTE } from '../time.ts';
import type { People, Person } from './people.ts';

type Hash = { salt: Buffer; digest: Buffer };
type Account = { person: Person; password: Promise<Hash>; failures: number; lastFailure: number };

const derive = promisify<string, Buffer, number, Buffer>(scrypt);

async function hash(password: string): Promise<Hash> {
  const salt = randomBytes(16);
  return { salt, digest: await derive(password, salt, 32) };
}

/** This many wrong passwords in a row lock an account for a minute. */
const MAX_FAILURES = 10;

const plain = (email: string) => email.trim().toLowerCase();

/** The accounts that sign in with an e-mail address and a password. */
export class Accounts {
  private readonly byEmail = new Map<string, Account>();
  private readonly people: People;

  constructor(people: People, demoPassword: string) {
    this.people = people;
    const password = hash(demoPassword);
    for (const person of people.demo)
      this.byEmail.set(person.profile.mail, { person, password, failures: 0, lastFailure: 0 });
  }

  private find = (email: string) => this.byEmail.get(plain(email));

  has = (email: string) => this.find(email) !== undefined;

  /** The user who has this e-mail address, either as their login or in their profile. */
  ownerOf = (email: string): Person | undefined =>
    this.find(email)?.person ?? this.people.all().find(({ profile }) => plain(profile.mail) === plain(email));

  add(email: string, password: string, person: Person) {
    this.byEmail.set(plain(email), { person, password: hash(password), failures: 0, lastFailure: 0 });
  }

  remove(person: Person) {
    for (const [email, account] of this.byEmail) if (account.person === person) this.byEmail.delete(email);
  }

  /** Checks a password. Returns the account's user, or an error code. */
  async check(email: string, password: string): Promise<Person | 'invalid_grant' | 'too_many_attempts'> {
    const account = this.find(email);
    if (!account) return 'invalid_grant';
    if (account.failures >= MAX_FAILURES && Date.now() - account.lastFailure < MINUTE) return 'too_many_attempts';
    // The attempt is counted before the async password check, so that concurrent attempts cannot bypass the limit.
    account.failures += 1;
    account.lastFailure = Date.now();
    const { salt, digest } = await account.password;
    if (!timingSafeEqual(await derive(password, salt, 32), digest)) return 'invalid_grant';
    account.failures = 0;
    return account.person;
  }

  setPassword(email: string, password: string) {
    const account = this.find(email);
    if (account) Object.assign(account, { password: hash(password), failures: 0, lastFailure: 0 });
  }
}
