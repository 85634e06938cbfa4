import { action, createReducer } from '@/src/core/slice';
import type { ChosenTag } from './suggestions';

/** The subjects that fit what is being typed into the one field for them that is open. */
export type AutocompleteState = { autocomplete: readonly ChosenTag[] };

export const initialState: AutocompleteState = { autocomplete: [] };

export const actions = {
  /** An empty text gives the usual subjects. */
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
