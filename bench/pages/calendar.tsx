/** Benchmark page: the calendar. `?events=` is "none", "world" (the demo events) or "many" (3,000 more than these). */
import { registerRootComponent } from 'expo';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore, type UnknownAction } from 'redux';
import { loadFonts } from '@/common/components/theme/fonts';
import { buildTheme } from '@/common/components/theme/theme';
import { Calendar } from '@/features/calendar/Calendar';
import { actions, initialState, type ObjectCoreState, reducer } from '@/features/calendar/data/objectCore';
import type { CalendarEvent } from '@/features/calendar/data/calendarEvent';
import { dictionary } from '@/gallery/texts';
import { splash } from '@/platform/system/splash';
import { rootReducer } from '@/src/app/store/reducer';
import * as i18nState from '@/src/state/i18nState';
import { manyEvents, worldEvents } from './calendarEvents';

const language = new URLSearchParams(window.location.search).get('lang') === 'fr' ? 'fr' : 'en';
const EVENTS: Record<string, () => CalendarEvent[]> = {
  none: () => [],
  world: () => worldEvents(language),
  many: () => [...worldEvents(language), ...manyEvents(3000)],
};

const startOf = (event: CalendarEvent) => Date.parse(event.eventDateStart ?? '');
function stateWith(events: CalendarEvent[]): ObjectCoreState {
  const ids = events.toSorted((one, other) => startOf(one) - startOf(other)).map(({ ocId }) => ocId);
  const listed = reducer(initialState, actions.createFilterSuccess('Event', 'calendarEvent', {}, {}, 10, ids));
  return { ...listed, fullById: Object.fromEntries(events.map((event) => [event.ocId, event])) };
}

const wanted = new URLSearchParams(window.location.search).get('events') ?? 'world';
let objectCore = stateWith(EVENTS[wanted]!());
const store = legacy_createStore((state: ReturnType<typeof rootReducer> | undefined, action: UnknownAction) => ({
  ...rootReducer(state, action),
  objectCore,
}));
store.dispatch(i18nState.actions.keepDictionary(language, dictionary(language)));
store.dispatch(i18nState.actions.useLanguage(language));

const shown: [first: number, last: number][] = [];
Object.assign(window, {
  calendar: {
    shown,
    /** Replaces the events in the store, as a back end response would. */
    show(name: string) {
      objectCore = stateWith(EVENTS[name]!());
      store.dispatch({ type: 'events have arrived' });
    },
  },
});

buildTheme();
void loadFonts().then(() => {
  splash.hide();
  registerRootComponent(() => (
    <SafeAreaProvider>
      <Provider store={store}>
        <Calendar onShowMonths={(first, last) => shown.push([first, last])} />
      </Provider>
    </SafeAreaProvider>
  ));
});
