import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import type { NewCode } from './trainerCodeForms';
import type { LOAD_INVITES } from './trainerCode.graphql';

/** A code that the user has made for newcomers. */
export type Invite = ResultOf<typeof LOAD_INVITES>['me']['invites'][number];

/** A field of the form: one tag of a cluster, or with `childOf` one below what was chosen of that cluster. */
export type TagField = {
  name: string;
  clusterId: string;
  childOf?: string;
  /** Only whoever holds one of `enableForTagIds` may choose another than their own. */
  forceDisable?: boolean;
  enableForTagIds?: readonly string[];
};
type Id = string | number;
/** A field as the layout gives it: ids may be numbers, and optional members null. */
export type ServedTagField = {
  name: string;
  clusterId: Id;
  childOf?: Id | null;
  forceDisable?: boolean;
  enableForTagIds?: readonly Id[] | null;
};
/** Form values that the layout sets after each submit: the language as `tag0`, the end date, and the tag fields from `tag1` on. */
export type InitialState = { date?: string | null } & {
  [field: `tag${number}`]: { tagId?: Id; title?: string } | null;
};
type Heading = { title?: string; description?: string };
export type CodeSetup = {
  initialState?: InitialState | null;
  datas: Heading & {
    tags?: readonly ServedTagField[] | null;
    endDate?: boolean;
    info?: { label: string; placeholder: string };
  };
};
/** The served layout of the pages: the form, and a tab for each way to pass a code on. `component` names the tab's template, and the entry that it is drawn from. */
export type InviteCodeFlow = {
  codeSetup: CodeSetup;
  shareCode: { routes: readonly { title: string; component: string }[] | null };
} & Readonly<Record<string, unknown>>;

export type TrainerCodeState = {
  /** The code that was just made. */
  code: string | null;
  /** Somebody waits for one on its page. */
  isAwaited: boolean;
  flow: InviteCodeFlow | null;
  /** The newest first; null until they are loaded. */
  inviteCodes: readonly Invite[] | null;
};

export const initialState: TrainerCodeState = { code: null, isAwaited: false, flow: null, inviteCodes: null };

/** The requests by which screens see how each went. */
export const LOAD_FLOW = 'load Trainer code flow';
export const LOAD_CODES = 'load invite codes';
export const CREATE_CODE = 'create Trainer code';
export const deleteRequest = (inviteId: string) => `delete invite code ${inviteId}`;

export const actions = {
  loadTrainerCodeFlow: action('load Trainer code flow'),
  setTrainerCodeFlow: action('set trainer code flow', (flow: InviteCodeFlow) => ({ flow })),
  createTrainerCode: action<NewCode>('create Trainer code'),
  createTrainerCodeSuccess: action('create Trainer code success', (code: string) => ({ code })),
  clearTrainerCode: action('clear Trainer code'),
  loadInviteCodes: action('load Invite Codes'),
  setInviteCodes: action('set invite codes', (inviteCodes: readonly Invite[]) => ({ inviteCodes })),
  deleteInviteCode: action('delete invite code', (inviteId: string) => ({ inviteId })),
  takeoutCode: action('take out invite code', (inviteId: string) => ({ inviteId })),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.setTrainerCodeFlow, (state, { flow }) => ({ ...state, flow }));
  on(actions.createTrainerCode, (state) => ({ ...state, isAwaited: true }));
  // Whoever has left meanwhile finds it in their list, and an empty form on the page.
  on(actions.createTrainerCodeSuccess, (state, { code }) => (state.isAwaited ? { ...state, code } : state));
  on(actions.clearTrainerCode, (state) => ({ ...state, code: null, isAwaited: false }));
  on(actions.setInviteCodes, (state, { inviteCodes }) => ({ ...state, inviteCodes }));
  on(actions.takeoutCode, (state, { inviteId }) => ({
    ...state,
    inviteCodes: state.inviteCodes && state.inviteCodes.filter((invite) => invite.inviteId !== inviteId),
  }));
});

type Root = { trainerCode: TrainerCodeState };

export const selectors = {
  code: (state: Root) => state.trainerCode.code,
  flow: (state: Root) => state.trainerCode.flow,
  inviteCodes: (state: Root) => state.trainerCode.inviteCodes,
};
