export const listenToOtherTabs = (name: string, listener: () => void) =>
  window.addEventListener('storage', ({ key }) => {
    if (key === name) listener();
  });
