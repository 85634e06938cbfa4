import { NavigationRouteContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { Provider } from 'react-redux';
import { actions, type FilterParams, type Level, selectors } from '@/features/content/data/objectCore2';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { TemplateProvider } from '../templates';
import { buildTheme } from '../theme/theme';
import { ObjectCoreFilter2 } from './ObjectCoreFilter2';

jest.useFakeTimers();

const LEVEL: Level = ['BattleInstance', 'played'];
const INITIAL = { sort: 'date' };

async function show(params: FilterParams) {
  buildTheme();
  const { store, payloadsOf } = createRecordingStore();
  store.dispatch(actions.createFilterSuccess(LEVEL, 'list', params, INITIAL));
  const onFilterChange = jest.fn();
  const navigation = { setParams: jest.fn() };
  const bar = (parentId: string) => (
    <Provider store={store}>
      <TemplateProvider value={{}}>
        <NavigationRouteContext value={{ key: 'route', name: 'route', params: { parentId } }}>
          <ObjectCoreFilter2
            notion="BattleInstance"
            filterName="list"
            onFilterChange={onFilterChange}
            navigation={navigation as never}
          />
        </NavigationRouteContext>
      </TemplateProvider>
    </Provider>
  );
  const { rerender } = await render(bar('1'));
  const applied = () => selectors.filter(store.getState(), 'list')?.params;
  return {
    store,
    payloadsOf,
    onFilterChange,
    navigation,
    applied,
    setParent: (parentId: string) => rerender(bar(parentId)),
  };
}
const press = (name: string) => fireEvent.press(screen.getByRole('button', { name }));

test('"reset all" in the filter modal changes the list only after the user presses the apply button', async () => {
  const chosen = { ...INITIAL, ownerIds: ['7'] };
  const { applied, onFilterChange, payloadsOf } = await show(chosen);
  await press('directory_filter');
  await press('reset_all');
  await press('go_back');
  expect([applied(), onFilterChange.mock.calls, payloadsOf(actions.resetCacheFilter)]).toEqual([chosen, [], []]);

  await press('directory_filter');
  await press('reset_all');
  await press('filter_see_results');
  expect([applied(), onFilterChange.mock.calls, payloadsOf(actions.resetCacheFilter)]).toEqual([
    INITIAL,
    [['list']],
    [{ filterName: 'list' }],
  ]);
});

test("the search field is cleared when another component resets the list's filter in the store", async () => {
  const { store } = await show({ ...INITIAL, search: 'lips' });
  expect(screen.getByDisplayValue('lips')).toBeTruthy();
  await act(async () => void store.dispatch(actions.createFilterSuccess(LEVEL, 'list', INITIAL, INITIAL)));
  expect(screen.queryByDisplayValue('lips')).toBeNull();
});

test('the filter bar clears its search text when the route param `parentId` changes', async () => {
  const { applied, navigation, setParent } = await show({ ...INITIAL, search: 'lips' });
  await setParent('1');
  expect(applied()?.search).toBe('lips');
  await setParent('2');
  expect([applied()?.search, navigation.setParams.mock.calls]).toEqual(['', [[{ refresh: false }]]]);
});

test('an unknown filter template logs a warning with its key', async () => {
  const warn = jest.spyOn(console, 'warn').mockImplementation(() => {});
  const { store } = await show(INITIAL);
  await act(
    async () => void store.dispatch(actions.loadMockSuccess('BattleInstance', 'filter', [{ template: 'Weather' }])),
  );
  await press('directory_filter');
  expect(warn).toHaveBeenCalledWith('Menu not found for Template: objectCoreFilter -- Weather');
});
