/*
 * Answers calendar queries, creates and changes events, and turns stored events into the fields
 * the app asks for. A query takes the events open to the user, narrows them with matches, sorts
 * them and hands the list to pageOf. An update reads the stored event first, because toChange
 * builds on its texts and the announcement depends on its earlier status. Setting up the feature
 * also registers events with chats as something a conversation can refer to.
 */
import type { CreateFeature } from '../backend.ts';
import { editText, type Language, localize, type Text } from '../localize.ts';
import { type Paging, pageOf } from '../paging.ts';
import { type Event, type EventChange, Events } from '../world/events.ts';
import { readContent } from '../world/library/content.ts';
import type { Person } from '../world/people.ts';
import { fold } from '../world/search.ts';
import { SUBJECTS } from '../world/tags.ts';
import { languageOf } from './people.ts';

type DateFilter = { after?: string | null; before?: string | null };
type Filters = Paging & {
  ocIds?: string[] | null;
  search?: string | null;
  tagMultipleIntersectIds?: { tagIds: string[] }[] | null;
  excludeTagIds?: string[] | null;
  ownerIds?: string[] | null;
  dateStart?: DateFilter | null;
  dateEnd?: DateFilter | null;
  sortDirection?: 'asc' | 'desc' | null;
};
/** The input of an event update. The app wraps each changed value in `{ data }`. */
type Change = Partial<Record<'title' | 'eventDescription' | 'imageCover', { data: string } | null>> & {
  date?: { data: { dateStart: string; dateEnd: string } } | null;
  status?: { data: Event['status'] } | null;
};

const MAX_PAGE_SIZE = 500;

/**
 * Both bounds are inclusive, and a missing bound leaves that side open. A date that cannot be
 * parsed becomes NaN, which fails against a bound that is set.
 */
const isWithin = (date: string, { after, before }: DateFilter) =>
  (!after || Date.parse(date) >= Date.parse(after)) && (!before || Date.parse(date) <= Date.parse(before));

const subjectsOf = ({ tags }: Event) =>
  tags.filter(({ cluster }) => SUBJECTS.includes(cluster.clusterId)).map(({ title }) => title);

/**
 * Omits the key of a field whose wrapper is missing or null, so the change names only what was
 * edited. The test is on the wrapper, not its content: { data: '' } is an object, so an emptied
 * title still counts as an edit.
 */
function toChange(
  { title, eventDescription, imageCover, date, status }: Change,
  event: Event | undefined,
  language: Language,
): EventChange {
  return {
    ...(title && { title: editText(event?.title, language, title.data) }),
    ...(eventDescription && { description: editText(event?.description, language, eventDescription.data) }),
    ...(imageCover && { cover: imageCover.data }),
    ...(date && { start: date.data.dateStart, end: date.data.dateEnd }),
    ...(status && { status: status.data }),
  };
}

