/** Whether the device can animate apart from the app's own thread. */
export const nativeDriver = true;
