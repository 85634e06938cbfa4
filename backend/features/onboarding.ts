import { GraphQLError } from 'graphql';
import type { CreateFeature } from '../backend.ts';
import { readStaticAsset } from '../staticAssets.ts';
import type { Person, Profile } from '../world/people.ts';
import { updateWorkplace } from './people.ts';

const MAX_ATTEMPTS = 10;
/** The levels of location tags: country (1), city (2) and shop (3). One onboarding step asks for all three. */
const PLACE_LEVELS = [1, 2, 3];

type Step = { template?: string; metas?: { clusterId?: string | number; profileField?: string } };

/** Returns which tags or profile field a step fills in. They are cleared when the user goes back to the step. */
function answersOf({ template, metas = {} }: Step) {
  if (template === 'SelectThreeTagsTemplate') return { clusterDeepnesses: PLACE_LEVELS };
  if (metas.clusterId !== undefined) return { clusterIds: [String(metas.clusterId)] };
  return metas.profileField ? { descriptions: [metas.profileField] } : undefined;
}

/** Onboarding mutations: reset a step's answers, redeem an invite code, and mark onboarding as complete. */
export const onboarding: CreateFeature = ({ invitations, people, url }) => {
  const attempts = new Map<string, number>();

  return {
    resolvers: {
      MeMutation: {
        setIsOnboard(me: Person, { status }: { status?: boolean | null }) {
          me.isOnboard = status ?? false;
          return me.isOnboard;
        },

        async resetMeFromPage(me: Person, { appPage }: { appPage: string }) {
          const flow = (await readStaticAsset('onboarding', 'en', url)) as Record<string, Step>;
          const answers = Object.hasOwn(flow, appPage) ? answersOf(flow[appPage]!) : undefined;
          if (!answers) return null;
          for (const [tagId, { cluster }] of me.tags)
            if (
              answers.clusterIds?.includes(cluster.clusterId) ||
              answers.clusterDeepnesses?.includes(cluster.deepness)
            )
              people.dropTag(me, tagId);
          for (const field of answers.descriptions ?? []) me.profile[field as keyof Profile] = '';
          return JSON.stringify(answers);
        },

        setInviteCode(me: Person, { code }: { code: string }) {
          const tried = attempts.get(me.userId) ?? 0;
          if (tried >= MAX_ATTEMPTS) throw new GraphQLError('too_many_attempts');
          const invitation = invitations.find(code);
          attempts.set(me.userId, invitation ? 0 : tried + 1);
          if (!invitation) return false;
          for (const tagId of invitation.reserved) me.invitedTo.add(tagId);
          const tags = invitation.tagIds.map((tagId) => people.tags.byId.get(tagId)!);
          for (const tag of tags) me.tags.set(tag.tagId, tag);
          updateWorkplace(me, tags);
          Object.assign(me.profile, invitation.profile);
          return true;
        },
      },
    },
  };
};
