import { COLLEAGUE_COUNT, generateColleague, EMPTY_PROFILE } from './colleagues.ts';
import { DEMO_PEOPLE } from './demo.ts';
import { type Tag, Tags } from './tags.ts';

/** A user's profile. All values are strings; an unknown value is the empty string. */
export type Profile = typeof EMPTY_PROFILE;

export type Person = {
  userId: string;
  profile: Profile;
  /** The user's tags, by tag id. */
  tags: Map<string, Tag>;
  /** The ids of restricted tags, such as "Trainer", that the user may choose, e.g. because of an invite code. */
  invitedTo: Set<string>;
  /** The roles, such as "admin", that the app has requested for the user's ID token. Some may be refused. */
  identityRoles: Set<string>;
  isOnboard: boolean;
  /** The timestamp of the user's last request, in milliseconds. */
  lastCall?: number;
  /** The language from the `Accept-Language` header of the user's last request, such as "fr". */
  phoneLanguage?: string;
};

/** Stores all users. The demo accounts and the generated colleagues are the same at every start. */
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
    for (let index = 0; index < COLLEAGUE_COUNT; index += 1) {
      const { profile, tagIds, hasPicture } = generateColleague(index, this.tags);
      const person = this.add(profile, tagIds);
      person.isOnboard = true;
      if (hasPicture) person.profile.pic = `${url}/media/portraits/${person.userId}.svg`;
    }
    // New users get ids that no earlier run has used, because tokens from before a restart are still valid.
    this.nextId = Math.floor(Date.now() / 1000);
  }

  add(profile: Partial<Profile>, tagIds: readonly string[] = []): Person {
    const person: Person = {
      userId: String(this.nextId),
      profile: { ...EMPTY_PROFILE, ...profile },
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

  /** Removes a tag from a user. If it is an invite-only tag, the user can choose it again without a new invite code. */
  dropTag(person: Person, tagId: string) {
    if (person.tags.get(tagId)?.isReserved) person.invitedTo.add(tagId);
    person.tags.delete(tagId);
  }

  find = (userId: string) => this.byId.get(userId);
  all = () => this.byId.values();
  remove = (person: Person) => this.byId.delete(person.userId);
}
