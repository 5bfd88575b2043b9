import { BackHandler } from 'react-native';
import { backListeners } from './backListeners';

let subscription: { remove(): void } | undefined;

// The system asks the latest listener first; the app's must come before the navigator's.
const askFirst = () => {
  subscription?.remove();
  subscription = BackHandler.addEventListener('hardwareBackPress', backListeners.press);
};

/** Tells a screen of each press of the system's back key. The answer says whether the press was used up. */
export function listenToBackKey(onPress: () => boolean): () => void {
  askFirst();
  return backListeners.add(onPress);
}

/** What lies over the screens is asked before every listener. Call it when the first overlay opens. */
export function dismissOverlaysFirst(dismissTop: () => boolean) {
  askFirst();
  backListeners.setOverlays(dismissTop);
}

export function closeApp() {
  BackHandler.exitApp();
}
