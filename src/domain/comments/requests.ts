import { get } from '@/services/operations';
import { me } from '@/services/signedInUser';

export const getAdminComments = () => get('/api/newdashboard/get-admin-comments-app', { ...me(), filter: 1 });
