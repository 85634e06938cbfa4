import { COLLEAGUES, drawColleague, NEWCOMER } from './colleagues.ts';
import { DEMO_PEOPLE } from './demo.ts';
import { type Tag, Tags } from './tags.ts';

/** Texts only; one that is not known is empty. */
export type Profile = {
  firstName: string;
  lastName: string;
  mail: string;
  pic: string;
  picBackground: string;
  lang: string;
  resume: string;
  /** Day and month, such as "24/12". */
  birthday: string;
  /** Points from before badges. */
  loyaltyPoints: string;
  spokenLanguages: string;
  city: string;
  phoneNumber: string;
  phoneNumberRegion: string;
  pointOfSales: string;
  posAddress: string;
  phoneNumberPos: string;
  phoneNumberPosRegion: string;
};

export type Person = {
  userId: string;
  profile: Profile;
  /** By tag id. */
  tags: Map<string, Tag>;
  /** The reserved tags that an invitation lets the person take. */
  invitedTo: Set<string>;
  /** The roles asked for with the sign-in provider; the saved tags decide which of them count. */
  identityRoles: Set<string>;
  isOnboard: boolean;
  /** When the person's app last called, in milliseconds. */
  lastCall?: number;
  /** Such as "fr", as that app last said. */
  phoneLanguage?: string;
};

/** Everybody who works with the firm; the same people at every start. */
export class People {
  readonly tags: Tags;
  readonly demo: readonly Person[];
  private readonly byId = new Map<string, Person>();
  private nextId = 1;

  constructor(url: string) {
    this.tags = new Tags(url);
    this.demo = DEMO_PEOPLE.map(({ tagIds, profile }) => {
      const person = this.add(profile, tagIds);
      person.profile.pic = `${url}/media/portraits/${person.userId}.svg`;
      return Object.assign(person, { isOnboard: true, identityRoles: new Set(['admin', 'trainer']) });
    });
    this.nextId = 101;
    for (let index = 0; index < COLLEAGUES; index += 1) {
      const { profile, tagIds, hasPicture } = drawColleague(index, this.tags);
      const person = this.add(profile, tagIds);
      person.isOnboard = true;
      if (hasPicture) person.profile.pic = `${url}/media/portraits/${person.userId}.svg`;
    }
    // Tokens outlive the server, so an id that somebody got in an earlier run must not become somebody else's.
    this.nextId = Math.floor(Date.now() / 1000);
  }

  add(profile: Partial<Profile>, tagIds: readonly string[] = []): Person {
    const person: Person = {
      userId: String(this.nextId),
      profile: { ...NEWCOMER, ...profile },
      tags: new Map(tagIds.map((tagId) => [tagId, this.tags.byId.get(tagId)!])),
      invitedTo: new Set(),
      identityRoles: new Set(),
      isOnboard: false,
    };
    this.nextId += 1;
    this.byId.set(person.userId, person);
    return person;
  }

  mayTake = (person: Person, tag: Tag) =>
    !tag.isReserved || person.tags.has(tag.tagId) || person.invitedTo.has(tag.tagId);

  /** Who has had a reserved tag may take it again. */
  dropTag(person: Person, tagId: string) {
    if (person.tags.get(tagId)?.isReserved) person.invitedTo.add(tagId);
    person.tags.delete(tagId);
  }

  find = (userId: string) => this.byId.get(userId);
  all = () => this.byId.values();
  remove = (person: Person) => this.byId.delete(person.userId);
}
