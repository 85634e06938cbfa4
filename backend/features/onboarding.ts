import { GraphQLError } from 'graphql';
import type { CreateFeature } from '../backend.ts';
import { readDocument } from '../documents.ts';
import type { Person, Profile } from '../world/people.ts';

/** What an invitation gives: tags at once, reserved tags to choose from, and the shop. */
type Invitation = { tagIds: readonly string[]; reserved: readonly string[]; profile: Partial<Profile> };

const INVITATIONS: Readonly<Record<string, Invitation>> = {
  TEAM24: {
    tagIds: ['101', '201', '401'],
    reserved: [],
    profile: { city: 'Paris', pointOfSales: 'Lumacrest Opéra', posAddress: '12 place de l’Opéra, 75009 Paris' },
  },
  /** For those who train and those who answer questions. */
  LEAD24: { tagIds: [], reserved: ['9', '21'], profile: {} },
  /** The partner edition sends it for each of its users. */
  KEST24: { tagIds: ['102'], reserved: [], profile: {} },
};
const MOST_ATTEMPTS = 10;
/** Another country also means another city and another shop. */
const PLACE_LEVELS = [1, 2, 3];

type Step = { template?: string; metas?: { clusterId?: string | number; profileField?: string } };

/** What the user answers on a step, in the form in which the app forgets it. Steps with several choices keep what is not changed. */
function answersOf({ template, metas = {} }: Step) {
  if (template === 'SelectThreeTagsTemplate') return { clusterDeepnesses: PLACE_LEVELS };
  if (template === 'SelectSingleTagTemplate') return { clusterIds: [String(metas.clusterId)] };
  return metas.profileField ? { descriptions: [metas.profileField] } : undefined;
}

/** The first steps of a new user: answers taken back, the invitation, and the end of the flow. */
export const onboarding: CreateFeature = ({ people, url }) => {
  const attempts = new Map<string, number>();

  return {
    resolvers: {
      MeMutation: {
        setIsOnboard(me: Person, { status }: { status?: boolean | null }) {
          me.isOnboard = status ?? false;
          return me.isOnboard;
        },

        async resetMeFromPage(me: Person, { appPage }: { appPage: string }) {
          const flow = (await readDocument('onboarding', 'en', url)) as Record<string, Step>;
          const answers = Object.hasOwn(flow, appPage) ? answersOf(flow[appPage]!) : undefined;
          if (!answers) return null;
          for (const [tagId, { cluster }] of me.tags)
            if (answers.clusterIds?.includes(cluster.clusterId) || answers.clusterDeepnesses?.includes(cluster.deepness)) people.dropTag(me, tagId);
          for (const field of answers.descriptions ?? []) me.profile[field as keyof Profile] = '';
          return JSON.stringify(answers);
        },

        setInviteCode(me: Person, { code }: { code: string }) {
          const tried = attempts.get(me.userId) ?? 0;
          if (tried >= MOST_ATTEMPTS) throw new GraphQLError('too_many_attempts');
          const invitation = Object.hasOwn(INVITATIONS, code.toUpperCase()) ? INVITATIONS[code.toUpperCase()] : undefined;
          attempts.set(me.userId, invitation ? 0 : tried + 1);
          if (!invitation) return false;
          Object.assign(me.profile, invitation.profile);
          for (const tagId of invitation.reserved) me.invitedTo.add(tagId);
          for (const tagId of invitation.tagIds) me.tags.set(tagId, people.tags.byId.get(tagId)!);
          return true;
        },
      },
    },
  };
};
