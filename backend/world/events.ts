/*
 * Builds calendar events from content records at start-up and keeps them, together with events
 * that users create, in one map by id. Day offsets and Paris clock times become UTC ISO dates in
 * the constructor, so they are relative to the day the server started. A created event begins as a
 * draft without dates, and `change` later fills it in, publishes it or marks it `INACTIVE`.
 * Deleted events stay in the map, and `maySee` filters them out.
 */
import { GraphQLError } from 'graphql';
import { inEveryLanguage, type Text } from '../localize.ts';
import { DAY, HOUR, iso } from '../time.ts';
import { hashOf, readContent } from './library/content.ts';
import { isVisibleToRole, type Library } from './library/library.ts';
import type { Person } from './people.ts';
import { rightsOf } from './rights.ts';
import type { Tag } from './tags.ts';

type EventRecord = {
  key: string;
  type: string;
  title: Text;
  description?: Text;
  place: Text;
  picture?: string;
  tags: readonly string[];
  /** `startDay` and `endDay` are offsets in days from today. The end day is inclusive. */
  startDay: number;
  endDay?: number;
  /** `startTime` and `endTime` are in Paris time. Without them the event is all-day. */
  startTime?: string;
  endTime?: string;
};
export type Event = {
  ocId: string;
  type: string;
  owner: Person;
  status: 'DRAFT' | 'ACTIVE' | 'INACTIVE';
  title: Text;
  description?: Text;
  cover?: string;
  tags: readonly Tag[];
  /** ISO dates. If both are midnight UTC, the event takes all day. */
  start?: string;
  end?: string;
};
export type EventChange = Partial<Pick<Event, 'title' | 'description' | 'cover' | 'start' | 'end' | 'status'>>;

/**
 * Content ids run from 30,000,000 to 38,999,999, because the hash is taken modulo 9,000,000. Ids
 * of created events start above that range, so the two kinds cannot collide.
 */
const [FIRST_ID, FIRST_NEW_ID] = [30_000_000, 39_000_001];
const DEFAULT_EVENT_TYPE = 'training';
const PARIS_TIME = new Intl.DateTimeFormat('en-GB', {
  timeZone: 'Europe/Paris',
  hourCycle: 'h23',
  hour: 'numeric',
  day: 'numeric',
});

/** The ISO date of a time in Paris, `day` days from today. */
function momentOf(day: number, time: string): string {
  const date = iso(Date.now() + day * DAY).slice(0, 10);
  // Reads the Paris time as if it were UTC, then subtracts the hours that Paris is ahead at that
  // moment. In summer, 14:00 is first taken as 14:00Z, which Paris shows as 16, so `ahead` is 2
  // and the result is 12:00Z.
  const asIfUtc = Date.parse(`${date}T${time}:00Z`);
  const hours = Number(PARIS_TIME.formatToParts(asIfUtc).find(({ type }) => type === 'hour')!.value);
  // Adding 24 before the modulo handles the change of day: 23:00Z shows as 1 in a Paris summer,
  // and (1 - 23 + 24) % 24 is 2.
  const ahead = (hours - new Date(asIfUtc).getUTCHours() + 24) % 24;
  return iso(asIfUtc - ahead * HOUR);
}
/**
 * Rounds down to midnight UTC, the form that marks an all-day event.
 */
const dayOf = (day: number) => iso(Math.floor(Date.now() / DAY + day) * DAY);

/**
 * The pattern checks only the start of the text, and `Date.parse` then rejects impossible values
 * such as month 13.
 */
const isIsoDate = (date: unknown) =>
  typeof date === 'string' && /^\d{4}-\d\d-\d\d/.test(date) && !Number.isNaN(Date.parse(date));

/** Stores calendar events, such as trainings, product launches and shop events. */
export class Events {
  private readonly byId = new Map<string, Event>();
  private nextId = FIRST_NEW_ID;

  constructor(library: Library, url: string) {
    const { authors, tags } = library;
    for (const record of readContent<EventRecord>('world/events*.json', url)) {
      const {
        key,
        type,
        title,
        description,
        place,
        picture,
        startDay,
        endDay = startDay,
        startTime,
        endTime = startTime,
      } = record;
      // The place becomes the last paragraph of the description, or all of it if the record has
      // none.
      const words = (language: 'en' | 'fr') => [description?.[language], place[language]].filter(Boolean).join('\n\n');
      const event: Event = {
        ocId: String(FIRST_ID + (hashOf(key) % 9_000_000)),
        type,
        title,
        owner: authors.ofRole('9', key),
        status: 'ACTIVE',
        description: { en: words('en'), fr: words('fr') },
        cover: picture,
        tags: record.tags.map((name) => tags.named(name)),
        start: startTime ? momentOf(startDay, startTime) : dayOf(startDay),
        end: endTime ? momentOf(endDay, endTime) : dayOf(endDay),
      };
      this.byId.set(event.ocId, event);
    }
  }

  /** A draft is visible only to its owner, and a deleted event (`INACTIVE`) to nobody. */
  maySee = (person: Person, { owner, status, tags }: Event) =>
    status !== 'INACTIVE' && (person === owner || (status === 'ACTIVE' && isVisibleToRole(person, tags)));

  find = (ocId: string) => this.byId.get(ocId);
  for = (person: Person): Event[] => [...this.byId.values()].filter((event) => this.maySee(person, event));

  create(owner: Person, title: string): Event {
    if (!rightsOf(owner).grants.includes('eventCreate')) throw new GraphQLError('You may not make events');
    const event: Event = {
      ocId: String(this.nextId++),
      type: DEFAULT_EVENT_TYPE,
      owner,
      status: 'DRAFT',
      title: inEveryLanguage(title),
      tags: [],
    };
    this.byId.set(event.ocId, event);
    return event;
  }

  change(person: Person, ocId: string | null | undefined, change: EventChange): Event {
    const event = this.byId.get(ocId ?? '');
    if (!event || event.owner !== person) throw new GraphQLError('Only its owner may change an event');
    // Rejects an update that arrives after the event was deleted.
    if (event.status === 'INACTIVE' && change.status !== 'INACTIVE')
      throw new GraphQLError('This event is no longer available');
    // An undefined date means "leave as it is", but null is refused because it is not a string.
    if ([change.start, change.end].some((date) => date !== undefined && !isIsoDate(date)))
      throw new GraphQLError('An event’s dates must be ISO 8601 texts');
    const { start, end } = change;
    if (start && end && Date.parse(end) < Date.parse(start))
      throw new GraphQLError('An event cannot end before it begins');
    // Updates the stored event in place. The later arguments win, so dates are stored in UTC form:
    // "2025-03-01" becomes "2025-03-01T00:00:00.000Z".
    return Object.assign(
      event,
      change,
      start && { start: iso(Date.parse(start)) },
      end && { end: iso(Date.parse(end)) },
    );
  }
}
