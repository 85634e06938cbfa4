import { action, createReducer } from '@/src/core/slice';

/** Whether the last invitation code was valid; null before and during a check. Kept until logout. */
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
