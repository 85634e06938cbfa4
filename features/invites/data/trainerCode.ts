import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import type { NewCode } from './trainerCodeForms';
import type { LOAD_INVITES } from './trainerCode.graphql';

/** An invite code that the user has created. */
export type Invite = ResultOf<typeof LOAD_INVITES>['me']['invites'][number];

/**
 * A form field for picking one tag of a cluster. `childOf` names a parent cluster: only children of the tag picked
 * there are offered.
 */
export type TagField = {
  name: string;
  clusterId: string;
  childOf?: string;
  /** Locks the field to the user's own tag, unless the user has one of `enableForTagIds`. */
  forceDisable?: boolean;
  enableForTagIds?: readonly string[];
};
type Id = string | number;
/** A field as the server's layout defines it: ids may be numbers, and optional properties may be null. */
export type ServedTagField = {
  name: string;
  clusterId: Id;
  childOf?: Id | null;
  forceDisable?: boolean;
  enableForTagIds?: readonly Id[] | null;
};
/**
 * The values that the invite form is reset to after each submit. `tag0` is the language, `date` the expiry date, and
 * `tag1` onwards the tag fields.
 */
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
/**
 * The server-defined layout of the invite screens: the form, and one tab per way of sharing the code. `component` is
 * both the tab's template name and the key of that template's props in this object.
 */
export type InviteCodeFlow = {
  codeSetup: CodeSetup;
  shareCode: { routes: readonly { title: string; component: string }[] | null };
} & Readonly<Record<string, unknown>>;

export type TrainerCodeState = {
  /** The code that was just created. */
  code: string | null;
  /** Whether the generator screen that requested a code is still open. */
  isAwaited: boolean;
  flow: InviteCodeFlow | null;
  /** The user's invite codes, newest first. Null until loaded. */
  inviteCodes: readonly Invite[] | null;
};

export const initialState: TrainerCodeState = { code: null, isAwaited: false, flow: null, inviteCodes: null };

/** Request names, which screens use to select the loading state. */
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
  // Ignore the code if the user has left the screen: it is in their code list, and the form should reopen empty.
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
