/** Changes to the signed-in user's profile that no screen waits for. */
import { photoChange } from '@/features/media/data/photoChange';
import { put } from '@/src/core/sagas/effects';
import type { Saga } from '@/src/core/sagas/watch';
import type { Document } from '@/src/services/graphql';
import { isGraphQLName } from '@/src/services/graphqlText';
import { Tracker } from '@/src/services/telemetry/Tracker';
import { wish } from '@/src/state/changes';
import { draft, keepRejected } from '@/src/state/forms';
import { createUpdateMeProfile } from './me.graphql';
import { actions, type MeProfile } from './meProfile';

type UpdateAnswer = { me: { profile: { userId: string; profile: MeProfile } } };

/** The mutation that saves the given profile fields. Its response contains their stored values. */
export const updateOf = (params: MeProfile) =>
  createUpdateMeProfile(Object.keys(params).filter(isGraphQLName).join(', ')) as Document<
    UpdateAnswer,
    { input: MeProfile }
  >;

export function* storeUpdate({ me: { profile } }: UpdateAnswer): Saga {
  yield* put(actions.updateProfileSuccess({ userId: profile.userId, ...profile.profile }));
}

/**
 * What the user has typed into a profile field, by the field's name. Unsaved text survives an app restart. `from` is the
 * text that was edited: if the field has been saved elsewhere since, the draft no longer counts.
 */
export const profileDraft = draft<{ text: string; from?: string }>('profile');

export const profileFields = wish('profile fields', {
  about: (params: MeProfile) => Object.keys(params).sort().join(),
  draft: profileDraft,
  queue: () => 'profile fields',
  send: (params, call) => call(updateOf(params), { input: params }),
  accepted: (_params, answer) => storeUpdate(answer),
  *refused({ resume }) {
    if (typeof resume === 'string') yield* keepRejected(profileDraft, 'resume', resume);
    yield* put(actions.requestLoadProfile());
  },
});

/** The photo's target is the profile field that holds its URL. */
export const profilePicture = photoChange('profile picture', {
  send: (field, url, call) => call(updateOf({ [field]: url }), { input: { [field]: url } }),
  *accepted(field, url) {
    yield* put(actions.updateProfileSuccess({ [field]: url }));
    Tracker.profile.submit('profile picture', { url });
  },
});
