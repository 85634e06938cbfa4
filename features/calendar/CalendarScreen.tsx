import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { View } from 'react-native';
import { AddButton } from '@/common/components/buttons/AddButton';
import { Header } from '@/common/components/headers/Header';
import { Page } from '@/common/components/page/Page';
import { useIsScreenFocused } from '@/common/components/hooks/useIsScreenFocused';
import { useSettled } from '@/common/components/hooks/useSettled';
import { useOwnRequest } from '@/common/components/hooks/useOwnRequest';
import * as grants from '@/features/people/data/grants';
import type { ScreenProps } from '@/src/services/navigation/featureNavigation';
import { useRouter } from '@/src/services/navigation/useRouter';
import { useAppDispatch, useLocalize, useSelect } from '@/src/state/storeHooks';
import { Calendar, type CalendarRef } from './Calendar';
import { calendarStyles } from './Calendar.styles';
import type { Day } from './data/eventDays';
import { actions, selectors } from './data/objectCore';
import { NEW_EVENT_REQUEST } from './data/ObjectCoreSagas';
import ObjectCoreFilter from './ObjectCoreFilter';
import { UPCOMING_EVENTS_FILTER } from './sheets/UpcomingEvents';
import { CALENDAR_FILTER, useMonths } from './useMonths';
import { useTimeZone } from './useTimeZone';
import { type FilterBinding, withObjectCoreFilter } from './withObjectCoreFilter';

/** `day` is the day to select when the screen opens. */
type Params = { day?: Day };
type Props = ScreenProps<Params> & FilterBinding<typeof CALENDAR_FILTER>;

/**
 * Remounts the calendar when the time zone changes, because days are computed in local time. Below another screen, this
 * waits for the user's return: in a browser, a covered grid cannot scroll to today, and would stay blank.
 */
function CalendarScreen(props: Props) {
  const zone = useTimeZone();
  const isScreenFocused = useIsScreenFocused();
  const [shownZone, setShownZone] = useState(zone);
  if (isScreenFocused && shownZone !== zone) setShownZone(zone);
  return <CalendarContent key={shownZone} {...props} />;
}

export default withObjectCoreFilter('Event', CALENDAR_FILTER)(CalendarScreen);

/** The company's events, month by month. */
function CalendarContent({ route, createCalendarEventFilter, mergeMoreCalendarEvent }: Props) {
  const t = useLocalize();
  const { navigate } = useRouter();
  const { showMonths, reload } = useMonths(createCalendarEventFilter, mergeMoreCalendarEvent);
  const canCreate = useSelect(grants.selectors.hasGrant, 'eventCreate');
  const wasSeen = useSelect(selectors.filter, UPCOMING_EVENTS_FILTER) !== undefined;
  const [withUpcoming] = useState(!wasSeen);
  const calendar = useRef<CalendarRef>(null);
  const { day } = route.params ?? {};
  useParamsAfterTransition(route.params, ({ day: wanted }) => wanted !== undefined && calendar.current?.select(wanted));
  return (
    <Page
      right={
        <View style={calendarStyles.style.buttons}>
          <Header.IconButton
            icon="search"
            label={t('search')}
            onPress={() => navigate('searchEvent', { searchOpen: true })}
          />
          <View>
            <ObjectCoreFilter
              notion="Event"
              filterName={CALENDAR_FILTER}
              displayTextField={false}
              onFilterChange={reload}
            />
          </View>
        </View>
      }
    >
      <Calendar
        ref={calendar}
        onShowMonths={showMonths}
        withUpcoming={withUpcoming && day === undefined}
        renderButton={(selectedDay) => canCreate && <AddEvent day={selectedDay} />}
      />
    </Page>
  );
}

/** Calls `show` with new route params once the screen transition has ended, so that `show` can open a bottom sheet. */
function useParamsAfterTransition(params: Params | undefined, show: (params: Params) => void) {
  const isSettled = useSettled();
  const shown = useRef<Params>(undefined);
  const showNow = useEffectEvent(show);
  useEffect(() => {
    if (!isSettled || !params || shown.current === params) return;
    shown.current = params;
    showNow(params);
  }, [isSettled, params]);
}

/** The button that creates an event, on the selected day if there is one. */
function AddEvent({ day }: { day: Day | undefined }) {
  const t = useLocalize();
  const dispatch = useAppDispatch();
  const { isRunning } = useOwnRequest(NEW_EVENT_REQUEST);
  const start = () =>
    dispatch(
      actions.requestStartObjectCorePages('Event', 'create', CALENDAR_FILTER, {
        date: day ?? null,
        defaultTitle: t('new_event_default_title'),
      }),
    );
  return <AddButton accessibilityLabel={t('new_event_default_title')} isRunning={isRunning} onPress={start} />;
}
