// Only the browser version has this entry for scripts: see `door.web.ts`.
export {};
