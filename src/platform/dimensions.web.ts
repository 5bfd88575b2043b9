// Replaces the module of the same name in react-native-web (see metro.config.js). In a wide browser window the page shows
// the app in the frame of a phone: the app then gets the size of that frame, not of the browser.

type Size = { width: number; height: number; scale: number; fontScale: number };
type Sizes = { window: Size; screen: Size };
type Listener = (sizes: Sizes) => void;

const measure = (): Sizes => {
  const { offsetWidth: width, offsetHeight: height } = document.documentElement;
  const size = { width, height, scale: window.devicePixelRatio, fontScale: 1 };
  return { window: size, screen: size };
};

let sizes = measure();
const listeners = new Set<Listener>();

window.addEventListener('resize', () => {
  sizes = measure();
  listeners.forEach((listener) => listener(sizes));
});

const Dimensions = {
  get: (of: keyof Sizes) => sizes[of],
  addEventListener(_type: 'change', listener: Listener) {
    listeners.add(listener);
    return { remove: () => void listeners.delete(listener) };
  },
  removeEventListener: (_type: 'change', listener: Listener) => void listeners.delete(listener),
};

export default Dimensions;
