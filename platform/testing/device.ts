import type { AlertButton, AlertText } from '../system/alert.types';
import type { Device } from '../system/device.types';
import type { ImageOwner, ImageToCache } from '../storage/offlineImages.types';
import type { Push, PushData } from '../system/push.types';
import type { NetworkState } from '../system/network.types';
import { memoryStorage } from '../storage/memoryStorage';
import { createTestMedia } from './media';

/** A minimal event emitter that tests can trigger. */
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

/** A mock device, with which a test controls e.g. the network and deep links. Its storage survives app restarts. */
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
      // If a tap on a push notification launched the app, deliver the tap once, to the first listener.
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
    /** The push notification that the user tapped to launch the app. */
    openingPush: undefined as PushData | undefined,
    arePushesAllowed: true,
    /** The user and the tags that the app has set on the push service. */
    pushUser: undefined as string | undefined,
    pushTags: {} as Record<string, string | boolean>,
    openPush: pushes.send,
    isSplashShown: true,
    restarts: 0,
    /** The URLs that the app has opened in other apps. */
    opened: [] as string[],
    /** The URLs of the images cached for offline use. */
    offlineImages: { lessons: [], insights: [] } as Record<ImageOwner, string[]>,
    /** Mocks a third-party sign-in page: resolves to the redirect URL, or undefined if the user closes the page. */
    leaveSignInPage: async (_page: string): Promise<string | undefined> => undefined,
    /** The open alerts, oldest first. */
    alerts: [] as Asked[],
    moveTo: appStates.send,
    follow: links.send,
    connect(isConnected: boolean) {
      phone.isConnected = isConnected;
      networkStates.send({ isConnected, details: {} });
    },
    /** Simulates killing the app: removes all listeners and open alerts. */
    kill() {
      for (const source of [appStates, networkStates, links, pushes]) source.clear();
      Object.assign(phone, { openingLink: null, isSplashShown: true, alerts: [] });
    },
    stores,
    /** The contents of the device's files, by URI. */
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
        openUrl: async (url: string) => void phone.opened.push(url),
      },
      '@/platform/system/browser': { openSignInPage: (page: string) => phone.leaveSignInPage(page) },
      '@/platform/system/push': { push },
      '@/platform/system/splash': { splash: { keep: () => {}, hide: () => void (phone.isSplashShown = false) } },
      '@/platform/system/restart': { restartApp: async () => void (phone.restarts += 1) },
      '@/platform/system/orientation': { lockPortrait: () => {}, allowAllOrientations: () => {} },
      '@/platform/storage/offlineImages': {
        offlineImages: {
          keep: async (owner: ImageOwner, images: readonly ImageToCache[]) =>
            void (phone.offlineImages[owner] = images.map(({ url }) => url)),
          find: async (url: string) =>
            Object.values(phone.offlineImages)
              .flat()
              .find((kept) => kept === url),
        },
      },
      '@/platform/system/idle': { idle: async () => {} },
      '@/platform/files/cacheFolders': { clearCacheFolders: () => {} },
      '@/platform/system/integrity': { isCompromised: async () => false },
      '@/platform/system/alert': {
        cancelAlerts: () => {},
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

/** The mock device for tests that do not start the whole app. */
export const testDevice = createTestDevice();
