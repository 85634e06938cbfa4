/** Mocks a native module. Methods that are not in `known` do nothing, or return a promise if named "…Async". */
export const autoMock = (known = {}) =>
  new Proxy(known, {
    get(target, key) {
      if (key in target || typeof key === 'symbol' || key === 'then' || key === 'toJSON' || key === '$$typeof')
        return target[key];
      target[key] = () => (key.endsWith('Async') ? Promise.resolve(null) : undefined);
      return target[key];
    },
  });

/** Mocks native animation code, which the tests don't need. Any property can be read and any function called. */
export function inert() {
  return new Proxy(function () {}, {
    get(target, key) {
      if (typeof key === 'symbol' || key === 'then' || key === 'toJSON') return undefined;
      if (key in target && !/^(name|length|call|apply|bind)$/.test(key)) return target[key];
      const part = inert();
      Object.defineProperty(target, key, { value: part, configurable: true, writable: true });
      return part;
    },
    apply: () => inert(),
  });
}
