import type { BottomTabBarProps } from '@react-navigation/bottom-tabs';
import { fireEvent, render, screen } from '@testing-library/react-native';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { NavigationService } from '@/src/core/NavigationService';
import { actions } from '@/src/state/navigation';
import { MainFooter } from './MainFooter';
import { unreadText } from './NotificationBubble';

const insets = { top: 0, right: 0, bottom: 0, left: 0 };
const on = (tab: string, route?: string) =>
  ({
    index: 0,
    routes: [{ key: tab, name: tab, state: route && { index: 0, routes: [{ name: route }] } }],
  }) as unknown as BottomTabBarProps['state'];

async function show(state: BottomTabBarProps['state']) {
  const { payloadsOf, wrapper } = createRecordingStore();
  await render(<MainFooter state={state} insets={insets} />, { wrapper });
  return () => payloadsOf(actions.navigate).map(({ params }) => params?.previousPage);
}

beforeAll(() =>
  NavigationService.setPaths(
    new Map(
      Object.entries({ flowStack: 'home', home: undefined, chatStack: 'chat', library: undefined }).map(
        ([name, first]) => [name, [{ name, isAbove: true, first }]],
      ),
    ),
  ),
);

test('each tab press reports which tab was pressed before it, and how often that earlier press had been repeated', async () => {
  const presses = await show(on('flowStack'));
  for (const entry of ['home', 'home', 'chat', 'home', 'home'])
    await fireEvent.press(screen.getByText(`footer_${entry}`));
  expect(presses()).toEqual([
    { page: 'home', count: 1 },
    { page: 'home', count: 2 },
    { page: 'home', count: 2 },
    { page: 'chat', count: 0 },
    { page: 'home', count: 1 },
  ]);
});

test.each([
  [on('flowStack'), 'footer_home'],
  [on('flowStack', 'libraryStack'), 'footer_library'],
  [on('chatStack'), 'footer_chat'],
  [on('flowStack', 'calendarStack'), undefined],
])('the tab bar highlights the tab that the focused route belongs to', async (state, label) => {
  await show(state);
  const selected = screen.queryAllByRole('tab', { selected: true });
  expect(selected).toHaveLength(label ? 1 : 0);
  if (label) expect(selected[0]).toHaveTextContent(new RegExp(`${label}$`));
});

test('the tab bar hides tabs without a registered route, and is hidden itself on the archived conversations screen', async () => {
  await show(on('flowStack'));
  expect(screen.queryByText('footer_learn')).toBeNull();
  await screen.unmount();
  await show(on('chatStack', 'archivedConversations'));
  expect(screen.queryByRole('tablist')).toBeNull();
});

test.each([
  [0, undefined, ''],
  [98, undefined, '98'],
  [99, undefined, '+99'],
  [19, '20', '19'],
  [45, 20, '+20'],
  [45, 'many', '45'],
])(
  'the unread badge shows the maximum with a plus sign once the count reaches it: %i with the maximum %s is "%s"',
  (count, cap, text) => {
    expect(unreadText(count, cap)).toBe(text);
  },
);
