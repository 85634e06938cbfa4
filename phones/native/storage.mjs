/** What the phone keeps, and its network. All of it lies with the host, so that it outlives the app. */
import { later } from './clock.mjs';
import { install, SharedObject } from './expo.mjs';

const { host } = globalThis;

/** Longer texts are refused by some keychains. */
const LONGEST_SECRET = 2048;
install('ExpoSecureStore', {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
  getValueWithKeyAsync: (key) => later(host.secrets.get(key) ?? null),
  setValueWithKeyAsync(text, key) {
    if (text.length > LONGEST_SECRET) throw new Error(`The keychain takes no ${text.length} characters for ${key}`);
    host.secrets.set(key, text);
    return later();
  },
  deleteValueWithKeyAsync: (key) => later(void host.secrets.delete(key)),
});

class NativeDatabase extends SharedObject {
  constructor(path) {
    super();
    this.database = host.openDatabase(path);
  }
  initAsync() {
    return later();
  }
  execAsync(text) {
    return later(this.database.exec(text));
  }
  prepareAsync(statement, text) {
    statement.prepared = this.database.prepare(text);
    return later();
  }
}
class NativeStatement extends SharedObject {
  runAsync(_database, values) {
    const { names, rows, changes } = this.prepared(Object.values(values));
    Object.assign(this, { names, rest: rows.slice(1) });
    return later({ lastInsertRowId: 0, changes, firstRowValues: rows[0] ?? [] });
  }
  getAllAsync() {
    return later(this.rest);
  }
  getColumnNamesAsync() {
    return later(this.names);
  }
  finalizeAsync() {
    return later();
  }
  resetAsync() {
    return later();
  }
}
install('ExpoSQLite', {
  NativeDatabase,
  NativeStatement,
  NativeSession: class extends SharedObject {},
  defaultDatabaseDirectory: '/data',
  ensureDatabasePathExistsAsync: () => later(),
  bundledExtensions: {},
});

/** Files and folders are entries by address; a folder's ends in "/". */
const { files } = host;
const isIn = (folder) => (address) => address.startsWith(folder) && address !== folder;
class FileSystemPath extends SharedObject {
  constructor(address) {
    super();
    this.uri = address;
  }
  validatePath() {}
  get exists() {
    return files.has(this.uri);
  }
  create() {
    files.set(this.uri, '');
  }
  delete() {
    for (const address of [...files.keys()].filter(isIn(this.uri))) files.delete(address);
    files.delete(this.uri);
  }
  copy(target) {
    files.set(target.uri, files.get(this.uri) ?? '');
    return later();
  }
  move(target) {
    files.set(target.uri, files.get(this.uri) ?? '');
    files.delete(this.uri);
    this.uri = target.uri;
    return later();
  }
}
class FileSystemFile extends FileSystemPath {
  get size() {
    return files.get(this.uri)?.length ?? 0;
  }
  write(text) {
    files.set(this.uri, text);
    return later();
  }
  base64() {
    return later(files.get(this.uri));
  }
  canPreview() {
    return later(true);
  }
  preview() {
    host.note('shows', this.uri);
    return later();
  }
}
class FileSystemDirectory extends FileSystemPath {
  constructor(address) {
    super(address.replace(/\/*$/, '/'));
  }
  listAsRecords() {
    const inside = [...files.keys()].filter(isIn(this.uri));
    return inside
      .filter((uri) => !uri.slice(this.uri.length, -1).includes('/'))
      .map((uri) => ({ uri, isDirectory: uri.endsWith('/') }));
  }
}
install('FileSystem', {
  FileSystemFile,
  FileSystemDirectory,
  documentDirectory: 'file:///documents/',
  cacheDirectory: 'file:///cache/',
  bundleDirectory: 'file:///bundle/',
  downloadFileAsync(url, target) {
    files.set(target.uri, url);
    return later(target.uri);
  },
});

/** Expo asks for these where the answer itself has nothing to say. */
class NativeResponse extends SharedObject {
  get _rawHeaders() {
    return [['content-type', 'application/json']];
  }
  get status() {
    return this.received.status;
  }
  get statusText() {
    return '';
  }
  get url() {
    return this.received.url;
  }
  get redirected() {
    return false;
  }
  text() {
    return later(this.received.text);
  }
  startStreaming() {
    return later(new Uint8Array(0));
  }
  cancelStreaming() {}
}
class NativeRequest extends SharedObject {
  constructor(response) {
    super();
    this.response = response;
  }
  start(url, { method, headers }, body) {
    return new Promise((done, fail) =>
      host.fetch(url, method, headers, body ?? new Uint8Array(), (status, text) => {
        this.response.received = { status, text, url };
        return status ? done(later(this.response)) : fail(new Error('Network request failed'));
      }),
    );
  }
  cancel() {}
}
install('ExpoFetchModule', { NativeRequest, NativeResponse });
install('ExpoNetwork', {
  getNetworkStateAsync: () => later({ isConnected: true, isInternetReachable: true, type: 'WIFI' }),
});
