/** Mocks React Native's own native modules. `host` connects them to Node: see `startPhone.mjs`. */
import { later, now, queueMicrotask } from './clock.mjs';
import { autoMock } from './autoMock.mjs';
import { parentHandle } from './screen.mjs';

const { host } = globalThis;
const isIphone = host.system === 'ios';
const WINDOW = { width: 390, height: 844, scale: 3, fontScale: 1, densityDpi: 480 };
/** Android reports sizes in physical pixels, and React Native divides them by the scale. */
const PHYSICAL = { ...WINDOW, width: WINDOW.width * WINDOW.scale, height: WINDOW.height * WINDOW.scale };
const VERSION = { major: 0, minor: 88, patch: 1 };

export const callableModules = {};
globalThis.RN$registerCallableModule = (name, get) => void (callableModules[name] = get);

let roots = 0;
/** Mounts the app's root. Android does this again when the system font size changes. */
export function mountApp() {
  roots += 1;
  callableModules.AppRegistry().runApplication('main', { rootTag: roots * 10 + 1, initialProps: {}, fabric: true });
}
/** Emits a native device event. */
const emit = (event, ...details) => callableModules.RCTDeviceEventEmitter().emit(event, ...details);

/** Moves the app to the foreground ("active") or the background. */
export const moveTo = (state) => emit('appStateDidChange', { app_state: state });

/** Reports a deep link to the running app. */
export const follow = (url) => emit('url', { url });

const constants = (values) => ({ getConstants: () => values });
const openingLink = { getInitialURL: () => later(host.link ?? null) };

/** Only Android's uploads use React Native's networking module. All other requests use Expo's modules. */
const Networking = isIphone
  ? {}
  : {
      sendRequest(_method, url, id, headers, { formData = [] }) {
        host.upload(url, headers, formData, (status, text) => {
          emit('didSendNetworkData', [id, 10, 10]);
          emit('didReceiveNetworkResponse', [id, status, {}, url]);
          emit('didReceiveNetworkData', [id, text]);
          emit('didCompleteNetworkResponse', [id, status === 0 ? 'no answer' : null, false]);
        });
      },
    };

const WebSocketModule = {
  connect: (url, protocols, _options, id) =>
    host.openSocket(
      url,
      protocols ?? [],
      id,
      (event, details) => void later().then(() => emit(event, { id, ...details })),
    ),
  send: (text, id) => host.useSocket(id, (socket) => socket.send(text)),
  close: (code, reason, id) => host.useSocket(id, (socket) => socket.close(code || 1000, reason)),
};

const describeFrame = ({ methodName, lineNumber }) => `${methodName}:${lineNumber}`;
const ExceptionsManager = {
  reportException: ({ message, stack = [] }) =>
    host.fail(`${message}\n${stack.slice(0, 8).map(describeFrame).join(' < ')}`),
};

const sizeOf = (uri) => later(uri.includes('small') ? { width: 2048, height: 1536 } : { width: 5712, height: 4284 });
/** Only this method returns an array on iOS. */
const getSize = (uri) => (isIphone ? sizeOf(uri).then(({ width, height }) => [width, height]) : sizeOf(uri));

const ANIMATION_MS = 300;
/** Mocks animations. Each calls `onEnd`, because a closed screen stays mounted until its animation has ended. */
const NativeAnimatedModule = {
  startAnimatingNode: (_id, _node, _config, onEnd) => void later({ finished: true }, ANIMATION_MS).then(onEnd),
  // Without this function, React Native calls `startAnimatingNode` for each animation on Android, as it does on iOS.
  queueAndExecuteBatchedOperations: undefined,
};

const known = {
  PlatformConstants: constants({
    isTesting: false,
    reactNativeVersion: VERSION,
    Version: isIphone ? undefined : 36,
    Release: '16',
    Model: 'Phone',
    Brand: 'Test',
    Manufacturer: 'Test',
    uiMode: 'normal',
    osVersion: '26.0',
    systemName: 'iOS',
    interfaceIdiom: 'phone',
  }),
  DeviceInfo: constants({
    Dimensions: { window: WINDOW, screen: WINDOW, windowPhysicalPixels: PHYSICAL, screenPhysicalPixels: PHYSICAL },
    isEdgeToEdge: true,
  }),
  SourceCode: constants({ scriptURL: 'file:///bundle' }),
  I18nManager: constants({ isRTL: false, doLeftAndRightSwapInRTL: true, localeIdentifier: 'en_GB' }),
  StatusBarManager: {
    ...constants({ HEIGHT: 24, DEFAULT_BACKGROUND_COLOR: 0 }),
    setStyle: (style) => void (host.outputs.statusBar = style),
  },
  SettingsManager: constants({ settings: {} }),
  BlobModule: constants({ BLOB_URI_SCHEME: 'content', BLOB_URI_HOST: 'blobs' }),
  AppState: {
    ...constants({ initialAppState: 'active' }),
    getCurrentAppState: (answer) => answer({ app_state: 'active' }),
  },
  Appearance: { getColorScheme: () => 'light' },
  RNCSafeAreaContext: constants({
    initialWindowMetrics: {
      frame: { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height },
      insets: { top: 47, right: 0, bottom: 34, left: 0 },
    },
  }),
  NativeMicrotasksCxx: { queueMicrotask },
  NativePerformanceCxx: { now, timeOrigin: () => 0, getSupportedPerformanceEntryTypes: () => [] },
  NativeDOMCxx: {
    getParentNode: parentHandle,
    getBoundingClientRect: () => [0, 0, WINDOW.width, WINDOW.height],
    measureInWindow: (_node, callback) => callback(0, 0, WINDOW.width, WINDOW.height),
  },
  ImageLoader: { getSize, getSizeWithHeaders: sizeOf },
  PermissionsAndroid: {
    checkPermission: () => later(false),
    requestPermission(permission) {
      host.record('requests permission', permission);
      return later('granted');
    },
  },
  // Alerts are only logged, and no button is ever pressed. So the smoke test must not depend on an alert's buttons.
  AlertManager: { alertWithArgs: ({ title }) => host.record('alert:', title) },
  DialogManagerAndroid: {
    ...constants({ buttonClicked: 'buttonClicked', buttonPositive: -1 }),
    showAlert: ({ title }) => host.record('alert:', title),
  },
  IntentAndroid: openingLink,
  LinkingManager: openingLink,
  NativeAnimatedModule,
  NativeAnimatedTurboModule: NativeAnimatedModule,
  Networking,
  WebSocketModule,
  ExceptionsManager,
};
/** Native modules that are not mocked, because React Native works without them. */
const absent =
  /^Expo|^(UIManager|NativeReactNativeFeatureFlagsCxx|NativeIntersectionObserverCxx|NativeMutationObserverCxx|NativeViewTransitionCxx)$/;

const modules = new Map();
/** Registers mock TurboModules, replacing any of the same name. */
export const link = (more) => void Object.assign(known, more);

globalThis.__turboModuleProxy = (name) => {
  if (absent.test(name)) return null;
  if (!modules.has(name)) modules.set(name, autoMock(known[name] ?? constants({})));
  return modules.get(name);
};

Object.assign(globalThis, {
  RN$Bridgeless: true,
  nativeModuleProxy: {},
  __nativeComponentRegistry__hasComponent: () => true,
  /** Log levels: 1 info, 2 warning, 3 error. */
  nativeLoggingHook: (text, level) => host.log(text, level),
});
