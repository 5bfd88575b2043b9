// The parts of an Android phone that the app's code calls. Each does only what the app needs to go on: nothing is laid out,
// and files stay in memory.
import { randomUUID } from 'node:crypto';

type Props = Record<string, unknown>;

/** A view that React Native creates. `owner` is its node in React's tree. */
export type View = { tag: number; type: string; props: Props; owner: object; children: View[] };

/** The views on the screen, the focused field, and the app's handler for touches and other events. */
type Screen = { views: View[]; focused?: number; tell: (owner: object, event: string, details: Props) => void };

/** `app.config.ts` as the built app contains it. */
export type Settings = { version: string; extra: { serverAddress: string } };

type Given = {
  settings: Settings;
  /** Receives errors that the app reports or doesn't catch. */
  onError: (text: string) => void;
  /** Sends a request over the network. */
  send: typeof fetch;
  /** Runs a script in the page that a web view shows. */
  runInPage: (tag: number, script: string) => Promise<unknown>;
};

const WINDOW = { width: 412, height: 915, scale: 2.6, fontScale: 1 };
const AREA = { x: 0, y: 0, width: WINDOW.width, height: WINDOW.height };
const INSETS = { top: 24, right: 0, bottom: 24, left: 0 };

/** Returns a native module for the app. Functions that `own` doesn't contain do nothing. */
const moduleWith = (own: object) =>
  new Proxy(own as Props, {
    get(found, name) {
      const isKnown = name in found || typeof name === 'symbol' || name === 'then';
      return isKnown ? found[name as string] : () => undefined;
    },
  });

/** Returns the globals that the app's code needs when it starts. */
export function makeNatives({ settings, onError, send, runInPage }: Given) {
  const screen: Screen = { views: [], tell: () => {} };
  const apps: Record<string, () => { runApplication: (name: string, given: object) => void }> = {};

  return {
    screen,
    apps,
    globals: {
      ...engine(guard(onError)),
      ...reactNative(apps, onError),
      nativeFabricUIManager: renderer(screen, onError),
      expo: { ...expoCore, modules: expoModules(settings, send, runInPage) },
    },
  };
}

/** Wraps a callback of the app so that its errors are reported. */
const guard = (onError: Given['onError']) => (work: () => void) => () => {
  try {
    work();
  } catch (error) {
    onError(String((error as Error).stack));
  }
};

/**
 * Returns the globals that the phones' JavaScript engine adds to the language. `LACKING` removes what that engine doesn't
 * have.
 */
function engine(guarded: ReturnType<typeof guard>) {
  // Without `unref` the app's timers would keep the test running.
  const timer = (start: typeof setTimeout) => (work: () => void, delay: number) =>
    start(guarded(work), delay).unref()[Symbol.toPrimitive]();
  const later = timer(setTimeout);
  return {
    HermesInternal: { hasPromise: () => true },
    TextEncoder,
    TextDecoder,
    atob,
    btoa,
    setTimeout: later,
    clearTimeout,
    setInterval: timer(setInterval as typeof setTimeout),
    clearInterval,
    requestAnimationFrame: (draw: () => void) => later(draw, 16),
    cancelAnimationFrame: clearTimeout,
  };
}

/** Runs before the app. Removes features of the language that Node.js has and the phones' engine lacks. */
export const LACKING = `
  for (const name of ['console', 'WebAssembly', 'SharedArrayBuffer', 'Atomics']) delete globalThis[name];
  for (const name of 'DisplayNames ListFormat Locale PluralRules RelativeTimeFormat Segmenter'.split(' ')) delete Intl[name];
  for (const name of ['toSorted', 'toReversed', 'with']) delete Object.getPrototypeOf(Uint8Array.prototype)[name];
  delete Array.prototype.toSorted;
  // The functions of iterators, as in "map.values().filter(…)".
  for (const name of Object.getOwnPropertyNames(Iterator.prototype)) delete Iterator.prototype[name];
  delete globalThis.Iterator;
`;

