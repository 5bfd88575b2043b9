import { get } from '@/services/operations';
import { userIdParam } from '@/services/signedInUser';

export const getAdminComments = () => get('/api/newdashboard/get-admin-comments-app', { ...userIdParam(), filter: 1 });
