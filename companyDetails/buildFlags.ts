/** `isTestFlight`: testers get this build by other ways than the store, which has nothing newer for them. */
export const buildFlags = { isTestFlight: false };
