/** Calls `listener` each time another tab of the browser has stored this value of the `storage`. Phones have no tabs. */
export const listenToOtherTabs = (_name: string, _listener: () => void): void => {};
