import { action, createReducer } from '@/src/core/slice';

/** True if the last invitation code was valid, false if not or if the check failed, null until checked. */
export type InviteCodeState = { code: boolean | null };

export const initialState: InviteCodeState = { code: null };

export const actions = {
  verifyInviteCode: action('check invite code', (code: string) => ({ code })),
  verifyInviteCodeSuccess: action('check invite code success'),
  verifyInviteCodeFail: action('check invite code fail'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.verifyInviteCode, () => ({ code: null }));
  on(actions.verifyInviteCodeSuccess, () => ({ code: true }));
  on(actions.verifyInviteCodeFail, () => ({ code: false }));
});

type Root = { inviteCode: InviteCodeState };

export const selectors = { validCode: (state: Root) => state.inviteCode.code };
