type Listener = () => boolean;

const listeners: Listener[] = [];
let dismissOverlay: Listener = () => false;

/** Handles a press of the back key: first the top overlay gets it, then the listeners, the latest first. */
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
