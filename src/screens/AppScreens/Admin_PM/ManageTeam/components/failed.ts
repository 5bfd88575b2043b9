import { notStored, SweetAlert } from '@/components/feedback/snackbar';
import { isLate, reasonOf, type RequestFailure } from '@/services/requests';

/** What the team can't be changed to, the services explain. */
export function sayWhy(what: string, error: RequestFailure) {
  const reason = isLate(error) ? reasonOf(error) : '';
  if (reason) SweetAlert(reason, 'error');
  else notStored(what, error);
}
