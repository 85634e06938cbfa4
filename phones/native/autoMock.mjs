/**
 * Mocks a native module with the members given in `known`. Any other method is a no-op, which returns a promise if its
 * name ends in "Async".
 */
export const autoMock = (known = {}) =>
  new Proxy(known, {
    get(target, key) {
      if (key in target || typeof key === 'symbol' || key === 'then' || key === 'toJSON' || key === '$$typeof')
        return target[key];
      target[key] = () => (key.endsWith('Async') ? Promise.resolve(null) : undefined);
      return target[key];
    },
  });

/**
 * A deep no-op mock: every property access and call returns another such mock. Used for the native side of Reanimated
 * and Worklets.
 */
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
