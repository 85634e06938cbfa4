/** The ground that Expo's modules stand on. */
import { autoMock } from './autoMock.mjs';

class EventEmitter {
  heardBy = new Map();
  addListener(event, listener) {
    const others = this.heardBy.get(event) ?? [];
    this.heardBy.set(event, [...others, listener]);
    return { remove: () => this.removeListener(event, listener) };
  }
  removeListener(event, listener) {
    const left = this.heardBy.get(event)?.filter((one) => one !== listener);
    if (left) this.heardBy.set(event, left);
  }
  removeAllListeners(event) {
    this.heardBy.delete(event);
  }
  emit(event, ...details) {
    for (const listener of this.heardBy.get(event) ?? []) listener(...details);
  }
  listenerCount(event) {
    return this.heardBy.get(event)?.length ?? 0;
  }
}
export class SharedObject extends EventEmitter {
  release() {}
}
export class SharedRef extends SharedObject {}
class NativeModule extends EventEmitter {}

const modules = {};
/** A module of a package that the app brings; what is not in `known` does nothing. */
export const install = (name, known = {}) => (modules[name] = autoMock(Object.assign(new NativeModule(), known)));

const viewEvents = new Map();
/** The events that a native view sends: `{ topCameraReady: 'onCameraReady' }`. */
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
    globalThis.host.note('starts anew');
    return Promise.resolve();
  },
  modules,
};
