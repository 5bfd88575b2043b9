// Adds functions that the browsers of older iPhones lack, or all browsers on pages without https. The app runs from iOS 15.4 on.

// Browsers offer this one only to pages on https or localhost. Without it the app doesn't start at an address in an office
// network, such as http://192.168.1.20:4000.
crypto.randomUUID ??= () => {
  const bytes = crypto.getRandomValues(new Uint8Array(16));
  const digits = Array.from(bytes, (byte) => byte.toString(16).padStart(2, '0')).join('');
  // The 4 and the 8 say that the rest is random.
  return `${digits.slice(0, 8)}-${digits.slice(8, 12)}-4${digits.slice(13, 16)}-8${digits.slice(17, 20)}-${digits.slice(20)}`;
};

// iPhones have these from iOS 17.4 on, which those from 2017 and before can't get.
Promise.withResolvers ??= function <Value>(this: PromiseConstructor) {
  let resolve!: (value: Value | PromiseLike<Value>) => void;
  let reject!: (reason?: unknown) => void;
  const promise = new this<Value>((...given) => ([resolve, reject] = given));
  return { promise, resolve, reject };
};
Map.groupBy ??= <Key, Item>(items: Iterable<Item>, keyOf: (item: Item, at: number) => Key) => {
  const groups = new Map<Key, Item[]>();
  let at = 0;
  for (const item of items) {
    const key = keyOf(item, at++);
    const group = groups.get(key);
    if (group) group.push(item);
    else groups.set(key, [item]);
  }
  return groups;
};

// iPhones have these from iOS 16 on, which those from 2016 and before can't get.
AbortSignal.timeout ??= (after) => {
  const control = new AbortController();
  setTimeout(() => control.abort(new DOMException('The request took too long', 'TimeoutError')), after);
  return control.signal;
};
const ofArrays = {
  toReversed(this: unknown[]) {
    return [...this].reverse();
  },
  toSpliced(this: unknown[], ...given: [start: number, count: number, ...added: unknown[]]) {
    const copy = [...this];
    copy.splice(...given);
    return copy;
  },
  with(this: unknown[], at: number, item: unknown) {
    const copy = [...this];
    copy.splice(at, 1, item);
    return copy;
  },
};
for (const [name, value] of Object.entries(ofArrays)) {
  // An assignment would add the name to every `for … in` over an array.
  if (!(name in Array.prototype)) Object.defineProperty(Array.prototype, name, { value, writable: true, configurable: true });
}

// Before iOS 16.4 and Chrome 113, browsers don't say that the user has closed the file picker without a choice, and the form
// would wait for the files for good. On iPhones they lack `userActivation`, too. Don't watch the pickers of newer browsers: a
// photo from the cloud can take longer to arrive than `watch` waits, and would get lost.
const [, chromeVersion] = /Chrome\/(\d+)/.exec(navigator.userAgent) ?? [];
if (!('userActivation' in navigator) || Number(chromeVersion) < 113) {
  const watch = ({ target }: Event) => {
    if (!(target instanceof HTMLInputElement) || target.type !== 'file') return;
    const endIfEmpty = () => {
      // On a slow phone the user may touch the page before the picker covers it.
      if (document.hidden) awaitTouch();
      else if (target.files?.length === 0) target.dispatchEvent(new Event('cancel'));
    };
    // The user can touch the page again once the picker is closed. Photos that they have chosen may arrive a moment later.
    const awaitTouch = () => addEventListener('pointerdown', () => setTimeout(endIfEmpty, 2000), { once: true });
    // Until the picker has opened, the page still gets touches, such as the second one of a double tap.
    setTimeout(awaitTouch, 1000);
  };
  addEventListener('click', watch, true);
}
