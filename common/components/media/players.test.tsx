import { NavigationContext } from '@react-navigation/native';
import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ComponentProps, ReactNode } from 'react';
import * as mediaPlayer from '@/features/media/data/mediaPlayer';
import { mocks } from '@/platform/testing/mocks';
import { createRecordingStore } from '@/src/app/testing/recordingStore';
import * as app from '@/src/state/app';
import { VideoPlayer } from './VideoPlayer';

const mockSight = { isThere: true };
jest.mock('./isOnScreen', () => ({ isOnScreen: async () => mockSight.isThere }));

jest.useFakeTimers();

/** Mocks a screen's navigation object, so that a test can blur and focus the screen. */
function createScreen() {
  let isFocused = true;
  const listeners = new Set<() => void>();
  const navigation = {
    isFocused: () => isFocused,
    getParent: () => undefined,
    addListener: (_event: string, listener: () => void) => {
      listeners.add(listener);
      return () => listeners.delete(listener);
    },
  } as unknown as ComponentProps<typeof NavigationContext.Provider>['value'];
  const focus = (value: boolean) =>
    act(async () => {
      isFocused = value;
      listeners.forEach((listener) => listener());
    });
  return { navigation, focus };
}

async function show(players: ReactNode) {
  const { store, wrapper } = createRecordingStore();
  const { navigation, focus } = createScreen();
  const drawn = await render(<NavigationContext.Provider value={navigation}>{players}</NavigationContext.Provider>, {
    wrapper,
  });
  return {
    focus,
    unmount: drawn.unmount,
    send: (action: Parameters<typeof store.dispatch>[0]) => act(async () => void store.dispatch(action)),
    store,
  };
}

const film = (address: string, place = 0) => screen.getAllByTestId(address, { includeHiddenElements: true })[place]!;
const isPlaying = (address: string, place = 0) => film(address, place).props.isPaused === false;
const press = (name: string, place = 0) => fireEvent.press(screen.getAllByLabelText(name)[place]!);

/** Reveals the control bar and leaves the video playing: the first tap pauses, and the second resumes. */
async function touchTwice() {
  await press('film_pause');
  await press('film_play');
}

test('only one video plays at a time, and pauses when its screen loses focus or the app goes to the background', async () => {
  const { focus, send, store, unmount } = await show([
    <VideoPlayer key="a" url="a" />,
    <VideoPlayer key="b" url="b" />,
  ]);
  await press('film_play');
  expect([isPlaying('a'), isPlaying('b')]).toEqual([true, false]);
  await press('film_play', -1 + screen.getAllByLabelText('film_play').length);
  expect([isPlaying('a'), isPlaying('b')]).toEqual([false, true]);

  const stops = [
    () => send(mediaPlayer.actions.setPlayerId(null)),
    async () => {
      await focus(false);
      await focus(true);
    },
    async () => {
      await send(app.actions.appPause());
      await send(app.actions.appResume());
    },
  ];
  for (const stop of stops) {
    await stop();
    expect(isPlaying('b')).toBe(false);
    await press('film_play', screen.getAllByLabelText('film_play').length - 1);
    expect(isPlaying('b')).toBe(true);
  }
  await unmount();
  expect(mediaPlayer.selectors.playerId(store.getState())).toBeNull();
});

test('a video pauses about a second after it was scrolled off screen', async () => {
  await show(<VideoPlayer url="a" />);
  await press('film_play');
  const look = async (isThere: boolean) => {
    mockSight.isThere = isThere;
    await act(async () => void (await jest.advanceTimersByTimeAsync(500)));
    return isPlaying('a');
  };
  expect([await look(false), await look(true), await look(false), await look(false)]).toEqual([
    true,
    true,
    true,
    false,
  ]);
  mockSight.isThere = true;
});

test('a video keeps its position when entering and leaving full screen', async () => {
  await show(<VideoPlayer url="a" />);
  await press('film_play');
  await fireEvent(film('a'), 'load', 60);
  await fireEvent(film('a'), 'progress', 12);
  mocks.seeks.length = 0;
  await touchTwice();

  await press('film_full_screen');
  expect([isPlaying('a', 0), isPlaying('a', 1)]).toEqual([false, true]);
  await fireEvent(film('a', 1), 'load', 60);
  expect(mocks.seeks).toEqual([12]);

  await fireEvent(film('a', 1), 'progress', 30);
  await touchTwice();
  await press('film_smaller');
  expect(screen.getAllByTestId('a', { includeHiddenElements: true })).toHaveLength(1);
  expect(mocks.seeks).toEqual([12, 30]);
  expect(isPlaying('a')).toBe(true);
});

test('a video that is muted inline has sound and a sound button in full screen', async () => {
  await show(<VideoPlayer url="a" muted />);
  await press('film_play');
  await touchTwice();
  expect(screen.queryByLabelText('film_sound_off')).toBeNull();
  await press('film_full_screen');
  expect([film('a', 0).props.isMuted, film('a', 1).props.isMuted]).toEqual([true, false]);
  expect(screen.getByLabelText('film_sound_off')).toBeTruthy();
});

test('a video shows its poster image again when it ends, and an error with a retry button when playback fails', async () => {
  await show(<VideoPlayer url="a" repeat={false} coverUrl="cover.jpg" />);
  expect(screen.queryByTestId('a')).toBeNull();
  await press('film_play');
  await fireEvent(film('a'), 'end');
  expect(screen.queryByTestId('a')).toBeNull();

  await press('film_play');
  jest.spyOn(console, 'warn').mockImplementationOnce(() => {});
  await fireEvent(film('a'), 'error', 'no network');
  expect(screen.getByText('film_failed')).toBeTruthy();
  await fireEvent.press(screen.getByText('list_retry'));
  expect(isPlaying('a')).toBe(true);
});

test('a full-screen video shrinks again when the phone is turned upright or another screen opens', async () => {
  const { focus, store } = await show(<VideoPlayer url="a" fullscreenType="absolute" />);
  const isFull = () => mediaPlayer.selectors.isFullscreen(store.getState());
  await press('film_play');
  await touchTwice();
  await press('film_full_screen');
  expect(isFull()).toBe(true);
  await act(async () => mocks.setOrientation('PORTRAIT'));
  expect(isFull()).toBe(false);
  await press('film_full_screen');
  await focus(false);
  expect(isFull()).toBe(false);
});
