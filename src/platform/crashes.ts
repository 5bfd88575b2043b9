type Handler = (error: Error, isFatal?: boolean) => void;
declare const ErrorUtils: { getGlobalHandler(): Handler; setGlobalHandler(handler: Handler): void };

/** Tells of every error that nothing caught, before the system deals with it. */
export function listenToCrashes(onCrash: (error: Error) => void) {
  const system = ErrorUtils.getGlobalHandler();
  ErrorUtils.setGlobalHandler((error, isFatal) => {
    onCrash(error);
    system(error, isFatal);
  });
}