/** Returns React Native's own native modules, and the functions by which it reports errors. */
function reactNative(apps: object, onError: (text: string) => void) {
  const constants: Record<string, object> = {
    PlatformConstants: { Version: 35, reactNativeVersion: { major: 0, minor: 88, patch: 2 } },
    DeviceInfo: { Dimensions: { window: WINDOW, screen: WINDOW }, isEdgeToEdge: true },
    AppState: { initialAppState: 'active' },
  };
  const functions: Record<string, Props> = {
    NativeMicrotasksCxx: { queueMicrotask },
    RNCNetInfo: { getCurrentState: async () => ({ type: 'wifi', isConnected: true, isInternetReachable: true, details: {} }) },
  };
  // React Native has a fallback for each of these modules.
  const absent = ['NativeIntersectionObserverCxx', 'NativeMutationObserverCxx', 'NativeUnimoduleProxy'];
  const modules = new Map<string, object>();
  const moduleOf = (name: string) => {
    if (absent.includes(name)) return null;
    if (!modules.has(name)) modules.set(name, moduleWith({ getConstants: () => constants[name] ?? {}, ...functions[name] }));
    return modules.get(name);
  };
  return {
    RN$Bridgeless: true,
    RN$useAlwaysAvailableJSErrorHandling: true,
    RN$registerCallableModule: (name: string, make: () => object) => Object.assign(apps, { [name]: make }),
    RN$handleException: ({ stack }: Error) => {
      onError(String(stack));
      return true;
    },
    // Ignores the app's log. Errors in it also reach `RN$handleException`.
    nativeLoggingHook: () => {},
    // The app has no views of React Native's old architecture.
    RN$LegacyInterop_UIManager_getConstants: () => ({}),
    RN$LegacyInterop_UIManager_getConstantsForViewManager: () => null,
    nativePerformanceNow: () => performance.now(),
    nativeRuntimeScheduler: scheduler(guard(onError)),
    __turboModuleProxy: moduleOf,
    nativeModuleProxy: {},
  };
}

type Work = (late: boolean) => Work | void;
type Task = { work?: Work };

/** Runs React's work piece by piece, so that answers to requests can arrive in between. */
const scheduler = (guarded: ReturnType<typeof guard>) =>
  moduleWith({
    unstable_ImmediatePriority: 1,
    unstable_UserBlockingPriority: 2,
    unstable_NormalPriority: 3,
    unstable_LowPriority: 4,
    unstable_IdlePriority: 5,
    unstable_scheduleCallback(_priority: number, work: Work) {
      const task: Task = { work };
      const go = guarded(() => {
        const rest = task.work?.(false);
        if (!rest) return;
        task.work = rest;
        setImmediate(go);
      });
      setImmediate(go);
      return task;
    },
    unstable_cancelCallback: (task: Task) => delete task.work,
    unstable_now: () => performance.now(),
  });

// The properties, with their values, that give a view's children a native view (`formsStackingContext` in React Native's
// `ViewShadowNode.cpp`).
const STACKING = new RegExp(
  [
    'collapsable:false',
    'display:none',
    'importantForAccessibility:(yes|no)',
    'opacity:(?!1$)',
    'overflow:(hidden|scroll)',
    'pointerEvents:(none|box-only)',
    '(accessible|removeClippedSubviews|on(Click|Pointer|Touch|.*Responder).*):true',
    '(elevation|experimental_accessibilityOrder|filter|isolation|mixBlendMode|nativeID|shadowColor|transform|zIndex):.',
  ]
    .map((property) => `^${property}`)
    .join('|'),
);

/**
 * Whether the phone puts the children of a view into a native view of their own. It leaves out views that only arrange their
 * children: these then lie in the next native view above.
 */
const holdsChildren = ({ type, props }: View) =>
  type !== 'RCTView' || Object.entries(props).some(([name, value]) => value != null && STACKING.test(`${name}:${value as string}`));

/** Returns for each text field the native views around it. */
function* placesOfFields(views: View[], around = ''): Generator<[field: View, place: string]> {
  for (const view of views) {
    if (view.type === 'AndroidTextInput') yield [view, around];
    yield* placesOfFields(view.children, holdsChildren(view) ? `${around} ${view.tag}` : around);
  }
}

/** Stores the views instead of drawing them. Each view fills the window. */
function renderer(screen: Screen, onError: Given['onError']) {
  const soon = (...given: Parameters<Screen['tell']>) => setTimeout(() => screen.tell(...given), 1);
  const change = (view: View, props: Props) => ({ ...view, props: { ...view.props, ...props } });
  return moduleWith({
    createNode(tag: number, type: string, _root: number, props: Props | null, owner: object): View {
      if (type === 'RNCSafeAreaProvider') soon(owner, 'topInsetsChange', { target: tag, insets: INSETS, frame: AREA });
      if (props?.onLayout) soon(owner, 'topLayout', { target: tag, layout: AREA });
      return { tag, type, props: { ...props }, owner, children: [] };
    },
    // React appends the new children next.
    cloneNodeWithNewChildren: (view: View) => ({ ...view, children: [] }),
    cloneNodeWithNewChildrenAndProps: (view: View, props: Props) => ({ ...change(view, props), children: [] }),
    cloneNodeWithNewProps: change,
    appendChild(view: View, child: View) {
      view.children.push(child);
      return view;
    },
    createChildSet: () => [],
    appendChildToSet: (views: View[], view: View) => views.push(view),
    completeRoot(_root: number, views: View[]) {
      const before = new Map([...placesOfFields(screen.views)].map(([{ tag }, place]) => [tag, place]));
      for (const [{ tag, props }, place] of placesOfFields(views)) {
        if ((before.get(tag) ?? place) === place) continue;
        onError(`The field “${props.accessibilityLabel}” would lose the focus: a view around it got or lost a style such as zIndex, which moves the field`);
      }
      screen.views = views;
    },
    dispatchCommand({ tag }: View, command: string) {
      if (command === 'blur' && screen.focused === tag) delete screen.focused;
    },
    registerEventHandler: (tell: Screen['tell']) => (screen.tell = tell),
    unstable_getCurrentEventPriority: () => 2,
  });
}

