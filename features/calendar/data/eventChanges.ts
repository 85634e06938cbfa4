import { photoChange } from '@/features/media/data/photoChange';
import { put } from '@/src/core/sagas/effects';
import { form, type Form } from '@/src/state/forms';
import { wish } from '@/src/state/changes';
import { CREATE_EVENT, type EventAnswer, UPDATE_EVENT } from './calendar.graphql';
import { actions } from './objectCore';

type Field<Value> = {
  data: Value;
  /** What the event said when the user changed it. A newer version from elsewhere wins over kept input. */
  from?: string;
};
/** Fields of the event form, by their names on the server. */
export type EventFields = {
  title?: Field<string>;
  eventDescription?: Field<string>;
  date?: Field<{ dateStart: string; dateEnd: string }>;
  status?: Field<'ACTIVE'>;
};

const trim = <Value>(data: Value) => (typeof data === 'string' ? data.trim() : data);
/** The fields in the server's input format. */
const toInput = (fields: EventFields) =>
  Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, field && { data: trim(field.data) }]));

/** Creates a draft event. Idempotent: a retry after a lost response returns the same draft. */
export const newEvent: Form<{ title: string }, { Event: { create: EventAnswer } }> = form('new event', {
  isTextless: true,
  send: ({ title }: { title: string }, call) => call(CREATE_EVENT, { title }),
});

export const eventForm: Form<EventFields, { Event: { update: EventAnswer } }> = form('event', {
  send: (fields: EventFields, call, ocId) => call(UPDATE_EVENT, { ocId, fields: toInput(fields) }),
  resubmit: (fields, ocId) => actions.requestUpdateObjectCore('Event', ocId, fields as never),
  isOverwriting: true,
  showsOwnError: true,
});

function* reload({ ocId }: { ocId: string }) {
  yield* put(actions.requestLoadSingleObjectCore('Event', ocId, true));
}

export const eventCover = photoChange('event cover', {
  send: (ocId, url, call) => call(UPDATE_EVENT, { ocId, fields: { imageCover: { data: url } } }),
  *accepted(ocId, url) {
    yield* put(actions.setDescriptionValue('Event', ocId, 'imageCover', url));
  },
});

/** Deletes an event. If the server rejects the deletion, the event returns to the lists in `filterNames`. */
export const eventDeletion = wish('event deleted', {
  about: ({ ocId }: { ocId: string; filterNames: readonly string[] }) => ocId,
  send: ({ ocId }, call) => call(UPDATE_EVENT, { ocId, fields: { status: { data: 'INACTIVE' } } }),
  *accepted({ ocId }) {
    yield* put(eventForm.write(ocId));
  },
  *refused({ ocId, filterNames }) {
    yield* reload({ ocId });
    for (const filterName of filterNames) yield* put(actions.mergeMore(filterName, { ocIds: [ocId] }));
  },
});
