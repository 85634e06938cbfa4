import { buildTheme } from '@/common/components/theme/theme';
import { device } from '@/platform/system/device';
import { ignoreDoubleClicks } from '@/platform/gestures/doublePress';
import { setUpModalFocus } from '@/platform/keyboard/dialogFocus';
import { setUpArrowKeys } from '@/platform/keyboard/arrowKeys';
import { lockPortrait } from '@/platform/system/orientation';
import { setUpRowKeys } from '@/platform/keyboard/rowKeys';
import { boot } from '@/src/app/boot/boot';
import { persistor, run, startSaga, store } from '@/src/app/store/store';
import { AppConstants } from '@/src/core/constants';
import { environment, type EnvConfig } from '@/src/core/environment';
import { AuthService } from '@/src/services/AuthService';
import { GraphQLClientService } from '@/src/services/GraphQLClientService';
import { attachTracker } from '@/src/services/telemetry/Tracker';
import { BOT_AVATAR, DEFAULT_IMAGE, DEFAULT_PROFILE } from './placeholderImages';

/** Settings copied to `AppConstants` under the same name. A missing setting keeps its default. */
const COPIED = [
  'ARTICLE_EDITOR_URL',
  'BATTLE_URL',
  'DEFAULT_BACKGROUND',
  'HASH_SECRET',
  'IMAGE_CDN',
  'IMAGE_EDITOR_URL',
  'IMAGE_OPTI_URL',
  'IMAGE_OPTI_USE_FOR',
  'KESTOVA',
  'NO_COMMENTS_PICTURE',
  'STATIC_ASSETS',
] as const satisfies readonly (keyof EnvConfig)[];

function fillConstants() {
  const copied = Object.fromEntries(
    COPIED.flatMap((name) => (environment[name] === undefined ? [] : [[name, environment[name]]])),
  );
  Object.assign(AppConstants, copied, {
    DEFAULT_IMAGE,
    DEFAULT_PROFILE,
    BOT_AVATAR,
    APP_VERSION: device.version,
    localeCountry: device.country(),
  });
}

/** Call this once, before `App` renders. `onRestored` runs when the persisted state has been rehydrated. */
export function setUpApp(settings: EnvConfig, onRestored = () => {}) {
  run.hasBegun = true;
  Object.assign(environment, settings);
  const restored = persistor.restore().then(onRestored);
  lockPortrait();
  ignoreDoubleClicks();
  setUpArrowKeys();
  setUpRowKeys();
  setUpModalFocus();
  buildTheme();
  fillConstants();
  AuthService.setService(new GraphQLClientService(settings.GRAPH, settings.GRAPH_WS, store.getState));
  attachTracker(store.getState);
  return { task: startSaga(boot, restored), restored };
}
