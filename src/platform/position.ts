import {
  Accuracy,
  getCurrentPositionAsync,
  getForegroundPermissionsAsync,
  hasServicesEnabledAsync,
  requestForegroundPermissionsAsync,
} from 'expo-location';

export type Position = { latitude: number; longitude: number };

/** Returns whether the device's location services are on. */
export const isPositionOn = (): Promise<boolean> => hasServicesEnabledAsync();

/** Returns whether the user has refused before and can be asked again. The app then first explains what it needs this for. */
export async function mustExplainPosition(): Promise<boolean> {
  const { granted, status, canAskAgain } = await getForegroundPermissionsAsync();
  return !granted && status === 'denied' && canAskAgain;
}

/** Returns the device's position, or undefined if the user refuses. Asks for the permission first. */
export async function findPosition(): Promise<Position | undefined> {
  if (!(await requestForegroundPermissionsAsync()).granted) return undefined;
  const { coords } = await getCurrentPositionAsync({ accuracy: Accuracy.High });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
