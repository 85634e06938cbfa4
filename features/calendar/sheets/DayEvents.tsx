import { useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, Text } from 'react-native';
import { ListPlaceholder } from '@/common/components/lists/PagedList';
import { compareObjects } from '@/src/core/objects';
import * as app from '@/src/state/app';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { type Day, monthOf } from '../data/eventDays';
import { selectors as days } from '../data/dayIndex';
import { dayTitle } from '../data/eventTexts';
import { actions, selectors } from '../data/objectCore';
import { mergeRequest } from '../data/ObjectListSagas';
import { EventItem } from '../cards/EventItem';
import { CALENDAR_FILTER, paramsOfMonth } from '../useMonths';
import { calendarSheetStyles } from './CalendarSheet.styles';

/** Lists one day's events, sorted by the priority of their event type. */
export function DayEvents({ day, today }: { day: Day; today: Day }) {
  const t = useLocalize();
  const eventIds = useSelect(days.eventIdsByOrder, day);
  const list = useRef<ScrollViewInstance>(null);
  const shown = eventIds.join();
  useEffect(() => list.current?.scrollTo({ y: 0, animated: true }), [shown]);
  const sheet = calendarSheetStyles.style;
  return (
    <>
      <Text role="heading" aria-level={2} aria-live="polite" style={sheet.title}>
        {dayTitle(day, today, t)}
      </Text>
      <ScrollView ref={list} style={sheet.list} contentContainerStyle={sheet.cards}>
        {eventIds.map((eventId) => (
          <EventItem key={eventId} eventId={eventId} />
        ))}
        {eventIds.length === 0 && <EmptyDay day={day} />}
      </ScrollView>
    </>
  );
}

/** Says that a day has no events, once its month has loaded. */
function EmptyDay({ day }: { day: Day }) {
  const dispatch = useAppDispatch();
  const params = paramsOfMonth(monthOf(day));
  const state = useSelect(app.selectors.listState, mergeRequest(CALENDAR_FILTER, params), true);
  const filter = useSelect(selectors.filter, CALENDAR_FILTER);
  const isFiltered = filter !== undefined && !compareObjects(filter.params, filter.initialParams);
  return (
    <ListPlaceholder
      state={state}
      onLoadMore={() => dispatch(actions.mergeMore(CALENDAR_FILTER, params))}
      empty={{ icon: 'planning', text: isFiltered ? 'no_event_filtered' : 'no_event' }}
    />
  );
}
