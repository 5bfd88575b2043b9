import { SweetAlert } from '@/components/feedback/snackbar';
import { NOT_UPLOADED, PICKING_CANCELLED, pickAndUpload } from '@/services/upload';

/** Lets the user pick one file and stores it. Gives its link, or nothing; a failure is said. */
export async function pickFile(): Promise<string | undefined> {
  const link = await pickAndUpload();
  if (link === NOT_UPLOADED) SweetAlert(NOT_UPLOADED, 'error');
  return link === NOT_UPLOADED || link === PICKING_CANCELLED ? undefined : link;
}
