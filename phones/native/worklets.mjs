/**
 * Mocks the native side of the worklets library: a second JavaScript runtime, the UI runtime, in which Reanimated
 * animates the bottom sheets.
 */
import { autoMock } from './autoMock.mjs';
import { later, now, queueMicrotask, soon } from './clock.mjs';
import { link } from './reactNative.mjs';

const { host } = globalThis;
const FRAME_MS = 16;
const UI_RUNTIME_ID = 2;

const app = globalThis;
const ui = host.createRuntime();

/** The value behind each reference that the runtimes exchange. Its `read` function copies it into a runtime. */
const values = new WeakMap();
const wrap = (value) => {
  const reference = { __serializableRef: true };
  values.set(reference, value);
  return reference;
};
const read = (reference, runtime) => (reference ? values.get(reference).read(runtime) : undefined);

const same = (value) => wrap({ read: () => value });
const readList = (parts, runtime) => runtime.Array.from(parts, (part) => read(part, runtime));
const list = (parts) => wrap({ read: (runtime) => readList(parts, runtime) });
const readObject = (parts, runtime) => {
  const object = new runtime.Object();
  for (const [key, part] of Object.entries(parts)) object[key] = read(part, runtime);
  return object;
};
const object = (parts) => wrap({ read: (runtime) => readObject(parts, runtime) });

/** Each runtime compiles a worklet once, so that it keeps what its closure holds. */
function worklet(parts) {
  const compiled = new Map();
  return wrap({
    read(runtime) {
      if (!compiled.has(runtime)) compiled.set(runtime, runtime.__valueUnpacker(readObject(parts, runtime)));
      return compiled.get(runtime);
    },
  });
}

/** A function can only be called in the runtime where it was made. The other one gets a stand-in to pass back. */
function remoteFunction(run, home) {
  const value = {
    read(runtime) {
      if (runtime === home) return run;
      const standIn = runtime.__remoteFunctionUnpacker(run.name);
      values.set(standIn, value);
      return standIn;
    },
  };
  return wrap(value);
}

function shareable(initial, decorateHost, decorateGuest) {
  let hosted;
  const value = {
    read(runtime) {
      if (runtime !== ui)
        return runtime.__shareableGuestUnpacker(UI_RUNTIME_ID, wrap(value), read(decorateGuest, runtime));
      hosted ??= ui.__shareableHostUnpacker(read(initial, ui), read(decorateHost, ui));
      return hosted;
    },
  };
  return wrap(value);
}

function synchronizable(content, isFixed) {
  const value = { content, isFixed, read: (runtime) => runtime.__synchronizableUnpacker(wrap(value), isFixed) };
  return wrap(value);
}

const runOnUi = (reference) => read(reference, ui)();

const simpleValues = {
  createSerializableString: same,
  createSerializableNumber: same,
  createSerializableBoolean: same,
  createSerializableBigInt: same,
  createSerializableHostObject: same,
  createSerializableUndefined: () => same(undefined),
  createSerializableNull: () => same(null),
  createSerializableArray: list,
};

/** The worklets library's native module, as `runtime` sees it. */
const createWorkletsModule = (runtime) => {
  const getContent = (reference) => {
    const { content, isFixed } = values.get(reference);
    return isFixed ? content : read(content, runtime);
  };
  const setContent = (reference, content) => void (values.get(reference).content = content);
  const runSync = (reference) => read(runOnUi(reference), runtime);
  return autoMock({
    /** Receives six triples of code, file name and source map. */
    loadUnpackersWithCode(...parts) {
      for (let index = 0; index < parts.length; index += 3) ui.eval(parts[index])();
    },
    ...simpleValues,
    createSerializableObject: object,
    createSerializableSet: (parts) => wrap({ read: (target) => new target.Set(readList(parts, target)) }),
    createSerializableMap: (keys, parts) =>
      wrap({ read: (target) => new target.Map(keys.map((key, index) => readList([key, parts[index]], target))) }),
    createSerializableLEGACY: (parts) => (parts.__workletHash ? worklet(parts) : object(parts)),
    createSerializableWorklet: worklet,
    createSerializableNonWorkletFunction: (run) => remoteFunction(run, runtime),
    createSerializableRegExp: (pattern, flags) => wrap({ read: (target) => new target.RegExp(pattern, flags) }),
    createSerializableError: (name, message) =>
      wrap({ read: (target) => Object.assign(new target.Error(message), { name }) }),
    createShareable: (_hostId, initial, _isSync, decorateHost, decorateGuest) =>
      shareable(initial, decorateHost, decorateGuest),
    createSynchronizable: synchronizable,
    synchronizableGetDirty: getContent,
    synchronizableGetBlocking: getContent,
    synchronizableSetDirty: setContent,
    synchronizableSetBlocking: setContent,
    scheduleOnRN: (run, args) => soon(() => read(run, app)(...(read(args, app) ?? []))),
    scheduleOnUI: (worklets, args) =>
      soon(() => {
        const allArgs = read(args, ui);
        for (const [index, run] of read(worklets, ui).entries()) run(...allArgs[index]);
      }),
    runOnUISync: runSync,
    runOnRuntimeSyncWithId: (_id, reference) => runSync(reference),
    scheduleOnRuntimeWithId: (_id, reference) => soon(() => runOnUi(reference)),
    handlePromise: (settle, result) => soon(() => read(settle, app)(read(result, app))),
    reportFatalErrorOnJS: (message) => host.fail(message),
    getStaticFeatureFlag: () => false,
  });
};

Object.assign(ui, {
  ...Object.fromEntries(Object.entries(simpleValues).map(([name, create]) => [`_${name}`, create])),
  global: ui,
  __RUNTIME_KIND: UI_RUNTIME_ID,
  __RUNTIME_NAME: 'UI',
  _WORKLET: true,
  __DEV__: false,
  performance: { now },
  HermesInternal: { enqueueJob: queueMicrotask },
  __drainMicrotasks() {},
  __nativeRequestAnimationFrame: (run) => void later(undefined, FRAME_MS).then(() => run(now())),
  __workletsModuleProxy: createWorkletsModule(ui),
  _createSerializableSynchronizable: (reference) => wrap(values.get(reference)),
  _getAnimationTimestamp: now,
  _updateProps() {},
  _maybeFlushUIUpdatesQueue() {},
  _dispatchCommand() {},
  _measure: () => null,
});

link({
  RNGestureHandlerModule: { installUIRuntimeBindings: () => true },
  WorkletsModule: {
    installTurboModule: () => void (app.__workletsModuleProxy = createWorkletsModule(app)),
  },
  ReanimatedModule: {
    installTurboModule() {
      app.__reanimatedModuleProxy = autoMock({ getStaticFeatureFlag: () => false, getSettledUpdates: () => [] });
      return true;
    },
  },
});