/** Resolvers for calendar events: search, create, update, and notify users when one is published. */
export const calendar: CreateFeature = ({ accounts, chats, library, notifications, people, url }) => {
  const events = new Events(library, url);
  const kinds = readContent<{ type: string; title: Text; color: string; order: number }>('world/event-types.json', url);
  const types = new Map(kinds.map(({ type, color, order }) => [type, { color, order }]));
  const kindNames = new Map(kinds.map(({ type, title }) => [type, title]));

  chats.references.kinds.Event = (person, ocId) => {
    const event = events.find(ocId);
    return event && events.maySee(person, event)
      ? { refId: ocId, notion: 'Event', type: event.type, title: event.title, status: event.status, grants: [] }
      : undefined;
  };

  function matches(event: Event, wanted: Filters, user: Person): boolean {
    // An event without an end counts as ending when it starts, so the end filter can test it too.
    const { ocId, type, title, description, owner, tags, start, end = start } = event;
    const tagIds = tags.map(({ tagId }) => tagId);
    // The user's search text is matched against every text shown on the event's card or detail screen.
    const texts = [title, description, kindNames.get(type), ...subjectsOf(event)];
    // Search words are looked up as parts of this one folded string. They may come in any order
    // and from different texts, but all of them must occur.
    const words = fold(texts.map((text) => text?.[languageOf(user)] ?? '').join(' '));
    const isAnyDay = !wanted.dateStart && !wanted.dateEnd;
    // Tag groups combine as AND between groups and OR within one: groups [1, 2] and [3] need tag 3
    // plus tag 1 or 2. An empty group or empty ownerIds restricts nothing, while an empty ocIds
    // list matches no event. Once either date filter is present, even as {}, undated events drop
    // out.
    return (
      (!wanted.ocIds || wanted.ocIds.includes(ocId)) &&
      (!wanted.ownerIds?.length || wanted.ownerIds.includes(owner.userId)) &&
      fold(wanted.search ?? '')
        .split(/\s+/)
        .every((word) => words.includes(word)) &&
      (wanted.tagMultipleIntersectIds ?? []).every(
        (entry) => entry.tagIds.length === 0 || entry.tagIds.some((tagId) => tagIds.includes(tagId)),
      ) &&
      !tagIds.some((tagId) => wanted.excludeTagIds?.includes(tagId)) &&
      (isAnyDay ||
        (start !== undefined && isWithin(start, wanted.dateStart ?? {}) && isWithin(end!, wanted.dateEnd ?? {})))
    );
  }

  /** Notifies every account that may see a newly published event. */
  function announce(event: Event) {
    const about = { object: { ocId: event.ocId, notion: 'Event', title: event.title } };
    for (const person of people.all()) {
      if (!accounts.has(person.profile.mail) || !events.maySee(person, event)) continue;
      notifications.notify(person, { type: 'newEvent', author: event.owner, about, text: event.description });
    }
  }

  return {
    resolvers: {
      Query: {
        Event(_root, { filters }: { filters?: Filters | null }, { user }) {
          const wanted = filters ?? {};
          const found = events
            .for(user)
            .filter((event) => matches(event, wanted, user))
            .sort(
              (one, other) =>
                Date.parse(one.start ?? '') - Date.parse(other.start ?? '') || Number(one.ocId) - Number(other.ocId),
            );
          // Events with the same start are ordered by numeric id, so 9 comes before 10, and
          // reversing turns that round too. Reversing must precede paging, or the pages would be
          // cut from the wrong end.
          return pageOf(wanted.sortDirection === 'desc' ? found.toReversed() : found, wanted, MAX_PAGE_SIZE);
        },
      },
      Mutation: { Event: (_root, { ocId }: { ocId?: string | null }) => ({ ocId }) },
      EventMutation: {
        create: (_root, { title }: { title: string }, { user }) => events.create(user, title),
        update({ ocId }: { ocId?: string }, { fields }: { fields: Change }, { user }) {
          const before = events.find(ocId ?? '');
          // Stored before the change, so the test below still holds if the change alters the same
          // object.
          const wasDraft = before?.status === 'DRAFT';
          const event = events.change(user, ocId, toChange(fields, before, languageOf(user)));
          // Only the step from DRAFT to ACTIVE notifies people; later edits of an active event do
          // not.
          if (wasDraft && event.status === 'ACTIVE') announce(event);
          return event;
        },
      },
      EventObject: {
        notion: () => 'Event',
        title: ({ title }: Event, _args, { user }) => localize(title, languageOf(user)),
        typeData: ({ type }: Event) => JSON.stringify(types.get(type) ?? {}),
        users: () => [],
        eventDateStart: ({ start }: Event) => start,
        eventDateEnd: ({ end }: Event) => end,
        descriptions(event: Event, _args, { user }) {
          const { description, cover } = event;
          const language = languageOf(user);
          const univers = subjectsOf(event).map((title) => ({ title: title[language] }));
          const values = {
            eventDescription: description && localize(description, language),
            imageCover: cover,
            univers: univers.length > 0 ? univers : undefined,
          };
          // JSON.stringify(undefined) gives no string, so a missing value is sent as null: an
          // undefined cover becomes { name: 'imageCover', isSettled: false, data: 'null' }.
          return Object.entries(values).map(([name, value]) => ({
            name,
            isSettled: value !== undefined,
            data: JSON.stringify(value ?? null),
          }));
        },
      },
    },
  };
};
