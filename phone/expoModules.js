// Expo's base classes, and the native modules that the app can't run without. They are defined inside the phone's
// context, since the app's scripts extend these classes. `host` comes from `hostOf` in `device.ts`.
(host) => {
  class EventEmitter {
    #listeners = {};
    addListener(name, listener) {
      this.#listeners[name] ??= new Set();
      this.#listeners[name].add(listener);
      return { remove: () => this.#listeners[name].delete(listener) };
    }
    removeListener(name, listener) {
      this.#listeners[name]?.delete(listener);
    }
    removeAllListeners(name) {
      delete this.#listeners[name];
    }
    listenerCount(name) {
      return this.#listeners[name]?.size ?? 0;
    }
    emit(name, ...args) {
      for (const listener of [...(this.#listeners[name] ?? [])]) listener(...args);
    }
  }
  class NativeModule extends EventEmitter {}
  class SharedObject extends EventEmitter {
    release() {}
  }
  class SharedRef extends SharedObject {}

  const bytesOf = (content) =>
    typeof content === 'string' ? new TextEncoder().encode(content) : new Uint8Array(content);
  const textOf = (bytes) => host.decode(bytes);
  const clean = (uri) => `file://${uri.replace(/^file:\/\//, '').replace(/\/+/g, '/')}`;

  class FileSystemFile extends SharedObject {
    constructor(uri) {
      super();
      // Java rejects these characters in an address, and the package's scripts don't escape them.
      if (/[[\]^|]/.test(uri)) throw new Error(`Illegal character in path: ${uri}`);
      this.uri = clean(uri);
    }
    get exists() {
      return host.files.has(this.uri);
    }
    get size() {
      return host.files.get(this.uri)?.length ?? null;
    }
    get type() {
      return host.typeOf(this.uri);
    }
    get contentUri() {
      return this.uri.replace('file://', 'content://');
    }
    validatePath() {}
    info() {
      return { exists: this.exists, uri: this.uri, size: this.size };
    }
    #content() {
      const content = host.files.get(this.uri);
      if (!content) throw new Error(`There is no file ${this.uri}.`);
      return new Uint8Array(content);
    }
    create({ overwrite } = {}) {
      if (this.exists && !overwrite) throw new Error(`The file ${this.uri} exists.`);
      host.files.set(this.uri, new Uint8Array());
    }
    write(content) {
      host.files.set(this.uri, bytesOf(content));
    }
    bytesSync() {
      return this.#content();
    }
    textSync() {
      return textOf(this.#content());
    }
    async bytes() {
      return this.#content();
    }
    async arrayBuffer() {
      return this.#content().buffer;
    }
    async text() {
      return textOf(this.#content());
    }
    delete() {
      if (!host.files.delete(this.uri)) throw new Error(`There is no file ${this.uri}.`);
    }
    copySync(target) {
      host.files.set(target.uri, this.#content());
    }
    async copy(target) {
      this.copySync(target);
    }
    async move(target) {
      this.copySync(target);
      this.delete();
      this.uri = target.uri;
    }
  }

  class FileSystemDirectory extends SharedObject {
    constructor(uri) {
      super();
      this.uri = clean(`${uri}/`);
    }
    get exists() {
      return true;
    }
    validatePath() {}
    create() {}
    delete() {
      for (const uri of [...host.files.keys()]) if (uri.startsWith(this.uri)) host.files.delete(uri);
    }
    listAsRecords() {
      const names = [...host.files.keys()].filter((uri) => uri.startsWith(this.uri));
      return names
        .filter((uri) => !uri.slice(this.uri.length).includes('/'))
        .map((uri) => ({ uri, isDirectory: false }));
    }
  }

  class EncryptionKey extends SharedObject {
    static async generate() {
      return Object.assign(new EncryptionKey(), { text: host.newKey() });
    }
    static async import(text) {
      return Object.assign(new EncryptionKey(), { text });
    }
    async encoded() {
      return this.text;
    }
  }

  class SealedData extends SharedObject {
    static fromCombined(bytes) {
      return Object.assign(new SealedData(), { sealed: new Uint8Array(bytes) });
    }
    async combined() {
      return this.sealed;
    }
    get combinedSize() {
      return this.sealed.length;
    }
    get ivSize() {
      return 12;
    }
    get tagSize() {
      return 16;
    }
  }

  class NativeResponse extends SharedObject {
    bodyUsed = false;
    async startStreaming() {
      if (!host.losesConnection()) return this.answer.body;
      // Only the stream fails. `arrayBuffer` and `text` resolve with what has come.
      this.emit('didFailWithError', 'unexpected end of stream');
    }
    async cancelStreaming() {}
    get status() {
      return this.answer.status;
    }
    get statusText() {
      return this.answer.statusText;
    }
    get url() {
      return this.answer.url;
    }
    get redirected() {
      return false;
    }
    get _rawHeaders() {
      return this.answer.headers;
    }
    async arrayBuffer() {
      return this.answer.body.buffer;
    }
    async text() {
      return textOf(this.answer.body);
    }
  }

  class NativeRequest extends SharedObject {
    constructor(response) {
      super();
      this.response = response;
    }
    async start(address, init, body) {
      this.response.answer = await host.send(address, init, body ?? null);
    }
    cancel() {}
  }

  const module = (members) => Object.assign(new NativeModule(), members);
  return {
    EventEmitter,
    NativeModule,
    SharedObject,
    SharedRef,
    getViewConfig: () => ({ validAttributes: { source: true, cachePolicy: true }, directEventTypes: {} }),
    implemented: {
      FileSystem: module({
        FileSystemFile,
        FileSystemDirectory,
        documentDirectory: 'file:///app/documents/',
        cacheDirectory: 'file:///app/cache/',
        bundleDirectory: 'file:///app/bundle/',
      }),
      ExpoCryptoAES: module({
        EncryptionKey,
        SealedData,
        encryptAsync: async (data, key) => SealedData.fromCombined(host.seal(data, key.text)),
        decryptAsync: async ({ sealed }, key) => host.open(sealed, key.text),
      }),
      ExpoFetchModule: module({ NativeRequest, NativeResponse }),
    },
  };
};
