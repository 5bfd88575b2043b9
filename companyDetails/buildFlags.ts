/** `isTestFlight`: the build is for testers, who don't get it from the store. The app then never asks them to update. */
export const buildFlags = { isTestFlight: false };
