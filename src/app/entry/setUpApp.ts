import { buildTheme } from '@/common/components/theme/theme';
import { device } from '@/platform/system/device';
import { skipDoublePresses } from '@/platform/gestures/doublePress';
import { followDialogs } from '@/platform/keyboard/dialogFocus';
import { followKeys } from '@/platform/keyboard/keyboard';
import { lockPortrait } from '@/platform/system/orientation';
import { followRows } from '@/platform/keyboard/rowKeys';
import { boot } from '@/src/app/boot/boot';
import { persistor, run, startSaga, store } from '@/src/app/store/store';
import { AppConstants } from '@/src/core/constants';
import { environment, type EnvConfig } from '@/src/core/environment';
import { AuthService } from '@/src/services/AuthService';
import { GraphQLClientService } from '@/src/services/GraphQLClientService';
import { attachTracker } from '@/src/services/telemetry/Tracker';
import { BOT_AVATAR, DEFAULT_IMAGE, DEFAULT_PROFILE } from './pictures';

/** Settings that the constants carry under the same name; a missing one keeps its default. */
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

/**
 * Takes the chosen environment and starts the app. Once in a process, and before anything of the app is drawn.
 * `restored` ends when the state of the last run is back and the first calls are on their way;
 * `onRestored` is called before them.
 */
export function setUpApp(settings: EnvConfig, onRestored = () => {}) {
  run.hasBegun = true;
  Object.assign(environment, settings);
  const restored = persistor.restore().then(onRestored);
  lockPortrait();
  skipDoublePresses();
  followKeys();
  followRows();
  followDialogs();
  buildTheme();
  fillConstants();
  AuthService.setService(new GraphQLClientService(settings.GRAPH, settings.GRAPH_WS, store.getState));
  attachTracker(store.getState);
  return { task: startSaga(boot, restored), restored };
}
