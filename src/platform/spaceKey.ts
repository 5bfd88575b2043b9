// Nothing to do on phones: their systems press what a keyboard has focused.
export {};
