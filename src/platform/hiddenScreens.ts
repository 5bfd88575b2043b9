// Nothing to do on phones: users can't reach hidden screens there.
export {};
