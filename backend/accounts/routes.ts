import type { Route } from '../service.ts';
import { attendanceRoutes } from './attendance.ts';
import { companyRoutes } from './company.ts';
import { leadRoutes } from './leads.ts';
import { peopleRoutes } from './people.ts';
import { signInRoutes } from './signIn.ts';

export const accountRoutes: Route[] = [
  ...signInRoutes,
  ...peopleRoutes,
  ...companyRoutes,
  ...attendanceRoutes,
  ...leadRoutes,
];
