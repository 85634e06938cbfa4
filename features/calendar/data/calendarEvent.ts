import type { Notion } from '@/features/content/data/objectCore2';
import type { EventDates } from './eventDays';

/** An event as stored in the `objectCore` slice. JSON fields that fail to parse are null. */
export type CalendarEvent = EventDates & {
  readonly ocId: string;
  readonly notion: Notion;
  readonly type?: string;
  readonly title?: string;
  readonly status?: 'DRAFT' | 'ACTIVE' | 'INACTIVE';
  /** The owner's user id. */
  readonly owner: string | null;
  readonly userIds?: readonly string[];
  /** Display settings of the event's type. */
  readonly typeData: { readonly color?: string; readonly order?: number } | null;
  /** The event's named data fields (the server's `descriptions`), parsed from JSON. */
  readonly data: {
    readonly eventDescription?: string | null;
    readonly imageCover?: string | null;
    /** The event's topics, most important first. */
    readonly univers?: readonly { title?: string }[] | null;
  };
};

/** The colour of an event's type, or grey if the type has none. */
export const colorOf = ({ typeData }: Pick<CalendarEvent, 'typeData'>) => typeData?.color ?? 'grey';
