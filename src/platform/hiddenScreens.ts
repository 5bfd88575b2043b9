// Phones take the screens that aren't shown out of reach by themselves.
export {};
