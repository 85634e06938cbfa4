import type { Identity } from '../identity.ts';
import type { People, Person } from './people.ts';

/** Somebody who works for the partner firm and signs in on its own page. */
export type PartnerStaff = {
  userId: string;
  pin: string;
  firstName: string;
  lastName: string;
  pos: string;
  address: string;
};

const STAFF: readonly PartnerStaff[] = [
  {
    userId: '70001',
    pin: '2468',
    firstName: 'Paula',
    lastName: 'Partner',
    pos: 'Kestova Alexanderplatz',
    address: 'Alexanderplatz 9, 10178 Berlin',
  },
  {
    userId: '70002',
    pin: '1357',
    firstName: 'Peter',
    lastName: 'Partner',
    pos: 'Kestova Jungfernstieg',
    address: 'Jungfernstieg 16, 20354 Hamburg',
  },
];

/** Seconds in which the app has to use a credential. */
const CREDENTIAL_LIFETIME = 600;

/** The partner edition: its page gives out a signed credential, without which nobody signs in. */
export class Partners {
  /** The partner edition's own connection at the sign-in provider. */
  readonly realm = 'kestova-connection';
  private readonly identity: Identity;
  private readonly people: People;
  private readonly known = new Map<string, Person>();

  constructor(identity: Identity, people: People) {
    this.identity = identity;
    this.people = people;
  }

  /** Whom the number and the PIN belong to. */
  find = (userId: string, pin: string) => STAFF.find((staff) => staff.userId === userId && staff.pin === pin);

  /** It holds no "=", since the app cuts a link's values there. */
  createCredential = (userId: string) => this.identity.sign(userId, 'partner', CREDENTIAL_LIFETIME);

  /** The account's address is the staff number at any domain; the credential must be that person's own. */
  async check(username: string, credential: string): Promise<Person | 'invalid_grant'> {
    const [userId = ''] = username.split('@');
    const payload = await this.identity.read(credential, 'partner').catch(() => undefined);
    const staff = STAFF.find((one) => one.userId === userId);
    if (!staff || payload?.sub !== userId) return 'invalid_grant';
    const known = this.known.get(userId);
    if (known && this.people.find(known.userId)) return known;
    const person = this.people.add({ mail: username, firstName: staff.firstName, lastName: staff.lastName });
    this.known.set(userId, person);
    return person;
  }
}
