/** Benchmark page: a list of 500 people that records which rows re-render. */
import { Profiler } from 'react';
// A special build of react-dom: the regular production build does not call `Profiler` callbacks.
import { createRoot } from 'react-dom/profiling';
import { ScrollView } from 'react-native';
import { SafeAreaProvider } from 'react-native-safe-area-context';
import { Provider } from 'react-redux';
import { legacy_createStore } from 'redux';
import { buildTheme } from '@/common/components/theme/theme';
import { UserRow } from '@/common/components/people/UserRow';
import * as users from '@/features/people/data/users';
import { rootReducer } from '@/src/app/store/reducer';

const people = Array.from({ length: 500 }, (_, index) => ({
  userId: String(index),
  shortBio: 'Adviser',
  profile: { firstName: `Ada ${index}`, lastName: 'Moreau' },
}));
const store = legacy_createStore(rootReducer);
store.dispatch(users.actions.addUsers(people));
buildTheme();

const rendered = new Set<string>();

Object.assign(window, {
  /** Renames one person and returns the number of rows that re-rendered. */
  async rename() {
    rendered.clear();
    store.dispatch(users.actions.addUser({ userId: '3', profile: { firstName: 'Renamed', lastName: 'Moreau' } }));
    await new Promise((done) => setTimeout(done, 500));
    return rendered.size;
  },
});

document.getElementById('splash')?.remove();
createRoot(document.getElementById('root')!).render(
  <SafeAreaProvider>
    <Provider store={store}>
      <ScrollView>
        {people.map(({ userId }) => (
          <Profiler key={userId} id={userId} onRender={(id) => void rendered.add(id)}>
            <UserRow userId={userId} />
          </Profiler>
        ))}
      </ScrollView>
    </Provider>
  </SafeAreaProvider>,
);
