// Browsers alone have a way in: `door.web.ts`.
export {};
