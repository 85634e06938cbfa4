/** Mocks secure storage, SQLite, files and `fetch`. The data survives when the app restarts. */
import { later } from './clock.mjs';
import { install, SharedObject } from './expo.mjs';
import { openSystemModal } from './screen.mjs';

const { host } = globalThis;

/** Some keychains reject longer values. */
const MAX_SECRET_LENGTH = 2048;
install('ExpoSecureStore', {
  AFTER_FIRST_UNLOCK_THIS_DEVICE_ONLY: 1,
  getValueWithKeyAsync: (key) => later(host.secrets.get(key) ?? null),
  setValueWithKeyAsync(text, key) {
    if (text.length > MAX_SECRET_LENGTH)
      throw new Error(`The value for ${key} is too long for the keychain: ${text.length} characters`);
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

/** The mock file system is a map from URI to content. Folder URIs end in "/". */
const { files } = host;
const isIn = (folder) => (entry) => entry.startsWith(folder) && entry !== folder;
class FileSystemPath extends SharedObject {
  constructor(uri) {
    super();
    this.uri = uri;
  }
  validatePath() {}
  get exists() {
    return files.has(this.uri);
  }
  create() {
    files.set(this.uri, '');
  }
  delete() {
    for (const entry of [...files.keys()].filter(isIn(this.uri))) files.delete(entry);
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
  /** Resolves when the document is open. Nothing reports when the user closes it. */
  preview() {
    host.record('previews', this.uri);
    void openSystemModal();
    return later(undefined, 500);
  }
}
class FileSystemDirectory extends FileSystemPath {
  constructor(uri) {
    super(uri.replace(/\/*$/, '/'));
  }
  listAsRecords() {
    const inside = [...files.keys()].filter(isIn(this.uri));
    return inside
      .filter((uri) => !uri.slice(this.uri.length, -1).includes('/'))
      .map((uri) => ({ uri, isDirectory: uri.endsWith('/') }));
  }
}
/** The back end receives the file's own name: the upload task has no option for another one. */
class FileSystemUploadTask extends SharedObject {
  start(url, { uri }, { headers, fieldName, mimeType }) {
    const part = { fieldName, uri, name: uri.split('/').pop(), type: mimeType };
    return new Promise((done, fail) =>
      host.upload(url, Object.entries(headers), [part], (status, body) =>
        status ? done({ status, body, headers: {} }) : fail(new Error('no answer')),
      ),
    );
  }
  cancel() {}
}
install('FileSystem', {
  FileSystemFile,
  FileSystemDirectory,
  FileSystemUploadTask,
  documentDirectory: 'file:///documents/',
  cacheDirectory: 'file:///cache/',
  bundleDirectory: 'file:///bundle/',
  downloadFileAsync(url, target) {
    files.set(target.uri, url);
    return later(target.uri);
  },
});

/** A mock of the native response object, from which Expo's `fetch` reads the status and the body. */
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
