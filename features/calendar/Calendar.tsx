import { type ReactNode, type Ref, useDeferredValue, useImperativeHandle, useRef, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { useClock } from '@/common/components/hooks/useClock';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { afterNextPaint } from '@/src/core/afterNextPaint';
import { now } from '@/src/core/dates';
import { useLocalize } from '@/src/state/storeHooks';
import { calendarStyles } from './Calendar.styles';
import { type Day, dayOf, monthAfter } from './data/eventDays';
import { MonthGrid, type MonthGridRef } from './month/MonthGrid';
import { WeekDaysHeader } from './month/WeekDaysHeader';
import { CalendarSheet, type CalendarSheetRef } from './sheets/CalendarSheet';
import { DayEvents } from './sheets/DayEvents';
import { UpcomingEvents } from './sheets/UpcomingEvents';

/** Height of the grid that stays visible above an open bottom sheet: enough for the selected day's row. */
const VISIBLE_GRID_HEIGHT = 100;

export type CalendarRef = { select: (day: Day) => void };
type Props = {
  ref?: Ref<CalendarRef>;
  /** Called with the visible months when scrolling stops, so that the parent can load their events. */
  onShowMonths: (firstMonth: Day, lastMonth: Day) => void;
  /** Whether the "upcoming events" bottom sheet is open initially. */
  withUpcoming?: boolean;
  /** Renders a floating button above the grid and the bottom sheets. */
  renderButton?: (selectedDay: Day | undefined) => ReactNode;
};

/** A scrollable grid of months, with a bottom sheet that lists the selected day's events. */
export function Calendar({ ref, onShowMonths, withUpcoming = true, renderButton }: Props) {
  const t = useLocalize();
  const today = useClock(() => dayOf(now()));
  /** The first and last visible month, updated when scrolling stops. */
  const [[firstMonth, lastMonth], setMonths] = useState([today, today]);
  const isFarAway = today < firstMonth || today >= monthAfter(lastMonth);
  const [selectedDay, setSelectedDay] = useState<Day>();
  // The day whose events the sheet lists. Deferred, so that a pressed day is highlighted before its list renders.
  const listedDay = useDeferredValue(selectedDay);
  const [sheetHeight, setSheetHeight] = useState(0);
  const [isUpcomingShown, setIsUpcomingShown] = useState(withUpcoming);
  const grid = useRef<MonthGridRef>(null);
  const daySheet = useRef<CalendarSheetRef>(null);
  const upcomingSheet = useRef<CalendarSheetRef>(null);
  const isDayOpen = useRef(false);
  const isCovered = useRef(false);

  function select(day: Day) {
    setSelectedDay(day);
    isDayOpen.current = true;
    afterNextPaint(() => {
      grid.current?.scrollToDay(day);
      daySheet.current?.open();
      upcomingSheet.current?.close();
    });
  }
  /** When the "upcoming events" sheet closes, shows the current month, unless the user has moved elsewhere. */
  function handleUpcomingClose() {
    setIsUpcomingShown(false);
    if (selectedDay === undefined && !isFarAway) grid.current?.scrollToToday();
  }
  function handleScrollEnd(first: Day, last: Day) {
    setMonths([first, last]);
    onShowMonths(first, last);
  }
  useImperativeHandle(ref, () => ({ select }));
  /** Sets the height of the bottom sheets when the calendar's own height changes. */
  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const wasCovered = isCovered.current;
    // On web, the calendar's own height is 0 while another screen covers it.
    isCovered.current = layout.height <= VISIBLE_GRID_HEIGHT;
    if (isCovered.current) return;
    setSheetHeight(layout.height - VISIBLE_GRID_HEIGHT);
    // When the user returns to the calendar with a day open, scroll to that day again.
    if (wasCovered && isDayOpen.current && selectedDay !== undefined) grid.current?.scrollToDay(selectedDay, false);
  }

  return (
    <GestureRoot>
      <WeekDaysHeader />
      <View style={calendarStyles.style.area} onLayout={measure}>
        <MonthGrid
          ref={grid}
          today={today}
          isCovered={withUpcoming}
          selectedDay={selectedDay}
          onPressDay={select}
          onScrollEnd={handleScrollEnd}
        />
        {isFarAway && (
          <SecondaryButton
            level="secondary"
            label={t('today')}
            onPress={() => grid.current?.scrollToToday()}
            style={calendarStyles.style.today}
          />
        )}
        {sheetHeight > 0 && (
          <>
            <CalendarSheet ref={daySheet} height={sheetHeight} onClose={() => (isDayOpen.current = false)}>
              {listedDay !== undefined && <DayEvents day={listedDay} today={today} />}
            </CalendarSheet>
            {isUpcomingShown && (
              <CalendarSheet ref={upcomingSheet} height={sheetHeight} isOpenAtFirst onClose={handleUpcomingClose}>
                <UpcomingEvents today={today} onClose={() => upcomingSheet.current?.close()} />
              </CalendarSheet>
            )}
          </>
        )}
        {renderButton?.(selectedDay)}
      </View>
    </GestureRoot>
  );
}
