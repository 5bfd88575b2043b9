// A browser has its own; what needs more brings it along.
export {};
