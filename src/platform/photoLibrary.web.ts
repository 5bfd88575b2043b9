/** Does nothing: browsers can't add to the device's photos. */
export const keepPhoto = async (_uri: string): Promise<void> => undefined;

/** Both do nothing: a page stays open while the camera is. */
export const markCamera = async (_isOpen: boolean): Promise<void> => undefined;
export const keepLatePhoto = async (): Promise<void> => undefined;
