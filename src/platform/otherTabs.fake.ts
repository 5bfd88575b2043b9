const listeners: [name: string, listener: () => void][] = [];

export const listenToOtherTabs = (name: string, listener: () => void) => void listeners.push([name, listener]);

/** Simulates that another tab has stored this value. */
export const storedInOtherTab = (stored: string) => listeners.forEach(([name, listener]) => name === stored && listener());
