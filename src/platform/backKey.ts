import { BackHandler } from 'react-native';
import { backListeners } from './backListeners';

let subscription: { remove(): void } | undefined;

// Adds the app's listener again, so that it is the latest: the system asks that one first, and the navigator has one too.
const askFirst = () => {
  subscription?.remove();
  subscription = BackHandler.addEventListener('hardwareBackPress', backListeners.press);
};

/** Calls `onPress` when the user presses the system's back key. `onPress` returns whether it has handled the press. */
export function listenToBackKey(onPress: () => boolean): () => void {
  askFirst();
  return backListeners.add(onPress);
}

/** Lets the top overlay handle the back key before all listeners. Call it when the first overlay opens. */
export function dismissOverlaysFirst(dismissTop: () => boolean) {
  askFirst();
  backListeners.setOverlays(dismissTop);
}

export function closeApp() {
  BackHandler.exitApp();
}
