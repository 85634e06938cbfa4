import { useEffect } from 'react';
import { ScrollView, Text, View } from 'react-native';
import { useLocalize, useSelect, useSend } from '@/common/components/connected';
import { ListInPlaceOfRows } from '@/common/components/PagedList';
import { useTryAgain } from '@/common/components/useTryAgain';
import { objectCoreRequest } from '@/features/content/data/objectCore2';
import * as app from '@/src/state/app';
import { EventCard } from '../cards/EventCard';
import type { CalendarEvent } from '../data/calendarEvent';
import { selectors } from '../data/dayIndex';
import { type Day, timeOf } from '../data/eventDays';
import { dayTitle } from '../data/eventTexts';
import { actions } from '../data/objectCore';
import { calendarSheetStyles } from './CalendarSheet.styles';

export const PREVIEW = 'eventsPreview';

const firstDayOf = (event: CalendarEvent | undefined) => (event && timeOf(event)?.firstDay) ?? 0;

/** The next ten events under the names of their days. Without any there is nothing to show: `onClose`. */
export function UpcomingEvents({ today, onClose }: { today: Day; onClose: () => void }) {
  const t = useLocalize();
  const send = useSend();
  const events = useSelect(selectors.upcoming, today);
  const state = useSelect(app.selectors.listState, objectCoreRequest(PREVIEW), true);
  const load = () => send(actions.loadMore(PREVIEW));
  // What the months on screen already have stands in for it meanwhile, but a filter takes that away.
  useTryAgain(state === 'failed' && events.length > 0, load);
  useEffect(() => {
    send(actions.createFilter('Event', PREVIEW, { dateStart: { after: new Date(today).toISOString() }, sort: 'eventDateStart' }));
    send(actions.loadMore(PREVIEW));
  }, [send, today]);
  const isEmpty = state === 'complete' && events.length === 0;
  useEffect(() => {
    if (isEmpty) onClose();
  }, [isEmpty, onClose]);

  const sheet = calendarSheetStyles.style;
  return (
    <ScrollView style={sheet.list} contentContainerStyle={sheet.cards}>
      {events.length === 0 && <ListInPlaceOfRows state={state} onLoadMore={load} empty={{ icon: 'planning', text: 'no_events' }} />}
      {events.map((event, place) => {
        const day = firstDayOf(event);
        return (
          <View key={event.ocId} style={sheet.entry}>
            {day !== firstDayOf(events[place - 1]) && (
              <Text role="heading" aria-level={2} style={sheet.date}>
                {dayTitle(day, today, t)}
              </Text>
            )}
            <EventCard eventId={event.ocId} />
          </View>
        );
      })}
    </ScrollView>
  );
}
