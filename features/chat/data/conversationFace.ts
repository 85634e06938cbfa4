import { createSelector } from 'reselect';
import * as me from '@/features/people/data/me';
import { USER_STATUS, USER_STATUS_VALUES } from '@/features/people/data/presence';
import * as users from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import type { ChatConversation, ChatUser } from './types';

/** What a conversation looks like wherever it is named. */
export type ConversationFace = {
  /** Empty when it has no title and nobody else is in it. */
  title: string;
  /** The conversation's own picture, or one of each other member. */
  pictures: readonly { id: string; uri?: string | null }[];
  /** Its members without the signed-in user. */
  others: readonly ChatUser[];
};

/** A conversation, or as much of one as the people picker has. */
export type Shown = Partial<Pick<ChatConversation, 'type' | 'title' | 'pic' | 'users'>> | undefined;
type Root = Parameters<typeof users.selectors.byId>[0] & Parameters<typeof me.selectors.userId>[0];

const NOBODY: readonly ChatUser[] = [];
const type = (_state: Root, conversation: Shown) => conversation?.type;
const title = (_state: Root, conversation: Shown) => conversation?.title;
const pic = (_state: Root, conversation: Shown) => conversation?.pic;
const members = (_state: Root, conversation: Shown) => conversation?.users ?? NOBODY;

const createOtherIdsSelector = () =>
  createSelector([members, me.selectors.userId], (all, myId) =>
    all.map(({ userId }) => userId).filter((userId) => userId !== myId),
  );

/** Stays the same object until the conversation's title, its picture or one of its people changes. */
export function createFaceSelector() {
  const otherIds = createOtherIdsSelector();
  const records = users.createUsersSelector();
  const others = createSelector(
    [otherIds, (state: Root, conversation: Shown) => records(state, otherIds(state, conversation)), members],
    (ids, stored, all): readonly ChatUser[] =>
      ids.flatMap((id, index) => stored[index] ?? all.find(({ userId }) => userId === id) ?? []),
  );
  return createSelector([others, type, title, pic], (people, kind, ownTitle, ownPic): ConversationFace => {
    if (kind === 'ASK')
      return {
        title: AppConstants.BOT_NAME,
        pictures: [{ id: 'assistant', uri: AppConstants.BOT_AVATAR }],
        others: people,
      };
    return {
      title: ownTitle || people.map((person) => getFullName(person)).join(', '),
      pictures: ownPic
        ? [{ id: 'own', uri: ownPic }]
        : people.map(({ userId, profile }) => ({ id: userId, uri: profile?.pic })),
      others: people,
    };
  });
}

/** The name of a contact's presence; a group is online while one of its other members is. */
export function createPresenceSelector() {
  const otherIds = createOtherIdsSelector();
  const ofOne = users.createUserStatusSelector();
  const ofAll = users.createUsersStatusSelector();
  return (state: Parameters<typeof ofOne>[0] & Root, conversation: Shown) => {
    const ids = otherIds(state, conversation);
    const isPair = conversation?.type === 'MONO' && ids.length === 1;
    return USER_STATUS_VALUES[
      isPair ? ofOne(state, ids[0]!) : ids.length > 0 ? ofAll(state, ids) : USER_STATUS.OFFLINE
    ];
  };
}
