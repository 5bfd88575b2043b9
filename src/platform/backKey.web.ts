// A browser has no back key: its back button takes the role, and one history entry of the app's own
// keeps a press from leaving the page.
const listeners: (() => boolean)[] = [];

const press = () => listeners.toReversed().some((listener) => listener());

const guard = () => window.history.pushState({ app: true }, '');

if (typeof window !== 'undefined') {
  guard();
  window.addEventListener('popstate', () => {
    if (press()) guard();
    else window.history.back();
  });
}

export function listenToBackKey(onPress: () => boolean): () => void {
  listeners.push(onPress);
  return () => {
    const at = listeners.indexOf(onPress);
    if (at >= 0) listeners.splice(at, 1);
  };
}

export function closeApp() {
  window.history.back();
}
