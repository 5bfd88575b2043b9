/** Does nothing: browsers can't add to the device's photos. */
export const keepPhoto = async (_uri: string): Promise<void> => undefined;

/** These two functions do nothing: a browser keeps the page open while the user takes a photo, so no photo is missed. */
export const markCamera = async (_isOpen: boolean): Promise<void> => undefined;
export const keepLatePhoto = async (): Promise<void> => undefined;
