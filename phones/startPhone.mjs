/** Runs the real Android or iOS bundle in Node. Only the native modules are mocked, in `native/`. */
import fs from 'node:fs';
import path from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import vm from 'node:vm';
import { buildSync } from 'esbuild';

/** The default back end URL in the native bundles. Requests to it are redirected to the test's back end. */
const DEFAULT_BACKEND_URL = /^(http|ws):\/\/localhost:4000/;
const WAIT_TIMEOUT_MS = 30_000;
/** While a test waits for a text, the app runs this many tasks or timers between two checks of the screen. */
const STEPS_BETWEEN_CHECKS = 40;
/** The longest time between two checks of the screen, by the fake clock. After a longer time, a banner may be gone. */
const MAX_CHECK_INTERVAL_MS = 1000;

/** The mock device's storage, which survives an app restart. */
const createDevice = () => ({ secrets: new Map(), databases: new Map(), files: new Map() });

const buildNative = () =>
  buildSync({
    entryPoints: [path.join(import.meta.dirname, 'native/index.mjs')],
    bundle: true,
    write: false,
    format: 'iife',
  }).outputFiles[0].text;

/** Prepares an SQLite statement that returns results in expo-sqlite's format. */
function prepare(database, text) {
  const statement = database.prepare(text);
  const names = statement.columns().map(({ name }) => name);
  return (values) => {
    if (names.length === 0) return { names, rows: [], changes: Number(statement.run(...values).changes) };
    return { names, rows: statement.all(...values).map((row) => names.map((name) => row[name])), changes: 0 };
  };
}

const textOf = ({ name, props, children }) => (name === 'RCTRawText' ? props.text : children.map(textOf).join(''));
const labelOf = ({ props }) => props.accessibilityLabel ?? props['aria-label'] ?? '';
/** What a screen reader says for a button: its label or else its text, without the glyphs of the icon font. */
const nameOf = (node) => (labelOf(node) || textOf(node)).replace(/[\uE000-\uF8FF]/g, '').trim();
const isButton = ({ name, props }) =>
  (props.onClick || props.focusable || props.accessible) &&
  !props.accessibilityState?.disabled &&
  props.accessibilityRole !== 'header' &&
  !/^RCT(Raw)?Text$/.test(name);
const isField = ({ name }) => /Text(Input|Field)/.test(name);

class Phone {
  /** The number of requests in flight. While there are any, the fake clock is paused. */
  requestsInFlight = 0;
  sockets = new Map();
  logs = [];
  /** The device's current state: playing audio players, camera, camera zoom and status bar style. */
  outputs = { players: new Set(), isCameraOn: false, zoom: undefined, statusBar: undefined };

  constructor({ system, bundle, backend, device = createDevice(), link }) {
    Object.assign(this, { system, bundle, backend, device, link });
    this.images = { decoded: 0, peak: 0, saved: 0 };
    this.context = vm.createContext({ host: this.createHost(), atob, btoa, TextDecoder, TextEncoder });
    vm.runInContext(buildNative(), this.context, { filename: 'native' });
    this.native = this.context.phone;
    vm.runInContext(fs.readFileSync(bundle, 'utf8'), this.context, { filename: path.basename(bundle) });
    this.native.mountApp();
  }

  createHost() {
    const { device } = this;
    const toBackend = (url) =>
      url.replace(DEFAULT_BACKEND_URL, (_, protocol) => this.backend.replace(/^http/, protocol));
    const answer = async (request, done) => {
      this.requestsInFlight += 1;
      const response = await request.catch(() => undefined);
      const text = await response?.text();
      this.requestsInFlight -= 1;
      done(response?.status ?? 0, text ?? '');
    };
    return {
      system: this.system,
      link: this.link,
      picked: 3,
      images: this.images,
      outputs: this.outputs,
      createRuntime: () => vm.runInContext('globalThis', vm.createContext()),
      secrets: device.secrets,
      files: device.files,
      openDatabase(name) {
        if (!device.databases.has(name)) device.databases.set(name, new DatabaseSync(':memory:'));
        const database = device.databases.get(name);
        return { exec: (text) => database.exec(text), prepare: (text) => prepare(database, text) };
      },
      fetch: (url, method, headers, body, done) =>
        void answer(fetch(toBackend(url), { method, headers, body: body.length > 0 ? body : undefined }), done),
      upload: (url, headers, parts, done) => {
        const form = new FormData();
        for (const { fieldName, name, uri, type } of parts)
          form.append(fieldName, new Blob([device.files.get(uri) ?? ''], { type }), name);
        const own = headers.filter(([name]) => name.toLowerCase() !== 'content-type');
        void answer(fetch(toBackend(url), { method: 'POST', headers: own, body: form }), done);
      },
      openSocket: (url, protocols, id, emit) => {
        const socket = new WebSocket(toBackend(url), [...protocols]);
        this.sockets.set(id, socket);
        socket.addEventListener('open', () => emit('websocketOpen', { protocol: socket.protocol }));
        socket.addEventListener('message', ({ data }) => emit('websocketMessage', { type: 'text', data }));
        socket.addEventListener('close', ({ code, reason }) => emit('websocketClosed', { code, reason }));
      },
      useSocket: (id, use) => use(this.sockets.get(id)),
      log: (text, level) => (level >= 3 ? this.fail(text) : level === 2 && this.logs.push(text.slice(0, 500))),
      fail: (text) => this.fail(text),
      record: (...texts) => void this.logs.push(texts.join(' ')),
    };
  }

