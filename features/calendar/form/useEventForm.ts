import { useState } from 'react';
import { useCurrentDraft } from '@/common/components/hooks/useCurrentDraft';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import { askUser } from '@/platform/system/alert';
import type { Translate } from '@/src/core/translate';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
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
export function useEventForm(event: CalendarEvent, defaultDay: Day, onSaved: (dates: Dates, isNew: boolean) => void) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { ocId, status, title = '', data } = event;
  const isDraft = status === 'DRAFT';
  // Whether the event was a draft when the form opened. Stays true after publishing, until the form closes.
  const [isNew] = useState(isDraft);

  const stored = {
    // A draft is stored with a placeholder title. Show an empty input instead.
    title: isDraft ? '' : title,
    eventDescription: data.eventDescription ?? '',
    date: [event.eventDateStart, event.eventDateEnd].join(),
  };
  const kept: EventFields = useSelect(eventForm.written, ocId) ?? {};
  const written: EventFields = {
    title: useCurrentDraft(kept.title, stored.title),
    eventDescription: useCurrentDraft(kept.eventDescription, stored.eventDescription),
    date: useCurrentDraft(kept.date, stored.date),
  };
  const fields = {
    title: written.title?.data ?? stored.title,
    description: written.eventDescription?.data ?? stored.eventDescription,
    dates: readDates(
      written.date ? { eventDateStart: written.date.data.dateStart, eventDateEnd: written.date.data.dateEnd } : event,
      defaultDay,
    ),
  };
  const change = (changed: EventFields) => dispatch(eventForm.write(ocId, { ...written, ...changed }));
  /** A text that is typed back to the stored one counts as unchanged: saving it would replace its translations. */
  const changeText = (name: 'title' | 'eventDescription', text: string) =>
    change({ [name]: text === stored[name] ? undefined : { data: text, from: stored[name] } });
  const { isRunning: isSaving, error } = useOwnRequest(saveRequest(ocId), () => onSaved(fields.dates, isNew));

  return {
    fields,
    isNew,
    isSaving,
    error,
    isChanged: Object.values(written).some(Boolean),
    setTitle: (text: string) => changeText('title', text),
    setDescription: (text: string) => changeText('eventDescription', text),
    setDates: (dates: Dates) => change({ date: { data: writeDates(dates), from: stored.date } }),
    discard: () => dispatch(eventForm.write(ocId)),
    /** Saves only what the user has changed. The rest may have changed on another device, or exist in more languages. */
    async save() {
      const changed: EventFields = { ...written, status: { data: 'ACTIVE' } };
      if (isDraft) {
        changed.date = { data: writeDates(fields.dates) };
        if (!fields.title.trim()) {
          const defaultTitle = title || t('new_event_default_title');
          if (!(await confirmUntitled(t, defaultTitle))) return;
          changed.title = { data: defaultTitle };
        }
      }
      dispatch(actions.requestUpdateObjectCore('Event', ocId, changed));
    },
  };
}
