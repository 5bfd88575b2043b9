import type { Route } from '../service.ts';

export const mailRoutes: Route[] = [];
