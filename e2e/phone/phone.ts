// A phone with the built Android app, which runs in a JavaScript realm of its own. Tests use the app by the texts on its
// screen, as in the browser journeys.
import { globSync, readFileSync } from 'node:fs';
import { setTimeout as wait } from 'node:timers/promises';
import { createContext, runInContext } from 'node:vm';
import type { Browser, Page } from 'playwright-core';
import { type Fiber, openRoute } from '../access.ts';
import { openPhone } from '../browser.ts';
import { LACKING, type Settings, type View, makeNatives } from './natives.ts';

const textOf = ({ type, props, children }: View): string =>
  type === 'RCTRawText' ? String(props.text) : children.map(textOf).join(type === 'RCTText' ? '' : ' ');

function* partsOf(views: View[]): Generator<View> {
  for (const view of views) {
    yield view;
    yield* partsOf(view.children);
  }
}

/** Starts the app that was exported into `folder`. */
export function startPhone(folder: string, settings: Settings) {
  let faults: string[] = [];
  const lost = (error: unknown) => faults.push(`Nobody caught ${(error as Error | undefined)?.stack ?? error}`);
  // The test runner's own listener would end the test without naming the screen.
  process.removeAllListeners('unhandledRejection').on('unhandledRejection', lost);

  let underWay = 0;
  const send: typeof fetch = (address, options) => {
    underWay += 1;
    return fetch(address, options).finally(() => (underWay -= 1));
  };
  const pages = new Map<number, Page>();
  const runInPage = async (tag: number, script: string) => pages.get(tag)?.evaluate(script);
  const { screen, apps, globals } = makeNatives({ settings, send, runInPage, onError: (text) => faults.push(text) });

  const realm = createContext(globals);
  runInContext(LACKING, realm);
  const [bundle] = globSync(`${folder}/_expo/static/js/android/*.js`);
  runInContext(readFileSync(bundle, 'utf8'), realm, { filename: 'app.js' });
  apps.AppRegistry().runApplication('main', { rootTag: 1, initialProps: {}, fabric: true });

  const shown = () => screen.views.map(textOf).join(' ');
  const find = async (what: string | RegExp, fits: (view: View) => unknown) => {
    for (let tries = 0; tries < 400; tries++) {
      for (const view of partsOf(screen.views)) if (fits(view)) return view;
      await wait(50);
    }
    throw new Error([`There is no ${what} on the phone, only: ${shown()}`, ...faults].join('\n'));
  };
  const isNamed = (name: string | RegExp, view: View) => {
    const { accessibilityLabel = textOf(view) } = view.props;
    return typeof name === 'string' ? accessibilityLabel === name : name.test(String(accessibilityLabel));
  };
  const canBePressed = ({ props }: View) => {
    const { disabled, busy } = (props.accessibilityState ?? {}) as { disabled?: boolean; busy?: boolean };
    return props.onClick && !disabled && !busy;
  };
  const tell = async ({ tag, owner }: View, event: string, details = {}) => {
    screen.tell(owner, event, { target: tag, ...details });
    await wait(20);
  };

  return {
    shown,
    async type(label: string, text: string) {
      const field = await find(label, (view) => view.type === 'AndroidTextInput' && isNamed(label, view));
      screen.focused = field.tag;
      await tell(field, 'topFocus');
      await tell(field, 'topChange', { text, eventCount: 1 });
    },
    /** Focuses the editor for formatted text. */
    async focusEditor() {
      const editor = await find('editor', ({ type }) => type === 'EnrichedTextInputView');
      screen.focused = editor.tag;
      await tell(editor, 'topInputFocus');
    },
    isKeyboardOpen: () => screen.focused !== undefined,
    async press(name: string | RegExp) {
      const button = await find(name, (view) => canBePressed(view) && isNamed(name, view));
      const finger = { identifier: 0, target: button.tag, pageX: 9, pageY: 9, timestamp: performance.now() };
      await tell(button, 'topTouchStart', { touches: [finger], changedTouches: [finger] });
      await tell(button, 'topTouchEnd', { touches: [], changedTouches: [finger] });
    },
    open(route: Parameters<typeof openRoute>[0]) {
      let top = screen.views[0].owner as Fiber;
      while (top.return) top = top.return;
      // Create the route in the app's realm, because the app only gets objects from there.
      openRoute(runInContext(`(${JSON.stringify(route)})`, realm), top.stateNode!.current);
    },
    /** Opens the page of the screen's web view in a browser, and connects it to the app. */
    async openWebView(browser: Browser) {
      const view = await find('web view', ({ type }) => type === 'ViewManagerAdapter_ExpoDomWebViewModule');
      const { source, injectedJavaScriptObject } = view.props as { source: { uri: string }; injectedJavaScriptObject: string };
      const page = await openPhone(browser);
      pages.set(view.tag, page);
      await page.exposeFunction('tellApp', (data: string) => tell(view, 'topMessage', { data }));
      await page.addInitScript((given) => {
        const { tellApp } = globalThis as unknown as { tellApp: (data: string) => void };
        Object.assign(globalThis, { ReactNativeWebView: { injectedObjectJson: () => given, postMessage: tellApp } });
      }, injectedJavaScriptObject);
      await page.goto(source.uri.replace('file:///android_asset', `file://${folder}`));
      return page;
    },
    /** Waits until every request is answered and the app has rendered the result. */
    async settle() {
      for (let quiet = 0; quiet < 5; quiet = underWay === 0 ? quiet + 1 : 0) await wait(20);
    },
    /** Returns the errors since the last call. */
    takeFaults() {
      const found = faults;
      faults = [];
      return found;
    },
  };
}
