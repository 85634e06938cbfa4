import type { EventDates } from './eventDays';
import type { ObjectRecord } from './objectRecord';

/** An event as stored in the `objectCore` slice. */
export type CalendarEvent = Omit<ObjectRecord, 'data'> &
  EventDates & {
    readonly data: {
      readonly eventDescription?: string | null;
      readonly imageCover?: string | null;
      /** The event's topics, most important first. */
      readonly univers?: readonly { title?: string }[] | null;
    };
  };

/** The colour of an event's type, or grey if the type has none. */
export const colorOf = ({ typeData }: Pick<CalendarEvent, 'typeData'>) => typeData?.color ?? 'grey';
