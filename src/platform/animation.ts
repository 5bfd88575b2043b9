/** Whether the device can run animations outside the app's JavaScript thread. */
export const nativeDriver = true;
