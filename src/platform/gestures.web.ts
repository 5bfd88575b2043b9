// Browsers handle gestures themselves. Components that need the library import it.
export {};
