// Nothing to do on phones: their JavaScript engine has these functions.
export {};
