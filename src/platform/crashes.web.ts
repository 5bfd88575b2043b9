export function listenToCrashes(onCrash: (error: Error) => void) {
  window.addEventListener('error', ({ error }) => {
    if (error instanceof Error) onCrash(error);
  });
}
