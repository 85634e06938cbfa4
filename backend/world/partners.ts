import type { Identity } from '../identity.ts';
import type { People, Person } from './people.ts';

/** An employee of the partner company, who signs in on the partner's web page. */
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

/** How long the token issued by the partner company's sign-in page is valid, in seconds. */
const CREDENTIAL_LIFETIME_SECONDS = 600;

/** Signs in the employees of a partner company, who present a signed token from the partner's sign-in page. */
export class Partners {
  /** The identity provider's realm (connection name) for partner users. */
  readonly realm = 'kestova-connection';
  private readonly identity: Identity;
  private readonly people: People;
  private readonly known = new Map<string, Person>();

  constructor(identity: Identity, people: People) {
    this.identity = identity;
    this.people = people;
  }

  /** Finds a partner employee by staff number and PIN. */
  find = (userId: string, pin: string) => STAFF.find((staff) => staff.userId === userId && staff.pin === pin);

  /** Creates a sign-in token for the link that opens the app. The token has no "=", which the app could not parse. */
  createCredential = (userId: string) => this.identity.sign(userId, 'partner', CREDENTIAL_LIFETIME_SECONDS);

  /** Signs in an employee whose `username` starts with the staff number, e.g. "70001@kestova.example.com". */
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
