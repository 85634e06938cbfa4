import { createSelector } from 'reselect';
import * as me from '@/features/people/data/me';
import { USER_STATUS, USER_STATUS_VALUES } from '@/features/people/data/presence';
import * as users from '@/features/people/data/users';
import { AppConstants } from '@/src/core/constants';
import { getFullName } from '@/src/core/getFullName';
import type { ChatConversation, ChatUser } from './types';

/** The title and avatars that represent a conversation in lists and headers. */
export type ConversationDisplay = {
  /** Empty when the conversation has no title and no other members. */
  title: string;
  /** The conversation's own image, or else the avatar of each other member. */
  pictures: readonly { id: string; uri?: string | null }[];
  /** The members other than the signed-in user. */
  others: readonly ChatUser[];
};

/** The fields needed to show a conversation's title and avatars. Some screens load only a part of them. */
export type DisplayedConversation = Partial<Pick<ChatConversation, 'type' | 'title' | 'pic' | 'users'>> | undefined;
type Root = Parameters<typeof users.selectors.byId>[0] & Parameters<typeof me.selectors.userId>[0];

const NO_USERS: readonly ChatUser[] = [];
const type = (_state: Root, conversation: DisplayedConversation) => conversation?.type;
const title = (_state: Root, conversation: DisplayedConversation) => conversation?.title;
const pic = (_state: Root, conversation: DisplayedConversation) => conversation?.pic;
const members = (_state: Root, conversation: DisplayedConversation) => conversation?.users ?? NO_USERS;

const createOtherIdsSelector = () =>
  createSelector([members, me.selectors.userId], (all, myId) =>
    all.map(({ userId }) => userId).filter((userId) => userId !== myId),
  );

/** Memoized: returns the same object until the conversation's title, image or one of its members changes. */
export function createDisplaySelector() {
  const otherIds = createOtherIdsSelector();
  const records = users.createUsersSelector();
  const others = createSelector(
    [
      otherIds,
      (state: Root, conversation: DisplayedConversation) => records(state, otherIds(state, conversation)),
      members,
    ],
    (ids, stored, all): readonly ChatUser[] =>
      ids.flatMap((id, index) => stored[index] ?? all.find(({ userId }) => userId === id) ?? []),
  );
  return createSelector([others, type, title, pic], (people, kind, ownTitle, ownPic): ConversationDisplay => {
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

/** Selects a conversation's presence, e.g. "online". A group is online while any other member is. */
export function createPresenceSelector() {
  const otherIds = createOtherIdsSelector();
  const ofOne = users.createUserStatusSelector();
  const ofAll = users.createUsersStatusSelector();
  return (state: Parameters<typeof ofOne>[0] & Root, conversation: DisplayedConversation) => {
    const ids = otherIds(state, conversation);
    const isPair = conversation?.type === 'MONO' && ids.length === 1;
    return USER_STATUS_VALUES[
      isPair ? ofOne(state, ids[0]!) : ids.length > 0 ? ofAll(state, ids) : USER_STATUS.OFFLINE
    ];
  };
}
