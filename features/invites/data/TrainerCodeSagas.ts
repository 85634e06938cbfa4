import { fail } from '@/src/core/callResult';
import { put } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { NETWORK_FAILURE } from '@/src/services/graphqlClient';
import { pendingChangesSince, save } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import { actions, CREATE_CODE, type InviteCodeFlow, LOAD_CODES, LOAD_FLOW } from './trainerCode';
import { LOAD_INVITES } from './trainerCode.graphql';
import { codeDeletion } from './trainerCodeChanges';
import { codeForm } from './trainerCodeForms';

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
      // Without a network, a banner says so.
      if (!result.ok && result.error === NETWORK_FAILURE) return fail('');
      if (!result.ok) return fail(result.retry ? 'oops! something went wrong' : 'invite_code_refused');
      yield* put(actions.createTrainerCodeSuccess(result.data.invite.create.code));
      yield* put(actions.loadInviteCodes());
      return result;
    },
  );

  static loadInviteCodes = withRequest(LOAD_CODES, {}, function* () {
    const since = Date.now();
    const result = yield* AuthService.getService().query(LOAD_INVITES, {});
    if (!result.ok) return result;
    const deleted = yield* pendingChangesSince(codeDeletion, since);
    yield* put(actions.setInviteCodes(result.data.me.invites.filter(({ inviteId }) => !deleted[inviteId])));
    return result;
  });

  static *deleteInviteCode({ payload }: ReturnType<typeof actions.deleteInviteCode>): Saga {
    yield* put(actions.takeoutCode(payload.inviteId));
    yield* save(codeDeletion, payload);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.loadTrainerCodeFlow, TrainerCode.loadTrainerCodeFlow),
      latest(actions.createTrainerCode, TrainerCode.createTrainerCode),
      latest(actions.loadInviteCodes, TrainerCode.loadInviteCodes),
      every(actions.deleteInviteCode, TrainerCode.deleteInviteCode),
    );
  }
}