  /** Any error from the app fails the run, except React Native's harmless one about missing native feature flags. */
  fail(text) {
    if (!/feature flag/.test(text)) this.failure ??= text.slice(0, 2000);
  }

  /** Runs the app until `check` returns a truthy value, and returns that value. */
  async until(check, what) {
    const end = Date.now() + WAIT_TIMEOUT_MS;
    let checkedAt = this.native.now();
    for (let steps = 1; ; steps += 1) {
      if (this.failure) throw new Error(`${this.system}: ${this.failure}`);
      const isDue = steps % STEPS_BETWEEN_CHECKS === 0 || this.native.now() - checkedAt >= MAX_CHECK_INTERVAL_MS;
      if (isDue) checkedAt = this.native.now();
      const found = isDue && check();
      if (found) return found;
      if (Date.now() > end)
        throw new Error(
          `${this.system}: timed out waiting for ${what}. On screen: ${this.texts().join(' | ').slice(-800)}\n${this.logs.slice(-10).join('\n')}`,
        );
      const hasWorked = this.native.step(this.requestsInFlight > 0);
      await new Promise((done) => (hasWorked ? setImmediate(done) : setTimeout(done, 1)));
    }
  }

  nodes = () => [...this.native.nodes()];
  texts = () =>
    this.nodes().flatMap(({ name, props }) => (name === 'RCTRawText' && props.text?.trim() ? [props.text] : []));
  hasModal = () => this.nodes().some(({ name }) => /ModalHostView/.test(name));

  see = (text) => this.until(() => this.texts().some((shown) => shown.includes(text)), `the text "${text}"`);

  /** Waits for a view whose accessibility label contains `name`. */
  find = (name) => this.until(() => this.nodes().some((node) => labelOf(node).includes(name)), `"${name}"`);

  /** Presses the button with this name, or else one whose name starts with it. If several match, presses the last. */
  async press(name) {
    const find = () => {
      const buttons = this.nodes().filter(isButton);
      return (
        buttons.findLast((node) => nameOf(node) === name) ?? buttons.findLast((node) => nameOf(node).startsWith(name))
      );
    };
    this.native.touch(await this.until(find, `"${name}" to press`));
  }

  async fill(label, text) {
    const field = await this.until(
      () => this.nodes().findLast((node) => isField(node) && labelOf(node) === label),
      `the field "${label}"`,
    );
    this.native.send(field, 'topFocus');
    this.native.send(field, 'topChange', { text, eventCount: 1 });
  }

  blur(label) {
    this.native.send(
      this.nodes().findLast((node) => isField(node) && labelOf(node) === label),
      'topBlur',
    );
  }

  /** Advances the fake clock. */
  async wait(milliseconds) {
    const end = this.native.now() + milliseconds;
    await this.until(() => this.native.now() >= end, 'time to pass');
  }

  /** Simulates a tap on a deep link while the app is running. */
  follow(link) {
    this.link = this.system === 'android' ? link : this.link;
    this.native.follow(link);
  }

  /** Simulates a tap on a push notification. */
  openPush = (data) => this.native.openPush(data);

  /** Kills the app and launches it again with the same storage, if given by a deep link. */
  relaunch(link) {
    this.end();
    const { system, bundle, backend, device } = this;
    return startPhone({ system, bundle, backend, device, link });
  }

  /** Waits until the app restarts itself. The system goes on reporting the link that launched the process. */
  async restart() {
    await this.until(() => this.logs.includes('restarts'), 'the app to restart');
    return this.relaunch(this.link);
  }

  end() {
    for (const socket of this.sockets.values()) socket.close();
    // Like SQLite, drop the transaction of a process that is killed.
    for (const database of this.device.databases.values()) if (database.isTransaction) database.exec('ROLLBACK');
  }
}

export const startPhone = (options) => new Phone(options);
