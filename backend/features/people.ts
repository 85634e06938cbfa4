import { GraphQLError } from 'graphql';
import type { Context, CreateFeature } from '../backend.ts';
import { isLanguage, LANGUAGE_IDS, LANGUAGES } from '../localize.ts';
import type { Person, Profile } from '../world/people.ts';
import { presenceOf } from '../world/presence.ts';
import { isExpert } from '../world/rights.ts';
import { searchPeople, type UserSearch } from '../world/search.ts';

type UsersArgs = UserSearch & { skip: number; limit?: number | null; userIds?: string[] | null };

const MOST_AT_ONCE = 100;
const NOTIFICATIONS = ['newMessage', 'newComment', 'newDocument', 'newAnswer', 'eventReminder'];

/** The language that somebody has chosen, else that of the phone in their hand. */
export const languageOf = ({ profile, phoneLanguage = '' }: Person) => [profile.lang, phoneLanguage].find(isLanguage) ?? LANGUAGES[0];

/** What somebody does, and where: "Beauty adviser, Lumacrest Opéra". */
const shortBio = (person: Person, _args: unknown, { user }: Context) => {
  const role = person.tags.values().find(({ cluster }) => cluster.clusterId === '1');
  return [role?.title[languageOf(user)], person.profile.pointOfSales || person.profile.city].filter(Boolean).join(', ');
};
/** What colleagues see of somebody wherever a name stands. */
export const cardFields = {
  shortBio,
  userGrants: (person: Person) => [{ name: 'expert', value: isExpert(person) }],
  /** A private phone number is nobody else's business. */
  profile: (person: Person, _args: unknown, { user }: Context) =>
    person === user ? person.profile : { ...person.profile, phoneNumber: '', phoneNumberRegion: '' },
};
const tags = (person: Person) => [...person.tags.values()];

/** Colleagues, the signed-in user's own profile and tags. */
export const people: CreateFeature = ({ accounts, people: everybody }) => ({
  resolvers: {
    Query: {
      users(_root, { skip, limit, userIds, ...search }: UsersArgs) {
        if (userIds) return userIds.flatMap((userId) => everybody.find(userId) ?? []);
        return searchPeople(everybody, search).slice(skip, skip + Math.min(limit ?? MOST_AT_ONCE, MOST_AT_ONCE));
      },
      connectedUsers: (_root, { userIds }: { userIds: string[] }) =>
        userIds
          .flatMap((userId) => everybody.find(userId) ?? [])
          .map((person) => ({ userId: person.userId, ...presenceOf(person, accounts.has(person.profile.mail)) })),
    },

    Me: { shortBio, tags, notifications: () => NOTIFICATIONS.map((type) => ({ type, status: true })) },

    User: { ...cardFields, tags, convRole: (person: Person) => (isExpert(person) ? 'expert' : 'member') },

    UserProfile: { langId: ({ lang }: Profile) => (isLanguage(lang) ? String(LANGUAGE_IDS[lang]) : '') },

    MeMutation: {
      profile(me: Person, { input }: { input: Partial<Record<keyof Profile, string | null>> }) {
        if (input.mail && (accounts.ownerOf(input.mail) ?? me) !== me) throw new GraphQLError('This address belongs to somebody else');
        for (const [field, text] of Object.entries(input)) me.profile[field as keyof Profile] = text ?? '';
        return me;
      },
      tag: (me: Person) => me,
    },

    MeTagMutation: {
      addTags(me: Person, { tagIds }: { tagIds?: string[] | null }) {
        const wanted = (tagIds ?? []).flatMap((tagId) => everybody.tags.byId.get(tagId) ?? []);
        const refused = wanted.find((tag) => !everybody.mayTake(me, tag));
        if (refused) throw new GraphQLError(`This takes an invitation: ${refused.title[languageOf(me)]}`);
        for (const tag of wanted) me.tags.set(tag.tagId, tag);
        return tags(me);
      },
      removeTags(me: Person, { tagIds }: { tagIds?: string[] | null }) {
        for (const tagId of tagIds ?? []) everybody.dropTag(me, tagId);
        return tags(me);
      },
    },
  },
});
