import * as ci from '@/features/ask/data/ci';
import * as objectCore from '@/features/calendar/data/objectCore';
import * as document from '@/features/content/data/document';
import * as users from '@/features/people/data/users';
import type { Action } from '@/src/core/slice';
import * as navigation from '@/src/state/navigation';
import * as conversation from '../data/conversation';
import type { SelectUsersParams } from './pickerParams';

const { conversationAddUsers, requestTransferMessage, requestShareMedia } = conversation.actions;
const { requestSendDocument } = document.actions;
const { requestSendObjectCore } = objectCore.actions;
const { navigate, goBack } = navigation.actions;

/** The picker's route params. `selection` (people) and `groupsSelection` (conversations) are always set. */
type Choice = SelectUsersParams & Required<Pick<SelectUsersParams, 'selection' | 'groupsSelection'>>;

export type Confirmation = {
  /** Translation key of the confirm button's label. */
  label: string;
  /** Translation key of the header's title. */
  title: string;
  /** Whether opening the picker resets the tag filters of its people search. */
  resetsFilters?: boolean;
  canConfirm: (choice: Choice) => boolean;
  /** The actions to dispatch on confirm; undefined if a required route param is missing. */
  confirm: (choice: Choice, showHistory: boolean) => readonly Action[] | undefined;
  /** Asks first whether the new members may read earlier messages. */
  asksForHistory?: boolean;
};

const hasAny = ({ selection, groupsSelection }: Choice) => selection.length + groupsSelection.length > 0;
const idsOf = (messages: SelectUsersParams['messageIds']) =>
  messages?.map((message) => (typeof message === 'string' ? message : message.id));

/** The title and confirm behaviour for each use case of the picker. */
export const confirmations = {
  create: {
    title: 'new_conversation',
    label: 'create',
    resetsFilters: true,
    canConfirm: hasAny,
    confirm: ({ selection, groupsSelection: [conversationId] }) => [
      users.actions.resetFilters(),
      // Close the picker before opening the room, so that Back doesn't lead to the picker.
      goBack(),
      navigate('conversationRoom', conversationId === undefined ? { newUserIds: selection } : { conversationId }),
    ],
  },
  addMembers: {
    title: 'picker_add',
    label: 'add_members',
    canConfirm: ({ selection }) => selection.length > 0,
    asksForHistory: true,
    // No `goBack()` here: a saga closes the picker once the members are added.
    confirm: ({ conversationId, selection }, showHistory) =>
      conversationId ? [conversationAddUsers(conversationId, selection, showHistory)] : undefined,
  },
  transfer: {
    title: 'picker_send_to',
    label: 'transfer',
    canConfirm: hasAny,
    confirm: ({ messageIds, backEndIds, conversationId = '', groupsSelection, selection }) => [
      requestTransferMessage(idsOf(messageIds), idsOf(backEndIds), conversationId, groupsSelection, selection),
      goBack(),
    ],
  },
  transferQuestion: {
    title: 'question_who_answers',
    label: 'message_transfer_question',
    canConfirm: ({ selection }) => selection.length > 0,
    confirm: ({ questionId, messageId, conversationId, selection }) =>
      questionId
        ? [ci.actions.requestTransferQuestion(questionId, selection, messageId, conversationId), goBack()]
        : undefined,
  },
  shareMedia: {
    title: 'picker_send_to',
    label: 'share',
    resetsFilters: true,
    canConfirm: hasAny,
    confirm: ({ attachement, attachementOptions = {}, selection, groupsSelection }) =>
      attachement && [requestShareMedia(selection, groupsSelection, attachement, attachementOptions), goBack()],
  },
  shareDocument: {
    title: 'picker_send_to',
    label: 'share',
    resetsFilters: true,
    canConfirm: hasAny,
    confirm: ({ refId, selection, groupsSelection }) =>
      refId ? [requestSendDocument(selection, refId, groupsSelection), goBack()] : undefined,
  },
  shareObjectCore: {
    title: 'picker_send_to',
    label: 'share',
    resetsFilters: true,
    canConfirm: hasAny,
    confirm: ({ notion, ocIds = [], selection, groupsSelection }) =>
      notion && ocIds.length > 0
        ? [requestSendObjectCore(notion, selection, ocIds, groupsSelection), goBack()]
        : undefined,
  },
} as const satisfies Record<string, Confirmation>;
