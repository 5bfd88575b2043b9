// Nothing to do on phones: their fields grow with the text.
export {};
