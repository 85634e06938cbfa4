import { randomInt } from 'node:crypto';
import { GraphQLError } from 'graphql';
import { DAY } from '../time.ts';
import type { People, Person, Profile } from './people.ts';
import { rightsOf } from './rights.ts';
import { CLUSTERS, SEVERAL_COUNTRIES, type Tag } from './tags.ts';

/** What an invite code gives a user. `reserved`: tags that only invited users may choose, e.g. "Trainer". */
export type Invitation = { tagIds: readonly string[]; reserved: readonly string[]; profile: Partial<Profile> };
export type Invite = {
  inviteId: string;
  code: string;
  author: Person;
  tags: readonly Tag[];
  startDate: number;
  endDate?: number;
};

const PERMANENT_CODES: Readonly<Record<string, Invitation>> = {
  TEAM24: {
    tagIds: ['101', '201', '401'],
    reserved: [],
    profile: { city: 'Paris', pointOfSales: 'Lumacrest Opéra', posAddress: '12 place de l’Opéra, 75009 Paris' },
  },
  /** With this invite code, a user may choose the role "Trainer" (9) or "Product expert" (21). */
  LEAD24: { tagIds: [], reserved: ['9', '21'], profile: {} },
  /** The app enters this code for the partner company's employees. It sets their country to Germany (102). */
  KEST24: { tagIds: ['102'], reserved: [], profile: {} },
};

/** Maps the "starting role" of an invite code to the role that the new user gets. Both are tag ids. */
const ROLES: Readonly<Record<string, string>> = {
  '701': '17',
  '702': '15',
  '703': '20',
  '704': '22',
  '705': '21',
  '706': '9',
};
const FOR_ADMINISTRATORS = ['705', '706'];
const PLACES: readonly string[] = [CLUSTERS.country, CLUSTERS.city, CLUSTERS.shop];

/** The alphabet of invite codes, without easily confused characters (I, O, 0, 1). */
const LETTERS = 'ABCDEFGHJKLMNPQRSTUVWXYZ23456789';
const LENGTH = 6;

/** Stores the invite codes for sign-up: a few permanent ones, and those that trainers create. */
export class Invitations {
  private readonly people: People;
  private invites: Invite[] = [];
  private lastId = 0;

  constructor(people: People) {
    this.people = people;
    const trainer = people.demo.find(({ tags }) => tags.has('9'))!;
    const earlier = [
      { titles: ['701', '101', '202', '405'], age: 90, lifetime: 60 },
      { titles: ['702', '101', '202'], age: 20 },
      { titles: ['701', '101', '201', '402'], age: 3, lifetime: 40 },
    ];
    for (const { titles, age, lifetime } of earlier) {
      const startDate = Date.now() - age * DAY;
      this.add(
        trainer,
        titles.map((tagId) => people.tags.byId.get(tagId)!),
        lifetime && startDate + lifetime * DAY,
        startDate,
      );
    }
  }

  private add(author: Person, tags: readonly Tag[], endDate?: number, startDate = Date.now()): Invite {
    this.lastId += 1;
    const code = Array.from({ length: LENGTH }, () => LETTERS[randomInt(LETTERS.length)]).join('');
    if (this.find(code)) return this.add(author, tags, endDate, startDate);
    const invite = { inviteId: String(this.lastId), code, author, tags, startDate, endDate };
    this.invites.unshift(invite);
    return invite;
  }

  isOpen = ({ endDate }: Invite) => endDate === undefined || endDate > Date.now();

  /** The invites that a user has created, newest first. */
  of = (author: Person): Invite[] => this.invites.filter((invite) => invite.author === author);

  create(author: Person, tagIds: readonly string[], endDate?: number): Invite {
    if (!rightsOf(author).grants.includes('manageInvite')) throw new GraphQLError('You may not invite anybody');
    const tags = tagIds.flatMap((tagId) => this.people.tags.byId.get(tagId) ?? []);
    const mayGive = ({ tagId, cluster }: Tag) => {
      if (FOR_ADMINISTRATORS.includes(tagId)) return author.tags.has('8');
      if (cluster.clusterId === CLUSTERS.country)
        return author.tags.has(tagId) || author.tags.has('8') || author.tags.has(SEVERAL_COUNTRIES);
      return cluster.clusterId === CLUSTERS.startingRole || PLACES.includes(cluster.clusterId);
    };
    const refused = tags.find((tag) => !mayGive(tag));
    if (refused) throw new GraphQLError(`You may not give this: ${refused.title.en}`);
    return this.add(author, tags, endDate);
  }

  delete(author: Person, inviteId: string): boolean {
    const count = this.invites.length;
    this.invites = this.invites.filter((invite) => invite.inviteId !== inviteId || invite.author !== author);
    return this.invites.length < count;
  }

  /** Looks up an invite code. Returns undefined if it is unknown, expired or deleted. */
  find(text: string): Invitation | undefined {
    const code = text.trim().toUpperCase();
    if (Object.hasOwn(PERMANENT_CODES, code)) return PERMANENT_CODES[code];
    const invite = this.invites.find((each) => each.code === code && this.isOpen(each));
    return invite && { tagIds: invite.tags.map(({ tagId }) => ROLES[tagId] ?? tagId), reserved: [], profile: {} };
  }
}
