import { type ReactNode, type Ref, useDeferredValue, useImperativeHandle, useRef, useState } from 'react';
import { type LayoutChangeEvent, View } from 'react-native';
import { useLocalize } from '@/common/components/connected';
import { SecondaryButton } from '@/common/components/buttons/SecondaryButton';
import { GestureRoot } from '@/platform/gestures/GestureRoot';
import { afterNextPaint } from '@/src/core/afterNextPaint';
import { calendarStyles } from './Calendar.styles';
import { type Day, monthAfter } from './data/eventDays';
import { MonthGrid, type MonthGridRef } from './month/MonthGrid';
import { WeekDaysHeader } from './month/WeekDaysHeader';
import { CalendarSheet, type CalendarSheetRef } from './sheets/CalendarSheet';
import { DayEvents } from './sheets/DayEvents';
import { UpcomingEvents } from './sheets/UpcomingEvents';
import { useToday } from './useToday';

/** What an open sheet leaves of the grid: the row of the chosen day. */
const LEFT_OPEN = 100;

export type CalendarRef = { select: (day: Day) => void };
type Props = {
  ref?: Ref<CalendarRef>;
  /** Months have come on screen: their events are wanted, unless they are held. */
  onShowMonths: (firstMonth: Day, lastMonth: Day) => void;
  /** Begins with what is coming up. */
  withUpcoming?: boolean;
  /** Lies over grid and sheets; gets the chosen day. */
  renderButton?: (selectedDay: Day | undefined) => ReactNode;
};

/** A grid of months without end, and over it what is on the chosen day. */
export function Calendar({ ref, onShowMonths, withUpcoming = true, renderButton }: Props) {
  const t = useLocalize();
  const today = useToday();
  /** The first and the last month on screen while the grid is at rest. */
  const [[firstMonth, lastMonth], setMonths] = useState([today, today]);
  const isFarAway = today < firstMonth || today >= monthAfter(lastMonth);
  const [selectedDay, setSelectedDay] = useState<Day>();
  // The day answers at once; its events may come a moment later.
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
      grid.current?.bringToTop(day);
      daySheet.current?.open();
      upcomingSheet.current?.close();
    });
  }
  /** Nobody has turned to a day or another month: this one shows whole, now that there is room for it. */
  function uncover() {
    setIsUpcomingShown(false);
    if (selectedDay === undefined && !isFarAway) grid.current?.goBack();
  }
  function rest(first: Day, last: Day) {
    setMonths([first, last]);
    onShowMonths(first, last);
  }
  useImperativeHandle(ref, () => ({ select }));
  /** A screen that another one covers has no height in the browser. Its sheets stay as they are, but the grid stops on its way to the chosen day. */
  function measure({ nativeEvent: { layout } }: LayoutChangeEvent) {
    const wasCovered = isCovered.current;
    isCovered.current = layout.height <= LEFT_OPEN;
    if (isCovered.current) return;
    setSheetHeight(layout.height - LEFT_OPEN);
    if (wasCovered && isDayOpen.current && selectedDay !== undefined) grid.current?.bringToTop(selectedDay, false);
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
          onRest={rest}
        />
        {isFarAway && (
          <SecondaryButton
            level="secondary"
            label={t('today')}
            onPress={() => grid.current?.goBack()}
            style={calendarStyles.style.today}
          />
        )}
        {sheetHeight > 0 && (
          <>
            <CalendarSheet ref={daySheet} height={sheetHeight} onClose={() => (isDayOpen.current = false)}>
              {listedDay !== undefined && <DayEvents day={listedDay} today={today} />}
            </CalendarSheet>
            {isUpcomingShown && (
              <CalendarSheet ref={upcomingSheet} height={sheetHeight} isOpenAtFirst onClose={uncover}>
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
