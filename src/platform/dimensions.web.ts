// Takes the place of react-native-web's module of the same name (metro.config.js): in a wide window the
// app's window is the phone that the page shows, not the browser's.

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
