import { createReducer } from '@/src/core/slice';
import { handleLists, listActions } from './conversationLists';
import { handleMessages, messageActions } from './conversationMessages';
import { initialState } from './conversationsState';
import { handleSearch, searchActions } from './messageSearch';

/** The chat slice: conversations, their messages, and message search. */
export const actions = { ...listActions, ...messageActions, ...searchActions };

export const reducer = createReducer(initialState, (on) => {
  handleLists(on);
  handleMessages(on);
  handleSearch(on);
});

export { initialState };
export * from './conversationSelectors';
export {
  createSearchConversationIdsSelector,
  createSearchConversationSelector,
  createSearchMessagesIdsSelector,
} from './messageSearch';
