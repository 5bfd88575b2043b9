import { constants } from '@/services/constants';
import { getReq } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { url } from '@/services/url';
import type { AdminCommentRecord } from './types';

export const getAdminComments = () =>
  getReq<AdminCommentRecord[]>(
    url(constants.PMT_BASE, '/api/newdashboard/get-admin-comments-app', { userId: signedInUserId(), filter: 1 }),
  );
