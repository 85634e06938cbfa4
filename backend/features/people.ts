import { GraphQLError } from 'graphql';
import type { Context, CreateFeature } from '../backend.ts';
import { isLanguage, LANGUAGE_IDS, LANGUAGES, type Text } from '../localize.ts';
import { pageOf } from '../paging.ts';
import type { Person, Profile } from '../world/people.ts';
import { presenceOf } from '../world/presence.ts';
import { isExpert } from '../world/rights.ts';
import { CLUSTERS, type Tag } from '../world/tags.ts';
import { searchPeople, type UserSearch } from '../world/search.ts';

type UsersArgs = UserSearch & { skip: number; limit?: number | null; userIds?: string[] | null };

/** The language in the user's profile, falling back to their device's language. */
export const languageOf = ({ profile, phoneLanguage = '' }: Person) =>
  [profile.lang, phoneLanguage].find(isLanguage) ?? LANGUAGES[0];

/** Picks the translation of a text in the signed-in user's language. */
export const inUserLanguage = (text: Text, { user }: Context) => text[languageOf(user)];

const roleOf = (person: Person, user: Person) =>
  person.tags.values().find(({ cluster }) => cluster.clusterId === CLUSTERS.role)?.title[languageOf(user)] ?? '';

/** A user's role and workplace, such as "Beauty adviser, Lumacrest Opéra". */
const shortBio = (person: Person, _args: unknown, { user }: Context) =>
  [roleOf(person, user), person.profile.pointOfSales || person.profile.city].filter(Boolean).join(', ');

/** Resolvers for the fields of a user that all other users may see, such as the name and the role. */
export const cardFields = {
  shortBio,
  userGrants: (person: Person) => [{ name: 'expert', value: isExpert(person) }],
  /** The private phone number and the birthday are hidden from other users. */
  profile: (person: Person, _args: unknown, { user }: Context) => ({
    ...person.profile,
    ...(person !== user && { phoneNumber: '', phoneNumberRegion: '', birthday: '' }),
    position: roleOf(person, user),
  }),
};
const tags = (person: Person) => [...person.tags.values()];

/** Copies the name of a newly chosen city or shop to the user's profile. */
export function updateWorkplace({ profile }: Person, chosen: readonly Tag[]) {
  const shop = chosen.find(({ cluster }) => cluster.clusterId === CLUSTERS.shop);
  const city = shop?.parent ?? chosen.find(({ cluster }) => cluster.clusterId === CLUSTERS.city);
  if (city && !shop && city.title.en !== profile.city) Object.assign(profile, { pointOfSales: '', posAddress: '' });
  if (city) profile.city = city.title.en;
  if (shop && shop.title.en !== profile.pointOfSales)
    Object.assign(profile, { pointOfSales: shop.title.en, posAddress: '' });
}

/** Resolvers for user search and presence, and for the signed-in user's profile and tags. */
export const people: CreateFeature = ({ accounts, people: everybody }) => ({
  resolvers: {
    Query: {
      users(_root, { skip, limit, userIds, ...search }: UsersArgs) {
        if (userIds) return userIds.flatMap((userId) => everybody.find(userId) ?? []);
        return pageOf(searchPeople(everybody, search), { skip, limit });
      },
      connectedUsers: (_root, { userIds }: { userIds: string[] }) =>
        userIds
          .flatMap((userId) => everybody.find(userId) ?? [])
          .map((person) => ({ userId: person.userId, ...presenceOf(person, accounts.has(person.profile.mail)) })),
    },

    Me: {
      shortBio,
      profile: cardFields.profile,
      tags: (me: Person, { clusterId }: { clusterId?: string | null }) =>
        tags(me).filter(({ cluster }) => !clusterId || cluster.clusterId === clusterId),
    },

    User: { ...cardFields, tags, convRole: (person: Person) => (isExpert(person) ? 'expert' : 'member') },

    UserProfile: {
      langId: ({ lang }: Profile) => (isLanguage(lang) ? String(LANGUAGE_IDS[lang]) : ''),
      loyaltyPoints: ({ loyaltyPoints }: Profile) => Number(loyaltyPoints),
    },

    MeMutation: {
      profile(me: Person, { input }: { input: Partial<Record<keyof Profile, string | null>> }) {
        if (input.mail && (accounts.ownerOf(input.mail) ?? me) !== me)
          throw new GraphQLError('This address belongs to somebody else');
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
        updateWorkplace(me, wanted);
        return tags(me);
      },
      removeTags(me: Person, { tagIds }: { tagIds?: string[] | null }) {
        for (const tagId of tagIds ?? []) everybody.dropTag(me, tagId);
        return tags(me);
      },
    },
  },
});
