import * as objectCore2 from '@/features/content/data/objectCore2';
import { LOAD_MOCK } from '@/features/content/data/objectCore2.graphql';
import { imagePickerOptions } from '@/features/media/data/imagePickerOptions';
import { takePhoto } from '@/features/media/data/photoChange';
import * as me from '@/features/people/data/me';
import { type CallResult, fail, success } from '@/src/core/callResult';
import { NavigationService } from '@/src/core/NavigationService';
import { parseJson } from '@/src/core/parseJson';
import { all, call, put, select } from '@/src/core/sagas/effects';
import { withRequest } from '@/src/core/sagas/requests';
import { every, type Saga, watch } from '@/src/core/sagas/watch';
import { AuthService } from '@/src/services/AuthService';
import { save } from '@/src/state/changes';
import { submit } from '@/src/state/forms';
import * as navigation from '@/src/state/navigation';
import * as event from './event';
import { eventCover, eventDeletion, type EventFields, eventForm, newEvent } from './eventChanges';
import { loadEvents } from './loadEvents';
import { actions, selectors } from './objectCore';
import { DEFAULT_STEP, pageOf, type StepsByName } from './objectSteps';

type Request<Name extends keyof typeof actions> = ReturnType<(typeof actions)[Name]>;

/** Request names for loading, saving and creating an event. */
export const loadRequest = (ocId: string) => `load event ${ocId}`;
export const saveRequest = (ocId: string) => `save event ${ocId}`;
export const NEW_EVENT_REQUEST = 'new event';
/** The error of a save after somebody has deleted the event. Also the key of the text that says so. */
export const EVENT_GONE = 'event_gone';

/** Loads and updates single events, and runs the multi-step flow that creates an event. */
export class ObjectCoreSagas {
  static *loadMock({ payload: { notion, mockType } }: Request<'requestLoadMock'>): Saga {
    const result = yield* AuthService.getService().query(LOAD_MOCK, { notion, type: mockType });
    const mock = result.ok ? parseJson<object | undefined>(result.data.mock, undefined) : undefined;
    if (typeof mock === 'object') yield* put(actions.loadMockSuccess(notion, mockType, mock as never));
  }

  static loadSingle = withRequest(
    ({ payload }: Request<'requestLoadSingleObjectCore'>) => loadRequest(payload.ocId),
    {},
    function* ({ payload: { ocId, forceReload } }: Request<'requestLoadSingleObjectCore'>): Saga<CallResult | void> {
      if (!forceReload && (yield* select(selectors.object, ocId))) return undefined;
      const result = yield* loadEvents({ ocIds: [ocId] });
      if (result.ok) yield* put(actions.updateObjects(result.data.events));
      return result;
    },
  );

  static *removeUser({ payload: { notions } }: Request<'requestRemoveUserIds'>): Saga {
    const userId = yield* select(me.selectors.userId);
    if (userId) yield* put(actions.removeUserId(notions, userId));
  }

  /** Saves a change to an event. The status INACTIVE deletes the event. */
  static *update({ payload: { ocId, params } }: Request<'requestUpdateObjectCore'>): Saga {
    if (params.status?.data === 'INACTIVE') {
      const filters = Object.entries(yield* select(selectors.filters));
      const filterNames = filters.flatMap(([name, { ids }]) => (ids.includes(ocId) ? [name] : []));
      yield* save(eventDeletion, { ocId, filterNames });
    } else yield* ObjectCoreSagas.submitForm({ ocId, fields: params as EventFields });
  }

  private static submitForm = withRequest(
    ({ ocId }: { ocId: string }) => saveRequest(ocId),
    {},
    function* ({ ocId, fields }: { ocId: string; fields: EventFields }): Saga<CallResult> {
      const result = yield* submit(eventForm, ocId, fields);
      if (!result.ok) {
        const found = result.retry ? undefined : yield* loadEvents({ ocIds: [ocId] });
        return found?.ok && found.data.events.length === 0 ? fail(EVENT_GONE) : result;
      }
      yield* put(actions.updateObjects([result.data.Event.update]));
      const shown = yield* select(event.selectors.content);
      if (shown && !('error' in shown) && shown.ocId === ocId) yield* put(event.actions.requestLoadEvent(ocId));
      for (const filterName of Object.keys(yield* select(selectors.filters)))
        yield* put(actions.mergeMore(filterName, { ocIds: [ocId] }));
      return result;
    },
  );