/** Accepts listeners and never calls them. */
class EventEmitter {
  addListener() {
    return { remove() {} };
  }
}
class SharedObject extends EventEmitter {
  release() {}
}

/** The base classes of Expo's packages. */
const expoCore = {
  EventEmitter,
  SharedObject,
  SharedRef: SharedObject,
  NativeModule: EventEmitter,
  // The configuration of web views, the only views from Expo's packages that the tests look at.
  getViewConfig: () => ({
    validAttributes: { source: true, injectedJavaScriptObject: true },
    directEventTypes: { topMessage: { registrationName: 'onMessage' } },
  }),
};

/** Returns the native modules behind `src/platform`, except those that only a button press needs. */
function expoModules(settings: Settings, send: typeof fetch, runInPage: Given['runInPage']) {
  const module = (own: object) => moduleWith(Object.assign(new EventEmitter(), own));
  const keys = new Map<string, string>();
  const granted = async () => ({ granted: true, status: 'granted', canAskAgain: true, expires: 'never' });

  const disk = new Map<string, Uint8Array>();
  class FileSystemFile extends SharedObject {
    uri: string;
    constructor(uri: string) {
      super();
      this.uri = uri;
    }
    validatePath() {}
    get exists() {
      return disk.has(this.uri);
    }
    async bytes() {
      return disk.get(this.uri);
    }
    async base64() {
      return Buffer.from(disk.get(this.uri)!).toString('base64');
    }
    async write(content: Uint8Array) {
      disk.set(this.uri, content);
    }
    async move(target: FileSystemFile) {
      disk.set(target.uri, disk.get(this.uri)!);
      disk.delete(this.uri);
      this.uri = target.uri;
    }
  }
  class FileSystemDirectory extends FileSystemFile {
    create() {}
  }

  // This phone encrypts nothing: it keeps the content as it is.
  class EncryptionKey extends SharedObject {
    static generate = async () => new EncryptionKey();
    static import = EncryptionKey.generate;
    encoded = async () => 'key';
  }
  class SealedData extends SharedObject {
    static fromCombined = (content: Uint8Array) => Object.assign(new SealedData(), { combined: async () => content });
  }

  class NativeResponse extends SharedObject {
    answer!: Response;
    get status() {
      return this.answer.status;
    }
    get _rawHeaders() {
      return [...this.answer.headers];
    }
    text = () => this.answer.text();
  }
  class NativeRequest extends SharedObject {
    response: NativeResponse;
    constructor(response: NativeResponse) {
      super();
      this.response = response;
    }
    async start(url: string, { method, headers }: RequestInit, body?: Uint8Array<ArrayBuffer>) {
      this.response.answer = await send(url, { method, headers, body });
      return this.response;
    }
  }

  const named: Record<string, object> = {
    ExponentConstants: module({ manifest: JSON.stringify(settings), executionEnvironment: 'bare' }),
    ExpoApplication: module({ applicationId: 'app', nativeApplicationVersion: settings.version }),
    ExpoFetchModule: module({ NativeRequest, NativeResponse }),
    FileSystem: module({
      FileSystemFile,
      FileSystemDirectory,
      documentDirectory: 'file:///data/',
      cacheDirectory: 'file:///cache/',
      async downloadFileAsync(url: string, target: FileSystemFile) {
        await target.write(new Uint8Array(await (await send(url)).arrayBuffer()));
        return target.uri;
      },
    }),
    ExpoSecureStore: module({
      getValueWithKeyAsync: async (name: string) => keys.get(name) ?? null,
      setValueWithKeyAsync: async (value: string, name: string) => void keys.set(name, value),
    }),
    ExpoCryptoAES: module({
      EncryptionKey,
      SealedData,
      encryptAsync: async (content: Uint8Array) => SealedData.fromCombined(content),
      decryptAsync: async (sealed: ReturnType<typeof SealedData.fromCombined>) => sealed.combined(),
    }),
    ExpoCrypto: module({ randomUUID }),
    ExpoFontLoader: module({ getLoadedFonts: () => [] }),
    ExpoNotificationPermissionsModule: module({ requestPermissionsAsync: granted, getPermissionsAsync: granted }),
    ExpoDomWebViewModule: module({
      ViewPrototypes: {
        ExpoDomWebViewModule: {
          injectJavaScript(this: { nativeTag: number }, script: string) {
            return runInPage(this.nativeTag, script);
          },
        },
      },
    }),
  };
  // While the app only shows screens, it needs no answers from other modules.
  return new Proxy(named, { get: (found, name) => (typeof name === 'symbol' ? undefined : (found[name] ??= module({}))) });
}
