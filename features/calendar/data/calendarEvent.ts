import type { EventDates } from './eventDays';
import type { ObjectRecord } from './objectRecord';

/** An event, as lists hold it. */
export type CalendarEvent = Omit<ObjectRecord, 'data'> &
  EventDates & {
    readonly data: {
      readonly eventDescription?: string | null;
      readonly imageCover?: string | null;
      /** What it is about, the main thing first. */
      readonly univers?: readonly { title?: string }[] | null;
    };
  };

/** Those that show with their type's colour alone have no picture. */
export const colorOf = ({ typeData }: Pick<CalendarEvent, 'typeData'>) => typeData?.color ?? 'grey';
