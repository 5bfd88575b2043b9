import { BackHandler } from 'react-native';
import { backListeners } from './backListeners';

let subscription: { remove(): void } | undefined;

// Registers the app's listener again. The system asks the latest listener first, so it asks the app before the navigator.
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
