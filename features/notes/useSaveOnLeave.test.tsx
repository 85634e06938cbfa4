import { NavigationContainer, type ParamListBase } from '@react-navigation/native';
import { createStackNavigator, type StackScreenProps } from '@react-navigation/stack';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactNode } from 'react';
import { Text } from 'react-native';
import { State } from 'react-native-gesture-handler';
import * as auth from '@/features/auth/data/auth';
import { testDevice } from '@/platform/testing/device';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import { type Navigator, NavigationService } from '@/src/core/NavigationService';
import * as app from '@/src/state/app';
import { useSaveOnLeave } from './useSaveOnLeave';

/** The props of the stack's swipe-back gestures. */
type Gesture = { enabled: boolean; onHandlerStateChange: (event: object) => void; children: ReactNode };
const mockGestures: Gesture[] = [];
jest.mock('react-native-gesture-handler', () => ({
  State: jest.requireActual<typeof import('react-native-gesture-handler')>('react-native-gesture-handler').State,
  PanGestureHandler(props: Gesture) {
    mockGestures.push(props);
    return props.children;
  },
}));

const Outer = createStackNavigator();
const Inner = createStackNavigator();
const read = jest.fn(async () => true);
const save = jest.fn();

function Editor({ navigation }: StackScreenProps<ParamListBase>) {
  useSaveOnLeave({ navigation, read, save });
  return <Text onPress={navigation.goBack}>Editor</Text>;
}
const EditorStack = () => (
  <Inner.Navigator>
    <Inner.Screen name="editor" component={Editor} />
  </Inner.Navigator>
);

async function start() {
  const { store, wrapper } = createRecordingStore();
  store.dispatch(auth.actions.loginSuccess());
  await render(
    <NavigationContainer
      ref={(navigator: Navigator | null) => NavigationService.setTopLevelNavigator(navigator)}
      initialState={{ routes: [{ name: 'notes' }, { name: 'editorStack' }] }}
    >
      <Outer.Navigator>
        <Outer.Screen name="notes">{() => <Text>Notes</Text>}</Outer.Screen>
        <Outer.Screen name="editorStack" component={EditorStack} />
      </Outer.Navigator>
    </NavigationContainer>,
    { wrapper },
  );
  return store;
}

test('reads the note on Back, although an unfinished swipe back has read it before', async () => {
  await start();
  const gesture = mockGestures.findLast(({ enabled }) => enabled)!;
  const swipeABit = async () => {
    for (const state of [State.ACTIVE, State.END])
      await act(async () => gesture.onHandlerStateChange({ nativeEvent: { state, translationX: 20, velocityX: 0 } }));
  };
  await swipeABit();
  expect(read).toHaveBeenCalledTimes(1);

  const { promise, resolve } = Promise.withResolvers<boolean>();
  read.mockReturnValue(promise);
  for (let press = 0; press < 2; press += 1) {
    await fireEvent.press(screen.getByText('Editor'));
    // A swipe while the editor waits for its page does not start a second attempt to leave.
    await swipeABit();
    expect(read).toHaveBeenCalledTimes(2);
  }
  await act(async () => resolve(true));
  expect(save).toHaveBeenCalledTimes(1);
});

test('a forced sign-out while the page does not respond leaves no question behind', async () => {
  const store = await start();
  const { promise, resolve } = Promise.withResolvers<boolean>();
  read.mockReturnValue(promise);
  await fireEvent.press(screen.getByText('Editor'));
  await act(async () => {
    store.dispatch(app.actions.logout(auth.FORCED_LOGOUT.tokenRejected));
    NavigationService.getNavigator()!.reset({ routes: [{ name: 'notes' }] });
  });
  await act(async () => resolve(false));
  expect(testDevice.alerts).toEqual([]);
});
