/**
 * Loads a file that a screen may have shown. Amazon's storage lets the app read a file only if the request has the header
 * "Origin". Browsers send none for the pictures of a page, but keep the answers, and the app can't read these: then this
 * function loads the file anew.
 */
export const fetchFile = (address: string, options?: RequestInit) =>
  fetch(address, options).catch(() => fetch(address, { ...options, cache: 'reload' }));
