const SCREEN = { width: 390, height: 844, scale: 2, fontScale: 1.5 };

/** What the toolkit has to know before it draws. */
const CONSTANTS: Record<string, object> = {
  AppState: { initialAppState: "active" },
  DeviceInfo: { Dimensions: { window: SCREEN, screen: SCREEN } },
  PlatformConstants: { reactNativeVersion: {} },
  RNCSafeAreaContext: {
    initialWindowMetrics: {
      insets: { top: 24, right: 0, bottom: 16, left: 32 },
      frame: { x: 0, y: 0, ...SCREEN },
    },
  },
};

/** A record whose every field is made up by name. */
export const madeUp = (make: (name: string) => unknown) =>
  new Proxy({}, { get: (_known, name) => make(String(name)) });

/** Nothing is laid out here. */
const nowhere = () => [0, 0, 0, 0];

/** How the toolkit asks whether one view holds another. */
const CONTAINED_BY = 16;
interface Holder {
  handle: unknown;
  children: Holder[];
}
const holds = (view: Holder, other: Holder): boolean =>
  view.children.some((child) => child.handle === other.handle || holds(child, other));

/** A module of the toolkit: it knows its constants, and all its other operations do nothing. */
export function toolkitModule(name: string): object | null {
  if (name.startsWith("EX")) return null;
  const known: Record<string, unknown> = {
    getConstants: () => CONSTANTS[name] ?? {},
    queueMicrotask,
    now: () => performance.now(),
    getBoundingClientRect: nowhere,
    getScrollPosition: nowhere,
    getScrollSize: nowhere,
    compareDocumentPosition: (view: Holder, other: Holder) =>
      holds(view, other) ? CONTAINED_BY : 0,
  };
  return madeUp((operation) => known[operation] ?? (() => undefined));
}

class Emitter {
  addListener() {
    return { remove() {} };
  }
}

/** The modules that the app itself calls: its store keeps `stored`, its `requests` reach the site. */
export function expoModules(
  siteOrigin: string,
  stored: Map<string, string>,
  requests: RequestInit[],
  setStyle: (style: string) => void,
) {
  const modules: Record<string, object> = {
    ExpoCrypto: { getRandomValues: crypto.getRandomValues.bind(crypto) },
    ExpoFetchModule: {
      NativeRequest: siteRequest(siteOrigin, requests),
      NativeResponse: SiteResponse,
    },
    ExpoNavigationBar: { setStyle },
    // Android tells that its share sheet is gone, not whether anything was chosen there.
    ExpoSharing: { shareAsync: async () => null },
    ExpoSQLite: {
      defaultDatabaseDirectory: "/",
      ensureDatabasePathExistsAsync() {},
      NativeDatabase: Database,
      NativeStatement: storeStatement(stored),
    },
    FileSystem: {
      cacheDirectory: "file:///cache/",
      FileSystemDirectory: phoneFile(stored),
      FileSystemFile: phoneFile(stored),
    },
    NativeModulesProxy: { exportedMethods: {} },
  };
  return {
    EventEmitter: Emitter,
    NativeModule: Emitter,
    SharedObject: Emitter,
    SharedRef: Emitter,
    modules: madeUp((name) => modules[name] ?? madeUp(() => Emitter)),
  };
}

class SiteResponse extends Emitter {
  answer = { status: 0, headers: [] as [string, string][], text: "" };
  get status() {
    return this.answer.status;
  }
  get _rawHeaders() {
    return this.answer.headers;
  }
  text() {
    return this.answer.text;
  }
}

function siteRequest(siteOrigin: string, requests: RequestInit[]) {
  return class {
    constructor(private readonly response: SiteResponse) {}
    async start(url: string, options: RequestInit, body: Uint8Array<ArrayBuffer> | null) {
      requests.push(options);
      const { pathname, search } = new URL(url);
      const reply = await fetch(siteOrigin + pathname + search, { ...options, body });
      const headers = [...reply.headers];
      this.response.answer = { status: reply.status, headers, text: await reply.text() };
    }
    cancel() {}
  };
}

class Database {
  initAsync() {}
  execAsync() {}
  closeAsync() {}
  prepareAsync(statement: { sql: string }, sql: string) {
    statement.sql = sql;
  }
}

/** Understands the few statements of the key-value store. */
function storeStatement(stored: Map<string, string>) {
  return class {
    sql = "";
    private rows: unknown[][] = [];
    runAsync(_database: unknown, values: Record<string, string>) {
      const [key = "", text = ""] = Object.values(values);
      if (this.sql.startsWith("INSERT")) stored.set(key, text);
      if (this.sql.startsWith("DELETE")) stored.delete(key);
      if (this.sql.startsWith("SELECT key")) this.rows = [...stored.keys()].map((each) => [each]);
      if (this.sql.startsWith("SELECT value") && stored.has(key)) this.rows = [[stored.get(key)]];
      return { changes: 1, firstRowValues: this.rows.shift() ?? [] };
    }
    stepAsync() {
      return this.rows.shift();
    }
    getAllAsync() {
      return this.rows;
    }
    getColumnNamesAsync() {
      return [this.sql.split(" ")[1]];
    }
    finalizeAsync() {}
  };
}

/** A file or folder that is there or not. */
function phoneFile(stored: Map<string, string>) {
  return class extends Emitter {
    constructor(private readonly uri: string) {
      super();
    }
    validatePath() {}
    get exists() {
      return stored.has(this.uri);
    }
    create() {
      stored.set(this.uri, "");
    }
    write(text: string) {
      stored.set(this.uri, text);
    }
  };
}
