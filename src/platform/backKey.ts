import { BackHandler } from 'react-native';

/** Tells of each press of the system's back key. The answer says whether the press was used up. */
export function listenToBackKey(onPress: () => boolean): () => void {
  const subscription = BackHandler.addEventListener('hardwareBackPress', onPress);
  return () => subscription.remove();
}

export function closeApp() {
  BackHandler.exitApp();
}
