import { useEffect, useRef } from 'react';
import { ScrollView, type ScrollViewInstance, Text } from 'react-native';
import { useLocalize, useSelect } from '@/common/components/connected';
import { Notice } from '@/common/components/page/Notice';
import type { Day } from '../data/eventDays';
import { selectors } from '../data/dayIndex';
import { dayTitle } from '../data/eventTexts';
import { EventItem } from '../cards/EventItem';
import { calendarSheetStyles } from './CalendarSheet.styles';

/** Lists one day's events, sorted by the priority of their event type. */
export function DayEvents({ day, today }: { day: Day; today: Day }) {
  const t = useLocalize();
  const eventIds = useSelect(selectors.eventIdsByOrder, day);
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
        {eventIds.length === 0 && <Notice icon="planning" text="no_event" />}
      </ScrollView>
    </>
  );
}
