import { action, createReducer } from '@/src/core/slice';
import type { ResultOf } from '@/src/services/graphql';
import * as navigation from '@/src/state/navigation';
import type { NewCode } from './trainerCodeForms';
import type { LOAD_INVITES } from './trainerCode.graphql';

/** An invite code that the user has created. */
export type Invite = ResultOf<typeof LOAD_INVITES>['me']['invites'][number];

/** A field of the invite form for picking one tag, such as a city. */
export type TagField = {
  name: string;
  clusterId: string;
  /** The `clusterId` of the parent field. For the city field, this is the country's. */
  childOf?: string;
  /** Makes the field read-only: the invited person gets the inviting user's tag, e.g. the same country. */
  forceDisable?: boolean;
  /** Users with one of these tags can change the field despite `forceDisable`. */
  enableForTagIds?: readonly string[];
};
type Id = string | number;
/** A field of the invite form as the server sends it: ids may be numbers, and properties may be null. */
export type ServedTagField = {
  name: string;
  clusterId: Id;
  childOf?: Id | null;
  forceDisable?: boolean;
  enableForTagIds?: readonly Id[] | null;
};
/** The values that the invite form is reset to after each submit. `date` is the expiry date. */
export type InitialState = { date?: string | null } & {
  /** `tag0` is the invitee's language. The form's tag fields start at `tag1`. */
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
/** The server's description of the invite screens. Extra keys hold the props of the tabs, by `component` name. */
export type InviteCodeFlow = {
  codeSetup: CodeSetup;
  /** The tabs for sharing a new invite code. `component` is the name of the template to render. */
  shareCode: { routes: readonly { title: string; component: string }[] | null };
} & Readonly<Record<string, unknown>>;

export type TrainerCodeState = {
  /** The invite code that the user has just created. */
  code: string | null;
  /** Whether a new invite code was requested since the user last opened the form. */
  isAwaited: boolean;
  flow: InviteCodeFlow | null;
  /** The user's invite codes, newest first. Null until loaded. */
  inviteCodes: readonly Invite[] | null;
};

export const initialState: TrainerCodeState = { code: null, isAwaited: false, flow: null, inviteCodes: null };

/** Request names. Screens use them to read the loading states. */
export const LOAD_FLOW = 'load Trainer code flow';
export const LOAD_CODES = 'load invite codes';
export const CREATE_CODE = 'create Trainer code';

export const actions = {
  loadTrainerCodeFlow: action('load Trainer code flow'),
  setTrainerCodeFlow: action('set trainer code flow', (flow: InviteCodeFlow) => ({ flow })),
  createTrainerCode: action<NewCode>('create Trainer code'),
  createTrainerCodeSuccess: action('create Trainer code success', (code: string) => ({ code })),
  /** Unused. */
  clearTrainerCode: action('clear Trainer code'),
  loadInviteCodes: action('load Invite Codes'),
  setInviteCodes: action('set invite codes', (inviteCodes: readonly Invite[]) => ({ inviteCodes })),
  deleteInviteCode: action('delete invite code', (inviteId: string) => ({ inviteId })),
  takeoutCode: action('take out invite code', (inviteId: string) => ({ inviteId })),
};

const clearCode = (state: TrainerCodeState): TrainerCodeState => ({ ...state, code: null, isAwaited: false });

export const reducer = createReducer(initialState, (on) => {
  on(actions.setTrainerCodeFlow, (state, { flow }) => ({ ...state, flow }));
  on(actions.createTrainerCode, (state) => ({ ...state, isAwaited: true }));
  on(actions.createTrainerCodeSuccess, (state, { code }) => (state.isAwaited ? { ...state, code } : state));
  on(actions.clearTrainerCode, clearCode);
  // Opening the screen starts with the form, even if it is still open elsewhere. Going back to it shows the code again.
  on(navigation.actions.navigate, (state, { routeName }) =>
    routeName === 'codeGeneratorCategory' ? clearCode(state) : state,
  );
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
