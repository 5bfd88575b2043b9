/** Browsers can't add to a device's photos. */
export const keepPhoto = async (_uri: string): Promise<void> => undefined;

/** Pages stay open beside a camera. */
export const markCamera = async (_isOpen: boolean): Promise<void> => undefined;
export const keepLatePhoto = async (): Promise<void> => undefined;
