import type { Route } from '../service.ts';

export const chatRoutes: Route[] = [];
