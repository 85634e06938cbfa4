import type { EventDates } from './eventDays';
import type { ObjectRecord } from './objectRecord';

/** A file that belongs to something. */
export type AttachmentEntry = { uploadId?: string; name?: string | null; type?: string | null; link?: string | null; creationDate?: string | null };

/** An event, as lists hold it. */
export type CalendarEvent = Omit<ObjectRecord, 'data'> &
  EventDates & {
    readonly data: {
      readonly eventDescription?: string | null;
      readonly imageCover?: string | null;
      /** What it is about, the main thing first. */
      readonly univers?: readonly { title?: string }[] | null;
      readonly attachments?: readonly AttachmentEntry[] | null;
    };
  };

/** Those that show with their type's colour alone have no picture. */
export const colorOf = ({ typeData }: Pick<CalendarEvent, 'typeData'>) => typeData?.color ?? 'grey';
