/** Phones have all of the app's code: nothing is missing after an update. */
export const loadNewBuild = async (): Promise<void> => {};
