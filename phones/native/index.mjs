/** The native side of a phone, as far as the app asks for it. Runs before the app's bundle, in an engine of its own. */
import { now, step } from './clock.mjs';
import './expo.mjs';
import { drawApp } from './reactNative.mjs';
import './storage.mjs';
import './device.mjs';
import './camera.mjs';
import { openPush } from './media.mjs';
import { nodes, send } from './screen.mjs';
import { webPage } from './webView.mjs';

globalThis.phone = { step, now, drawApp, openPush, nodes, send, webPage };
