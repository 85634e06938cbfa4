import * as meProfile from '@/features/people/data/meProfile';
import { userLoads } from '@/features/people/data/userLoads';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { put, select } from '@/src/core/sagas/effects';
import { allSucceed, withRequest } from '@/src/core/sagas/requests';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import * as i18nState from '@/src/state/i18nState';
import * as translation from '@/src/state/translation';
import { VERIFY_INVITE_CODE } from './auth.graphql';
import { actions } from './inviteCode';
import * as onboarding from './onboarding';

/** Errors for a wrong invitation code and for too many attempts. */
const UNKNOWN = 'unvalid';
const TOO_MANY = 'too_many_attempts';

/** Verifies an invitation code. A valid code changes the user's profile, tags and onboarding steps. */
export class InviteCode {
  static *verifyInviteCode({ payload: { code } }: ReturnType<typeof actions.verifyInviteCode>): Saga<CallResult> {
    const result = yield* AuthService.getService().mutate(VERIFY_INVITE_CODE, { code }, { isQuiet: true });
    if (!result.ok || !result.data.me.setInviteCode) {
      yield* put(actions.verifyInviteCodeFail());
      if (result.ok) return fail(UNKNOWN);
      return result.error.includes(TOO_MANY) ? fail(TOO_MANY) : result;
    }
    yield* InviteCode.reloadUser();
    yield* put(actions.verifyInviteCodeSuccess());
    return success(true);
  }

  /** Reloads the user's data. Failures are ignored: the next app start loads the same data again. */
  private static *reloadUser(): Saga {
    yield* allSucceed(userLoads.profile);
    const { lang } = yield* select(meProfile.selectors.profile);
    if (lang && lang !== (yield* select(i18nState.selectors.lang))) yield* put(translation.actions.setLanguage(lang));
    yield* put(onboarding.actions.requestLoadFlow());
    yield* allSucceed(userLoads.tags);
  }

  static *loop(): Saga {
    yield* watch(
      latest(actions.verifyInviteCode, withRequest('check invite code', { lockUI: true }, InviteCode.verifyInviteCode)),
    );
  }
}
