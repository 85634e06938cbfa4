import { useEffect, useState } from 'react';
import * as network from '@/src/state/network';
import { useAppDispatch, useSelect } from '@/src/state/storeHooks';
import { actions, selectors } from '../data/conversation';
import * as conversations from '../data/conversations';
import type { ChatConversation } from '../data/types';

export type NewConversation = { newUserIds: readonly string[]; groupType?: boolean };
type Root = Parameters<typeof selectors.conversationId>[0] &
  Parameters<typeof conversations.selectors.conversationsByIds>[0];

const isPair = ({ newUserIds, groupType }: NewConversation) => newUserIds.length === 1 && !groupType;

/** Whether a conversation has the wanted type (one-to-one or group) and includes the wanted members. */
function matchesWanted({ type, users = [] }: ChatConversation, wanted: NewConversation): boolean {
  return (
    type === (isPair(wanted) ? 'MONO' : 'GROUP') &&
    wanted.newUserIds.every((id) => users?.some(({ userId }) => userId === id))
  );
}

/** Finds the conversation with the `wanted` users: a new one or, for a single user, an existing chat. */
export function findCreated(
  state: Root,
  wanted: NewConversation | undefined,
  idBefore: string | null,
): string | undefined {
  if (!wanted) return undefined;
  const [all, openId] = [conversations.selectors.conversationsByIds(state), selectors.conversationId(state)];
  // Ignore `idBefore`, the conversation that was open before the new one was requested.
  const opened = openId && openId !== idBefore ? all[openId] : undefined;
  if (opened && matchesWanted(opened, wanted)) return opened.conversationId;
  // Skip a conversation that two users have about e.g. a battle (`reference`): it is not their direct chat.
  return isPair(wanted)
    ? Object.values(all).find((conversation) => !conversation.reference && matchesWanted(conversation, wanted))
        ?.conversationId
    : undefined;
}

/** Creates a conversation for the room's users if necessary, and returns its id once it exists. */
export function useNewConversation(wanted: NewConversation | undefined): string | undefined {
  const dispatch = useAppDispatch();
  const [idBefore] = useState(useSelect(selectors.conversationId));
  const createdId = useSelect(findCreated, wanted, idBefore);
  const isConnected = useSelect(network.selectors.isConnected);
  const missing = wanted && createdId === undefined ? JSON.stringify(wanted) : undefined;
  useEffect(() => {
    if (!missing || !isConnected) return;
    const people = JSON.parse(missing) as NewConversation;
    if (isPair(people)) dispatch(actions.requestCreateMonoConversation(people.newUserIds[0]!));
    else dispatch(actions.requestCreateGroupConversation(people.newUserIds));
  }, [missing, isConnected, dispatch]);
  // A separate effect: losing the connection does not mean that the user has left.
  useEffect(() => {
    if (!missing) return undefined;
    const { newUserIds } = JSON.parse(missing) as NewConversation;
    return () => void dispatch(actions.leaveNewConversation(newUserIds));
  }, [missing, dispatch]);
  return createdId;
}
