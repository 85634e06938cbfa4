import type { AlertButton, AlertText } from '../system/alert.types';
import type { Device } from '../system/device.types';
import type { PictureOwner, PictureToKeep } from '../storage/keptPictures.types';
import type { Push, PushData } from '../system/push.types';
import type { NetworkState } from '../system/network.types';
import { memoryStorage } from './memoryStorage';
import { createTestMedia } from './media';

/** A source of events that a test can set off. */
function signal<T>() {
  const listeners = new Set<(event: T) => void>();
  return {
    send: (event: T) => [...listeners].forEach((listener) => listener(event)),
    listen: (listener: (event: T) => void) => {
      listeners.add(listener);
      return () => void listeners.delete(listener);
    },
    clear: () => listeners.clear(),
  };
}

type Asked = AlertText & { labels: readonly string[]; press(label: string): void };

/**
 * A phone for tests. What it keeps outlives a restart of the app, and the test plays everything around the app:
 * the network, the home button, links and the answers to alerts.
 */
export function createTestDevice() {
  const stores = new Map<string, Map<string, string>>();
  const openStorage = (name: string) => {
    if (!stores.has(name)) stores.set(name, new Map());
    return memoryStorage(stores.get(name)!);
  };
  const [appStates, networkStates, links] = [
    signal<'active' | 'inactive' | 'background'>(),
    signal<NetworkState>(),
    signal<string>(),
  ];
  const pushes = signal<PushData>();
  const push: Push = {
    start: () => {},
    isSubscribed: async () => phone.arePushesAllowed,
    askPermission: async () => phone.arePushesAllowed,
    setUser: (userId) => void (phone.pushUser = userId),
    addTags: (tags) => void Object.assign(phone.pushTags, tags),
    onOpened: (listener) => {
      const stop = pushes.listen(listener);
      // The push that has started the app is told to whoever listens first.
      if (phone.openingPush) pushes.send(phone.openingPush);
      phone.openingPush = undefined;
      return stop;
    },
  };
  const info: Device = {
    platform: 'android',
    version: '1.0.0',
    build: '1',
    brand: 'Test',
    model: 'Phone',
    systemVersion: '1',
    locale: () => phone.locale,
    country: () => phone.locale.split('-')[1] ?? null,
  };

  const { media, modules: mediaModules } = createTestMedia();
  const phone = {
    media,
    info,
    locale: 'en-GB',
    isConnected: true,
    openingLink: null as string | null,
    /** The push that the user has tapped to open the app. */
    openingPush: undefined as PushData | undefined,
    arePushesAllowed: true,
    /** Whose pushes arrive, and what the service knows of them. */
    pushUser: undefined as string | undefined,
    pushTags: {} as Record<string, string | boolean>,
    openPush: pushes.send,
    isSplashShown: true,
    restarts: 0,
    /** Addresses that the app gave to other programs. */
    opened: [] as string[],
    /** Those that can be seen without a network. */
    keptPictures: { lessons: [], insights: [] } as Record<PictureOwner, string[]>,
    /** Where another firm's sign-in page leads to; nothing when the user closes it. */
    leaveSignInPage: async (_page: string): Promise<string | undefined> => undefined,
    /** Alerts that wait for an answer, oldest first. */
    alerts: [] as Asked[],
    moveTo: appStates.send,
    follow: links.send,
    connect(isConnected: boolean) {
      phone.isConnected = isConnected;
      networkStates.send({ isConnected, details: {} });
    },
    /** The app is killed: nothing listens any more. */
    kill() {
      for (const source of [appStates, networkStates, links, pushes]) source.clear();
      Object.assign(phone, { openingLink: null, isSplashShown: true, alerts: [] });
    },
    stores,
    /** What lies on the phone, by address. */
    files: media.files,
    modules: {
      ...mediaModules,
      '@/platform/storage/storage': { openStorage },
      '@/platform/storage/secrets': { secrets: openStorage('secrets') },
      '@/platform/system/appState': { onAppState: appStates.listen },
      '@/platform/system/network': {
        onNetwork: networkStates.listen,
        readNetwork: async (): Promise<NetworkState> => ({ isConnected: phone.isConnected, details: {} }),
      },
      '@/platform/system/device': { device: info },
      '@/platform/system/links': {
        onLink: links.listen,
        openingLink: async () => phone.openingLink,
        openAddress: async (address: string) => void phone.opened.push(address),
      },
      '@/platform/system/browser': { openSignInPage: (page: string) => phone.leaveSignInPage(page) },
      '@/platform/system/push': { push },
      '@/platform/system/splash': { splash: { keep: () => {}, hide: () => void (phone.isSplashShown = false) } },
      '@/platform/system/restart': { restartApp: async () => void (phone.restarts += 1) },
      '@/platform/system/orientation': { lockPortrait: () => {}, allowAllOrientations: () => {} },
      '@/platform/storage/keptPictures': {
        keptPictures: {
          keep: async (owner: PictureOwner, pictures: readonly PictureToKeep[]) =>
            void (phone.keptPictures[owner] = pictures.map(({ address }) => address)),
          find: async (address: string) =>
            Object.values(phone.keptPictures)
              .flat()
              .find((kept) => kept === address),
        },
      },
      '@/platform/system/idle': { idle: async () => {} },
      '@/platform/files/openedFiles': { clearOpenedFiles: () => {} },
      '@/platform/system/integrity': { isCompromised: async () => false },
      '@/platform/system/alert': {
        askUser: ({ title, message }: AlertText, buttons: readonly AlertButton[]) =>
          new Promise<string>((answer) => {
            const asked: Asked = {
              title,
              message,
              labels: buttons.map(({ label }) => label),
              press: (label) => {
                phone.alerts.splice(phone.alerts.indexOf(asked), 1);
                answer(buttons.find((button) => button.label === label)!.answer);
              },
            };
            phone.alerts.push(asked);
          }),
      },
    },
  };
  return phone;
}

export type TestDevice = ReturnType<typeof createTestDevice>;

/** The phone of tests that do not start the whole app. */
export const testDevice = createTestDevice();
