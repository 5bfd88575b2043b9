type Handler = (error: Error, isFatal?: boolean) => void;
declare const ErrorUtils: { getGlobalHandler(): Handler; setGlobalHandler(handler: Handler): void };

/** Calls `onCrash` for every uncaught error, before the system handles it. */
export function listenToCrashes(onCrash: (error: Error) => void) {
  const system = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    onCrash(error);
    system(error, isFatal);
  });
}
