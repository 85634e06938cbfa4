import { useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { ListPlaceholder } from '@/common/components/lists/PagedList';
import { useAutoRetry } from '@/common/components/hooks/useAutoRetry';
import { objectCoreRequest } from '@/features/content/data/objectCore2';
import * as app from '@/src/state/app';
import { useLocalize, useSelect } from '@/src/state/storeHooks';
import { EventItem } from '../cards/EventItem';
import type { CalendarEvent } from '../data/calendarEvent';
import { selectors } from '../data/dayIndex';
import { type Day, periodStart, timeOf } from '../data/eventDays';
import { dayTitle } from '../data/eventTexts';
import { type FilterBinding, withObjectCoreFilter } from '../withObjectCoreFilter';
import { calendarSheetStyles } from './CalendarSheet.styles';

export const UPCOMING_EVENTS_FILTER = 'eventsPreview';

const firstDayOf = (event: CalendarEvent | undefined) => (event && timeOf(event)?.firstDay) ?? 0;

type Props = FilterBinding<typeof UPCOMING_EVENTS_FILTER> & { today: Day; onClose: () => void };

/** Lists the next ten events, grouped by day. Calls `onClose` if there are none. */
export const UpcomingEvents = withObjectCoreFilter('Event', UPCOMING_EVENTS_FILTER)(PreviewEvents);

function PreviewEvents({ today, onClose, createEventsPreviewFilter, loadMoreEventsPreview: load }: Props) {
  const t = useLocalize();
  const events = useSelect(selectors.upcoming, today);
  const state = useSelect(app.selectors.listState, objectCoreRequest(UPCOMING_EVENTS_FILTER), true);
  // Retry a failed load even if events are listed: those may come from the month grid and be incomplete.
  useAutoRetry(state === 'failed' && events.length > 0, load);
  useEffect(() => {
    createEventsPreviewFilter({ dateStart: { after: periodStart(today) }, sort: 'eventDateStart' });
    load();
  }, [createEventsPreviewFilter, load, today]);
  const isEmpty = state === 'complete' && events.length === 0;
  useEffect(() => {
    if (isEmpty) onClose();
  }, [isEmpty, onClose]);

  const sheet = calendarSheetStyles.style;
  return (
    <ScrollView style={sheet.list} contentContainerStyle={sheet.cards}>
      {events.length === 0 && (
        <ListPlaceholder state={state} onLoadMore={load} empty={{ icon: 'planning', text: 'no_events' }} />
      )}
      {events.map((event, place) => {
        const day = firstDayOf(event);
        return (
          <View key={event.ocId} style={sheet.entry}>
            {day !== firstDayOf(events[place - 1]) && (
              <Text role="heading" aria-level={2} style={sheet.date}>
                {dayTitle(day, today, t)}
              </Text>
            )}
            <EventItem eventId={event.ocId} />
          </View>
        );
      })}
    </ScrollView>
  );
}
