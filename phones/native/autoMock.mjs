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
