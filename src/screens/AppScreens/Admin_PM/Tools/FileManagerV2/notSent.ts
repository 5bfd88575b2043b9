import { notStored } from '@/components/feedback/snackbar';
import { isLate, reasonOf, type RequestFailure } from '@/services/requests';

/** A form was refused. A file or person that was chosen may be gone by now: then the services say so. */
export const notSent = (what: string, error: RequestFailure) =>
  notStored(what, error, isLate(error) ? reasonOf(error) : undefined);
