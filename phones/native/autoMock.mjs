/** A native object that has whatever is asked of it: what is not in `known` does nothing, and answers if it is a promise. */
export const autoMock = (known = {}) =>
  new Proxy(known, {
    get(target, key) {
      if (key in target || typeof key === 'symbol' || key === 'then' || key === 'toJSON' || key === '$$typeof')
        return target[key];
      target[key] = () => (key.endsWith('Async') ? Promise.resolve(null) : undefined);
      return target[key];
    },
  });

/** Takes everything, at any depth, and does nothing: what animates beside the app's own thread. */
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
