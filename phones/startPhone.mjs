/**
 * Runs the program that phones get in plain Node. The engine is another one, and the phone's own side is played by
 * `native/`; all the rest is the app as it is delivered, against a running back end.
 */
import fs from 'node:fs';
import path from 'node:path';
import { DatabaseSync } from 'node:sqlite';
import vm from 'node:vm';
import { buildSync } from 'esbuild';

/** Where a program for phones looks for the development back end. */
const EXPECTED = /^(http|ws):\/\/localhost:4000/;
const PATIENCE = 30_000;
/** People look now and then: after a press the app has some steps for what it does then. */
const STEPS_BETWEEN_LOOKS = 40;
/** An idle app spends seconds of the phone's time in a few steps, and a short banner would be missed. */
const MAX_MS_BETWEEN_LOOKS = 1000;

/** A phone without the app: what it keeps outlives a restart. */
const createDevice = () => ({ secrets: new Map(), databases: new Map(), files: new Map() });

const buildNative = () =>
  buildSync({
    entryPoints: [path.join(import.meta.dirname, 'native/index.mjs')],
    bundle: true,
    write: false,
    format: 'iife',
  }).outputFiles[0].text;

/** A statement of SQLite that answers as Expo's does. */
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
const isButton = ({ name, props }) =>
  (props.onClick || props.focusable || props.accessible) &&
  !props.accessibilityState?.disabled &&
  !/^RCT(Raw)?Text$/.test(name);
const isField = ({ name }) => /Text(Input|Field)/.test(name);

class Phone {
  /** Requests that have not been answered: until then no time passes. */
  waiting = 0;
  sockets = new Map();
  notes = [];
  /** What the device does right now: the audio players that sound, the camera's zoom, the status bar's style. */
  outputs = { players: new Set(), zoom: undefined, statusBar: undefined };

  constructor({ system, bundle, backend, device = createDevice(), link }) {
    Object.assign(this, { system, bundle, backend, device, link });
    this.pictures = { open: 0, most: 0, saved: 0 };
    this.context = vm.createContext({ host: this.createHost(), atob, btoa, TextDecoder, TextEncoder });
    vm.runInContext(buildNative(), this.context, { filename: 'native' });
    this.native = this.context.phone;
    vm.runInContext(fs.readFileSync(bundle, 'utf8'), this.context, { filename: path.basename(bundle) });
    this.native.drawApp();
  }

  createHost() {
    const { device } = this;
    const toBackend = (url) => url.replace(EXPECTED, (_, protocol) => this.backend.replace(/^http/, protocol));
    const answer = async (request, done) => {
      this.waiting += 1;
      const response = await request.catch(() => undefined);
      const text = await response?.text();
      this.waiting -= 1;
      done(response?.status ?? 0, text ?? '');
    };
    return {
      system: this.system,
      link: this.link,
      picked: 3,
      pictures: this.pictures,
      outputs: this.outputs,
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
      openSocket: (url, protocols, id, tell) => {
        const socket = new WebSocket(toBackend(url), [...protocols]);
        this.sockets.set(id, socket);
        socket.addEventListener('open', () => tell('websocketOpen', { protocol: socket.protocol }));
        socket.addEventListener('message', ({ data }) => tell('websocketMessage', { type: 'text', data }));
        socket.addEventListener('close', ({ code, reason }) => tell('websocketClosed', { code, reason }));
      },
      useSocket: (id, use) => use(this.sockets.get(id)),
      log: (text, level) => (level >= 3 ? this.fail(text) : level === 2 && this.notes.push(text.slice(0, 500))),
      fail: (text) => this.fail(text),
      note: (...words) => void this.notes.push(words.join(' ')),
    };
  }

  /** What the app reports as an error ends the run. React Native misses the native half of its switches, and does without. */
  fail(text) {
    if (!/feature flag/.test(text)) this.failure ??= text.slice(0, 2000);
  }

  /** Lets the app work until there is what is looked for. */
  async until(look, what) {
    const end = Date.now() + PATIENCE;
    let lookedAt = this.native.now();
    for (let steps = 1; ; steps += 1) {
      if (this.failure) throw new Error(`${this.system}: ${this.failure}`);
      const isDue = steps % STEPS_BETWEEN_LOOKS === 0 || this.native.now() - lookedAt >= MAX_MS_BETWEEN_LOOKS;
      if (isDue) lookedAt = this.native.now();
      const found = isDue && look();
      if (found) return found;
      if (Date.now() > end)
        throw new Error(
          `${this.system}: waited in vain for ${what}. In front: ${this.texts().join(' | ').slice(-800)}\n${this.notes.slice(-10).join('\n')}`,
        );
      const hasWorked = this.native.step(this.waiting > 0);
      await new Promise((done) => (hasWorked ? setImmediate(done) : setTimeout(done, 1)));
    }
  }

  nodes = () => [...this.native.nodes()];
  texts = () =>
    this.nodes().flatMap(({ name, props }) => (name === 'RCTRawText' && props.text?.trim() ? [props.text] : []));

  see = (text) => this.until(() => this.texts().some((shown) => shown.includes(text)), `the text "${text}"`);

  /** Waits for something that is spoken under that name. */
  find = (name) => this.until(() => this.nodes().some((node) => labelOf(node).includes(name)), `"${name}"`);

  /** Presses what has that name, or else what shows it: the last one, since that lies in front. */
  async press(name) {
    const find = () => {
      const buttons = this.nodes().filter(isButton);
      return (
        buttons.findLast((node) => [labelOf(node), textOf(node)].includes(name)) ??
        buttons.findLast((node) => (labelOf(node) + textOf(node)).includes(name))
      );
    };
    this.native.send(await this.until(find, `"${name}" to press`), 'topClick');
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

  /** Lets the phone's own time pass. */
  async wait(milliseconds) {
    const end = this.native.now() + milliseconds;
    await this.until(() => this.native.now() >= end, 'time to pass');
  }

  /** Somebody presses a push. */
  openPush = (data) => this.native.openPush(data);

  /** The app is killed and opened again. */
  restart(options) {
    this.end();
    return startPhone({
      system: this.system,
      bundle: this.bundle,
      backend: this.backend,
      device: this.device,
      ...options,
    });
  }

  end() {
    for (const socket of this.sockets.values()) socket.close();
  }
}

export const startPhone = (options) => new Phone(options);
