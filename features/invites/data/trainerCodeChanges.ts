import { fail } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import { wish } from '@/src/state/changes';
import { actions } from './trainerCode';
import { DELETE_INVITE_CODE } from './trainerCode.graphql';

export const codeDeletion = wish('invite code deleted', {
  about: ({ inviteId }: { inviteId: string }) => inviteId,
  *send({ inviteId }, call) {
    const result = yield* call(DELETE_INVITE_CODE, { inviteId });
    return result.ok && !result.data.invite.delete ? fail('the invite code was not deleted') : result;
  },
  *refused() {
    yield* put(actions.loadInviteCodes());
  },
});
