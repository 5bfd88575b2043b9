import type { Route } from '../service.ts';

export const projectRoutes: Route[] = [];
