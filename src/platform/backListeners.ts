type Listener = () => boolean;

const listeners: Listener[] = [];
let dismissOverlay: Listener = () => false;

/** Who hears of a back press, the same on every device: what lies over the screens, then the latest listener. */
export const backListeners = {
  add(listener: Listener) {
    listeners.push(listener);
    return () => {
      const at = listeners.indexOf(listener);
      if (at >= 0) listeners.splice(at, 1);
    };
  },
  setOverlays(dismissTop: Listener) {
    dismissOverlay = dismissTop;
  },
  dismissOverlay: () => dismissOverlay(),
  press: () => dismissOverlay() || listeners.toReversed().some((listener) => listener()),
};
