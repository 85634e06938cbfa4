import { put } from '@/src/core/sagas/effects';
import { latest, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { whenOnline } from '@/src/state/whenOnline';
import { AUTOCOMPLETE_TAG } from './ask.graphql';
import { actions } from './autocomplete';

/** Loads tag suggestions as the user types. */
export class AutocompleteSagas {
  static *loadAutocomplete({ payload: { autocomplete } }: ReturnType<typeof actions.requestLoadAutocomplete>): Saga {
    const result = yield* whenOnline(() => AuthService.getService().query(AUTOCOMPLETE_TAG, { autocomplete }));
    yield* put(result.ok ? actions.loadAutocompleteSuccess(result.data.tags) : actions.loadAutocompleteFail());
  }

  static *loop(): Saga {
    yield* watch(
      // A new tag search cancels the previous one. Unmounting the tag input (`clearAutocomplete`) cancels it too.
      latest([actions.requestLoadAutocomplete, actions.clearAutocomplete], (action) =>
        actions.requestLoadAutocomplete.match(action) ? AutocompleteSagas.loadAutocomplete(action as never) : undefined,
      ),
    );
  }
}
