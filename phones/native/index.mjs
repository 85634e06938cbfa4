/** Entry point of the native mocks. Runs before the app's bundle, in the same `vm` context. */
import { now, step } from './clock.mjs';
import './expo.mjs';
import { follow, mountApp, moveTo } from './reactNative.mjs';
import './storage.mjs';
import './device.mjs';
import './camera.mjs';
import { openPush } from './media.mjs';
import { activeNodes, send, touch } from './screen.mjs';
import { webPage } from './webView.mjs';
import './worklets.mjs';

globalThis.phone = { step, now, mountApp, moveTo, follow, openPush, nodes: activeNodes, send, touch, webPage };
