/** Mocks the native runtime that Expo modules build on (`globalThis.expo`). */
import { autoMock } from './autoMock.mjs';

class EventEmitter {
  listeners = new Map();
  addListener(event, listener) {
    const others = this.listeners.get(event) ?? [];
    this.listeners.set(event, [...others, listener]);
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event, listener) {
    const left = this.listeners.get(event)?.filter((one) => one !== listener);
    if (left) this.listeners.set(event, left);
  }
  removeAllListeners(event) {
    this.listeners.delete(event);
  }
  emit(event, ...details) {
    for (const listener of this.listeners.get(event) ?? []) listener(...details);
  }
  listenerCount(event) {
    return this.listeners.get(event)?.length ?? 0;
  }
}
export class SharedObject extends EventEmitter {
  release() {}
}
export class SharedRef extends SharedObject {}
class NativeModule extends EventEmitter {}

const modules = {};
/** Registers a mock Expo module with the members given in `known`. Any other method is a no-op. */
export const install = (name, known = {}) => (modules[name] = autoMock(Object.assign(new NativeModule(), known)));

const viewEvents = new Map();
/** Declares the events that a native view emits, e.g. `{ topCameraReady: 'onCameraReady' }`. */
export const describeView = (name, events) =>
  void viewEvents.set(
    name,
    Object.fromEntries(Object.entries(events).map(([event, registrationName]) => [event, { registrationName }])),
  );

globalThis.expo = {
  EventEmitter,
  SharedObject,
  SharedRef,
  NativeModule,
  expoModulesCoreVersion: { version: '58' },
  cacheDir: 'file:///cache/',
  documentsDir: 'file:///documents/',
  uuidv4: () => '0',
  uuidv5: () => '0',
  getViewConfig: (name) => ({ validAttributes: {}, directEventTypes: viewEvents.get(name) ?? {} }),
  reloadAppAsync() {
    globalThis.host.record('restarts');
    return Promise.resolve();
  },
  modules,
};
