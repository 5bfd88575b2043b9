import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';

export type Position = { latitude: number; longitude: number };

/** Whether the device's location services are on. */
export const isPositionOn = (): Promise<boolean> => hasServicesEnabledAsync();

/** The user has refused before and will be asked again: say first what it is for. */
export async function mustExplainPosition(): Promise<boolean> {
  const { granted, status, canAskAgain } = await getForegroundPermissionsAsync();
  return !granted && status === 'denied' && canAskAgain;
}

/** Where the device is now; nothing when the app may not know, which the user is asked first. */
export async function findPosition(): Promise<Position | undefined> {
  if (!(await requestForegroundPermissionsAsync()).granted) return undefined;
  const { coords } = await getCurrentPositionAsync({ accuracy: Accuracy.High });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