  /** Opens the first screen for creating an event. Resumes the user's unfinished draft event if there is one. */
  static startPages = withRequest(
    NEW_EVENT_REQUEST,
    {},
    function* ({
      payload: { notion, mockType, filterName, additionnalParams },
    }: Request<'requestStartObjectCorePages'>): Saga<CallResult | void> {
      const isStillThere = NavigationService.captureFocusedScreen();
      const { draft } = yield* all({
        draft: call(ObjectCoreSagas.takeDraft, additionnalParams.defaultTitle ?? ''),
        mock: call(ObjectCoreSagas.loadMock, actions.requestLoadMock(notion, mockType)),
      });
      if (!draft.ok || !isStillThere()) return draft;
      const served = yield* select(selectors.mock, notion, mockType);
      const steps = Object.keys(served).length > 0 ? (served as StepsByName) : { form: DEFAULT_STEP };
      if (steps !== served) yield* put(actions.loadMockSuccess(notion, mockType, steps));
      const [stepName, step] = Object.entries(steps)[0]!;
      yield* put(actions.clearStepNameHistory());
      yield* put(actions.setStepName(stepName));
      yield* put(
        navigation.actions.navigate(
          ...pageOf(stepName, step, { notion, mockType, filterName, ocId: draft.data, additionnalParams }),
        ),
      );
      return undefined;
    },
  );

  /** Returns the user's unfinished draft, preferably one with text, or creates a new one. */
  private static *takeDraft(title: string): Saga<CallResult<string>> {
    const [meId, held] = [yield* select(me.selectors.userId), yield* select(selectors.objects)];
    // The text may outlive the event in the store, e.g. when a new language has cleared the store.
    const ocIds = [...new Set([...Object.keys(yield* select(eventForm.all)), ...Object.keys(held)])].filter(
      (ocId) => !held[ocId] || (held[ocId].status === 'DRAFT' && held[ocId].owner === meId),
    );
    if (ocIds.length > 0) {
      const result = yield* loadEvents({ ocIds });
      const known = ocIds.find((ocId) => held[ocId]);
      if (!result.ok) return known === undefined ? result : success(known);
      const drafts = result.data.events.filter(({ status }) => status === 'DRAFT');
      const isLeft = (ocId: string) => drafts.some((draft) => draft.ocId === ocId);
      yield* put(actions.updateObjects(drafts));
      for (const ocId of ocIds) if (!isLeft(ocId)) yield* put(actions.removeById(ocId));
      const left = ocIds.find(isLeft);
      if (left !== undefined) return success(left);
    }
    const result = yield* submit(newEvent, 'draft', { title });
    if (!result.ok) return result;
    yield* put(actions.updateObjects([result.data.Event.create]));
    return success(result.data.Event.create.ocId);
  }

  static *goNextStep({ payload: { nextRouteName, ...flow } }: Request<'goNextStep'>): Saga {
    const history = yield* select(selectors.stepNameHistory);
    const current = yield* select(selectors.step, flow.notion, flow.mockType, history.at(-1) ?? '');
    const stepName = current?.routes?.[nextRouteName] ?? '';
    const step = yield* select(selectors.step, flow.notion, flow.mockType, stepName);
    if (step) {
      yield* put(actions.setStepName(stepName));
      yield* put(navigation.actions.push(...pageOf(stepName, step, flow)));
    } else {
      // The form has no next step: close all its screens.
      yield* put(actions.clearStepNameHistory());
      yield* put(navigation.actions.navigateList(history.map(() => ({ type: 'GO_BACK' }))));
    }
  }

  static *goBackStep(): Saga {
    yield* put(navigation.actions.goBack());
  }

  static *loop(): Saga {
    yield* watch(
      every(actions.requestLoadMock, ObjectCoreSagas.loadMock),
      every(actions.requestLoadSingleObjectCore, ObjectCoreSagas.loadSingle),
      every(actions.requestRemoveUserIds, ObjectCoreSagas.removeUser),
      every(actions.requestUpdateObjectCore, ObjectCoreSagas.update),
      every(actions.requestUploadCover, ({ payload: { ocId } }) =>
        takePhoto(eventCover, ocId, imagePickerOptions.PICTURE),
      ),
      every(actions.requestStartObjectCorePages, ObjectCoreSagas.startPages),
      every(actions.goNextStep, ObjectCoreSagas.goNextStep),
      every(actions.goBackStep, ObjectCoreSagas.goBackStep),
      // Forward the share actions to the content feature, which implements sharing.
      every(actions.requestShareObjectCore, function* ({ payload: { notion, ocId } }) {
        yield* put(objectCore2.actions.requestShareObjectCore(notion, ocId));
      }),
      every(actions.requestShareMultiObjectCore, function* ({ payload: { notion, ocIds } }) {
        yield* put(objectCore2.actions.requestShareMultiObjectCore(notion, ocIds));
      }),
      every(actions.requestSendObjectCore, function* ({ payload: { notion, userIds, ocIds, conversationIds } }) {
        yield* put(objectCore2.actions.requestSendObjectCore(notion, userIds, ocIds, conversationIds));
      }),
    );
  }
}
