import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { StyleSheet, Text } from 'react-native';
import { SafeAreaProvider, useSafeAreaInsets } from 'react-native-safe-area-context';
import type { UnknownAction } from 'redux';
import { type TemplateRegistry, template, TemplateSlot } from '@/common/components/templates';
import * as fileTransfer from '@/features/media/data/fileTransfer';
import * as grants from '@/features/people/data/grants';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { action } from '@/src/core/slice';
import { router } from '@/src/services/navigation/router';
import * as app from '@/src/state/app';
import * as network from '@/src/state/network';
import { AppContainer } from './AppContainer';

jest.mock('@/features/media/data/cameraPermission', () => ({ requestCameraPermission: async () => true }));
jest.useFakeTimers();

const metrics = { frame: { x: 0, y: 0, width: 414, height: 896 }, insets: { top: 0, left: 0, right: 0, bottom: 34 } };

async function start(children: React.ReactNode = null, templates: TemplateRegistry = {}) {
  const { store, sent } = createRecordingStore();
  await render(
    <SafeAreaProvider initialMetrics={metrics}>
      <AppContainer store={store} templates={templates}>
        {children}
      </AppContainer>
    </SafeAreaProvider>,
  );
  const send = (incoming: UnknownAction) => act(async () => void store.dispatch(incoming));
  const wait = (milliseconds: number) => act(async () => void (await jest.advanceTimersByTimeAsync(milliseconds)));
  return { send, wait, sent, popUp: () => app.selectors.popUpConfig(store.getState()) };
}

test('the offline banner replaces an older one, and gives way to that of a request that fails offline', async () => {
  const { send, wait } = await start();
  await send(app.actions.setBannerConfig({ text: 'refused' }));
  await send(network.actions.networkIsOffline());
  expect(screen.getByText('no_internet_access')).toBeTruthy();
  await send(app.actions.setBannerConfig({ text: 'not saved' }));
  expect(screen.getByText('not saved')).toBeTruthy();

  await fireEvent.press(screen.getByLabelText('close'));
  expect(screen.getByText('no_internet_access')).toBeTruthy();
  await send(app.actions.setBannerConfig({ text: network.NO_INTERNET }));
  await fireEvent.press(screen.getByLabelText('close'));
  await wait(300);
  expect(screen.queryByText('no_internet_access')).toBeNull();
});

test('an offline banner shown for a failed request disappears when the network returns', async () => {
  const { send, wait } = await start();
  await send(network.actions.networkIsOffline());
  await send(app.actions.setBannerConfig({ text: network.NO_INTERNET }));
  await send(network.actions.networkIsOnline());
  await wait(300);
  expect(screen.queryByText(network.NO_INTERNET)).toBeNull();
});

test('a pop-up that replaces another pop-up stays open for its own full timeout', async () => {
  const { send, wait, popUp } = await start();
  await send(app.actions.setNotificationPopUp({ text: 'first', timer: 1000 }));
  await wait(1000);
  await send(app.actions.setNotificationPopUp({ text: 'second', timer: 1000 }));
  await wait(1000);
  expect(screen.getByText('second')).toBeTruthy();
  await wait(1000);
  expect(popUp()).toBeUndefined();
  expect(screen.queryByText('second')).toBeNull();
});

test('a pop-up with an unknown template shows its text instead, and does not open if it has no text', async () => {
  const Body = ({ name }: { name: string }) => <Text>{`from ${name}`}</Text>;
  const { send } = await start(null, { popUp: { Known: template(async () => ({ default: Body })) } });
  const show = (template: string, text?: string) =>
    send(app.actions.setNotificationPopUp({ template, text, templateProps: { name: 'Alice' } }));
  await show('Known');
  expect(screen.getByText('from Alice')).toBeTruthy();
  await show('Unknown', 'News');
  expect(screen.getByText('News')).toBeTruthy();
  await show('Unknown');
  expect(screen.queryByTestId('pop-up')).toBeNull();
});

test('pressing a pop-up closes it, opens its link and dispatches its action', async () => {
  const open = action<string>('open the page');
  const markRead = action('mark read');
  router.addRoute('page', 'page/:id', ({ id }) => open(id!));
  const { send, sent, popUp } = await start();
  await send(app.actions.setNotificationPopUp({ text: 'new', redirect: 'page/7', action: markRead() }));

  await fireEvent.press(screen.getByText('new'));
  expect(popUp()).toBeUndefined();
  expect(sent.slice(-2)).toEqual([open('7'), markRead()]);
});

test('a card that fails to render is blank for users, and shows the error message to developers', async () => {
  const Broken = () => {
    throw new Error('no data');
  };
  jest.spyOn(console, 'error').mockImplementation(() => {});
  const registry = {
    card: {
      Broken: template(async () => ({ default: Broken })),
      Fine: template(async () => ({ default: () => <Text>fine</Text> })),
    },
  };
  const names = ['Broken', 'Fine', 'toString'];
  const { send } = await start(
    names.map((name) => <TemplateSlot key={name} category="card" name={name} />),
    registry,
  );
  expect(screen.getByText('fine')).toBeTruthy();
  expect(screen.getByText('toString in card')).toBeTruthy();
  expect(screen.queryByText('Error: no data')).toBeNull();

  await send(grants.actions.loadGrantsSuccess({ devNurv: true }));
  expect(screen.getByText('Error: no data')).toBeTruthy();
});

test.each([
  ['takes a photo', ['camera_take'], fileTransfer.actions.requestUploadCamera('file:///app/taken.jpg')],
  ['cancels', ['close'], fileTransfer.actions.closeCamera()],
])('the camera uploads a photo only if the user takes one: the user %s', async (_what, buttons, answer) => {
  const { send, sent, wait } = await start();
  await send(fileTransfer.actions.openCamera());
  await wait(100);
  await fireEvent(screen.getByTestId('CameraView'), 'ready');
  for (const button of buttons) {
    await fireEvent.press(screen.getByLabelText(button));
    await wait(100);
  }
  expect(sent.at(-1)).toEqual(answer);
});

test('after a touch, the offline banner waits before it slides in, so as not to disturb a long press', async () => {
  const Edge = () => <Text>{`free below: ${useSafeAreaInsets().bottom}`}</Text>;
  const { send, wait } = await start(<Edge />);
  const strip = () => screen.getByText(network.NO_INTERNET).parent!.parent!;
  const height = () => (StyleSheet.flatten(strip().parent!.props.style) as { height: number }).height;
  await fireEvent(screen.getByText('free below: 34').parent!, 'startShouldSetResponderCapture');
  await wait(100);
  await send(network.actions.networkIsOffline());
  await fireEvent(strip(), 'layout', { nativeEvent: { layout: { height: 74 } } });
  await wait(500);
  expect([height(), screen.queryByText('free below: 0')]).toEqual([34, expect.anything()]);
  await wait(500);
  expect(height()).toBe(74);
  await send(network.actions.networkIsOnline());
  await wait(300);
  expect(screen.queryByText(network.NO_INTERNET)).toBeNull();
  expect(screen.getByText('free below: 34')).toBeTruthy();
});
