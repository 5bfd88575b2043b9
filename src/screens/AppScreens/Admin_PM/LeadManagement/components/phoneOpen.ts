import type { LeadRecord } from '@/domain/leads/types';
import { openAddress } from '@/platform/openAddress';
import { logFailure } from '@/services/requests';

export const phoneOpen = ({ phoneNumber = '' }: LeadRecord) =>
  void openAddress(`tel:${phoneNumber}`, 'phone').catch((error: unknown) => logFailure('Error while dialling : ', error));
