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

/** Whether the app may know where the device is; asks the user when that is open. */
export const askForPosition = async (): Promise<boolean> => (await requestForegroundPermissionsAsync()).granted;

/** Where the device is now. */
export async function getPosition(): Promise<Position> {
  const { coords } = await getCurrentPositionAsync({ accuracy: Accuracy.High });
  return { latitude: coords.latitude, longitude: coords.longitude };
}
