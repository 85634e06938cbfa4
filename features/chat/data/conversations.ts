import { createReducer } from '@/src/core/slice';
import { handleLists, listActions } from './conversationLists';
import { handleMessages, messageActions } from './conversationMessages';
import { initialState } from './conversationsState';
import { handleSearch, searchActions } from './messageSearch';

/** The messenger's slice: conversations, their messages, and the search in them. */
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
