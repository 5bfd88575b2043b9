// Nothing to do on phones: their systems make the app lower while the keyboard is open.
export {};
