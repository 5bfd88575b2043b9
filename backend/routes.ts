import { accountRoutes } from './accounts/routes.ts';
import { attendanceRoutes } from './attendance/routes.ts';
import { billingRoutes } from './billing/routes.ts';
import { chatRoutes } from './chat/routes.ts';
import { ownCompanyRoutes } from './company/companies.ts';
import { companyRoutes } from './company/routes.ts';
import { dashboardRoutes } from './dashboard/routes.ts';
import { drawingRoutes } from './drawings/routes.ts';
import { reviewRoutes } from './files/reviews.ts';
import { fileRoutes } from './files/routes.ts';
import { siteIssueRoutes } from './files/siteIssues.ts';
import { transmittalRoutes } from './files/transmittals.ts';
import { issueRoutes } from './issues/routes.ts';
import { leadRoutes } from './leads/routes.ts';
import { mailRoutes } from './mail/routes.ts';
import { materialRoutes } from './material/routes.ts';
import { materialWrites } from './material/writes.ts';
import { minutesRoutes } from './minutes/routes.ts';
import { notificationRoutes } from './notifications/routes.ts';
import { observationRoutes } from './observations/routes.ts';
import { orderRoutes } from './orders/routes.ts';
import { peopleRoutes } from './people/routes.ts';
import { signInRoutes } from './people/signIn.ts';
import { portalRoutes } from './portal/routes.ts';
import { projectRoutes } from './projects/routes.ts';
import { quotationRoutes } from './quotations/routes.ts';
import { reportRoutes } from './reports/routes.ts';
import { rfiRoutes } from './rfi/routes.ts';
import { teamRoutes } from './people/team.ts';
import { taskRoutes } from './tasks/routes.ts';

/** The routes of all services, which the server registers at its start. */
export const routes = [
  ...signInRoutes,
  ...peopleRoutes,
  ...teamRoutes,
  ...companyRoutes,
  ...ownCompanyRoutes,
  ...billingRoutes,
  ...attendanceRoutes,
  ...leadRoutes,
  ...projectRoutes,
  ...taskRoutes,
  ...issueRoutes,
  ...observationRoutes,
  ...rfiRoutes,
  ...reportRoutes,
  ...fileRoutes,
  ...drawingRoutes,
  ...minutesRoutes,
  ...reviewRoutes,
  ...transmittalRoutes,
  ...siteIssueRoutes,
  ...quotationRoutes,
  ...orderRoutes,
  ...accountRoutes,
  ...materialRoutes,
  ...materialWrites,
  ...dashboardRoutes,
  ...mailRoutes,
  ...notificationRoutes,
  ...portalRoutes,
  ...chatRoutes,
];
