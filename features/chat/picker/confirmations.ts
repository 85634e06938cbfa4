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

/** Nobody, and no conversation, until somebody is chosen. */
type Choice = SelectUsersParams & Required<Pick<SelectUsersParams, 'selection' | 'groupsSelection'>>;

export type Confirmation = {
  /** Translation key of the button. */
  label: string;
  /** Translation key of what the choice is about. */
  title: string;
  /** Each visit starts without filters. */
  resetsFilters?: boolean;
  canConfirm: (choice: Choice) => boolean;
  /** What a press does; nothing when the opener has left out what it is about. */
  confirm: (choice: Choice, showHistory: boolean) => readonly Action[] | undefined;
  /** Asks first whether the people may read what was written before they came. */
  asksForHistory?: boolean;
};

const hasAny = ({ selection, groupsSelection }: Choice) => selection.length + groupsSelection.length > 0;
const idsOf = (messages: SelectUsersParams['messageIds']) =>
  messages?.map((message) => (typeof message === 'string' ? message : message.id));

/** What each way into the picker does with the choice. */
export const confirmations = {
  create: {
    title: 'new_conversation',
    label: 'create',
    resetsFilters: true,
    canConfirm: hasAny,
    confirm: ({ selection, groupsSelection: [conversationId] }) => [
      users.actions.resetFilters(),
      // The room takes the place of the picker.
      goBack(),
      navigate('conversationRoom', conversationId === undefined ? { newUserIds: selection } : { conversationId }),
    ],
  },
  addMembers: {
    title: 'picker_add',
    label: 'add_members',
    canConfirm: ({ selection }) => selection.length > 0,
    asksForHistory: true,
    // The task leaves the picker when the people are there.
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
