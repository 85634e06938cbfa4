import { action, createReducer } from '@/src/core/slice';
import type { ChosenTag } from './suggestions';

/** Autocomplete results for the tag input. Only one tag input is open at a time. */
export type AutocompleteState = { autocomplete: readonly ChosenTag[] };

export const initialState: AutocompleteState = { autocomplete: [] };

export const actions = {
  /** Loads the tags that match the typed text, or the default tags for an empty string. */
  requestLoadAutocomplete: action('requestLoadAutocomplete', (autocomplete: string) => ({ autocomplete })),
  loadAutocompleteSuccess: action('loadAutocompleteSuccess', (tags: readonly ChosenTag[]) => ({ tags })),
  loadAutocompleteFail: action('loadAutocompleteFail'),
  clearAutocomplete: action('clearAutocomplete'),
};

export const reducer = createReducer(initialState, (on) => {
  on(actions.loadAutocompleteSuccess, (_state, { tags }) => ({ autocomplete: tags }));
  on(actions.clearAutocomplete, () => initialState);
});

type Root = { autocomplete: AutocompleteState };

export const selectors = { autocomplete: (state: Root) => state.autocomplete.autocomplete };
