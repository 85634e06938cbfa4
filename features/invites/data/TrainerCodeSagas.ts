import { fail } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { latest, latestBy, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { submit } from '@/src/state/forms';
import { actions, CREATE_CODE, deleteRequest, type InviteCodeFlow, LOAD_CODES, LOAD_FLOW } from './trainerCode';
import { LOAD_INVITES } from './trainerCode.graphql';
import { codeDeletion, codeForm } from './trainerCodeForms';

export class TrainerCode {
  static loadTrainerCodeFlow = withRequest(LOAD_FLOW, {}, function* () {
    const result = yield* AuthService.getService().localizedStaticAsset<InviteCodeFlow>('inviteCode');
    if (result.ok) yield* put(actions.setTrainerCodeFlow(result.data));
    return result;
  });

  static createTrainerCode = withRequest<ReturnType<typeof actions.createTrainerCode>>(
    CREATE_CODE,
    {},
    function* ({ payload }) {
      const result = yield* submit(codeForm, 'new', payload);
      if (!result.ok) return result;
      yield* put(actions.createTrainerCodeSuccess(result.data.invite.create.code));
      yield* put(actions.loadInviteCodes());
      return result;
    },
  );

  static loadInviteCodes = withRequest(LOAD_CODES, {}, function* () {
    const result = yield* AuthService.getService().query(LOAD_INVITES, {});
    if (result.ok) yield* put(actions.setInviteCodes(result.data.me.invites));
    return result;
  });

  static deleteInviteCode = withRequest<ReturnType<typeof actions.deleteInviteCode>>(
    ({ payload }) => deleteRequest(payload.inviteId),
    {},
    function* ({ payload: { inviteId } }) {
      const result = yield* submit(codeDeletion, inviteId, {});
      if (!result.ok) return result;
      if (!result.data.invite.delete) return fail('the invite code was not deleted');
      yield* put(actions.takeoutCode(inviteId));
      return result;
    },
  );

  static *loop(): Saga {
    yield* watch(
      latest(actions.loadTrainerCodeFlow, TrainerCode.loadTrainerCodeFlow),
      latest(actions.createTrainerCode, TrainerCode.createTrainerCode),
      latest(actions.loadInviteCodes, TrainerCode.loadInviteCodes),
      latestBy(actions.deleteInviteCode, ({ payload }) => payload.inviteId, TrainerCode.deleteInviteCode),
    );
  }
}
