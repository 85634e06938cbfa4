import { useState } from 'react';
import { useLocalize, useSelect, useAppDispatch } from '@/common/components/connected';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import { askUser } from '@/platform/system/alert';
import type { Translate } from '@/src/core/translate';
import type { CalendarEvent } from '../data/calendarEvent';
import { type EventFields, eventForm } from '../data/eventChanges';
import type { Day } from '../data/eventDays';
import { actions } from '../data/objectCore';
import { saveRequest } from '../data/ObjectCoreSagas';
import { type Dates, readDates, writeDates } from './eventFormDates';

/** Asks for confirmation before publishing an untitled event, because all users will see it. */
async function confirmUntitled(t: Translate, title: string) {
  const answer = await askUser({ title: t('event_untitled'), message: t('event_untitled_message', { title }) }, [
    { answer: 'stay', label: t('event_untitled_no'), isCancel: true },
    { answer: 'publish', label: t('setup_publish') },
  ]);
  return answer === 'publish';
}

/** The event form's state: the user's edits merged over the stored event. Edits are kept until they are saved. */
export function useEventForm(event: CalendarEvent, defaultDay: Day, onSaved: (dates: Dates) => void) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { ocId, status, title = '', data } = event;
  const written: EventFields = useSelect(eventForm.written, ocId) ?? {};
  // Whether the event was a draft when the form opened. Stays true after publishing, until the form closes.
  const [isNew] = useState(status === 'DRAFT');

  const fields = {
    // A new event is stored with a placeholder title. Show an empty input instead.
    title: written.title?.data ?? (isNew ? '' : title),
    description: written.eventDescription?.data ?? data.eventDescription ?? '',
    dates: readDates(
      written.date ? { eventDateStart: written.date.data.dateStart, eventDateEnd: written.date.data.dateEnd } : event,
      defaultDay,
    ),
  };
  const change = (changed: EventFields) => dispatch(eventForm.write(ocId, { ...written, ...changed }));
  const { isRunning: isSaving, error } = useOwnRequest(saveRequest(ocId), () => onSaved(fields.dates));

  return {
    fields,
    isNew,
    isSaving,
    isUnsent: error !== undefined,
    isChanged: Object.keys(written).length > 0,
    setTitle: (text: string) => change({ title: { data: text } }),
    setDescription: (text: string) => change({ eventDescription: { data: text } }),
    setDates: (dates: Dates) => change({ date: { data: writeDates(dates) } }),
    discard: () => dispatch(eventForm.write(ocId)),
    async save() {
      const typedTitle = fields.title.trim();
      const defaultTitle = isNew && !typedTitle ? title || t('new_event_default_title') : undefined;
      if (defaultTitle !== undefined && !(await confirmUntitled(t, defaultTitle))) return;
      const complete: EventFields = {
        title: { data: defaultTitle ?? typedTitle },
        eventDescription: { data: fields.description.trim() },
        date: { data: writeDates(fields.dates) },
        status: { data: 'ACTIVE' },
      };
      dispatch(actions.requestUpdateObjectCore('Event', ocId, complete));
    },
  };
}
