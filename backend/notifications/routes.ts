import type { Route } from '../service.ts';

export const notificationRoutes: Route[] = [];
