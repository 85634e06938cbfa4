import { createReducer } from '@/src/core/slice';
import { handleListActions, listActions } from './conversationLists';
import { handleMessageActions, messageActions } from './conversationMessages';
import { initialState } from './conversationsState';
import { handleSearchActions, searchActions } from './messageSearch';

/** The chat slice: conversations, their messages, and message search. */
export const actions = { ...listActions, ...messageActions, ...searchActions };

export const reducer = createReducer(initialState, (on) => {
  handleListActions(on);
  handleMessageActions(on);
  handleSearchActions(on);
});

export { initialState };
export * from './conversationSelectors';
export {
  createSearchConversationIdsSelector,
  createSearchConversationSelector,
  createSearchMessagesIdsSelector,
} from './messageSearch';
