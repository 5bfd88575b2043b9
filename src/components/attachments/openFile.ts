import { previewOf } from '@/domain/files/previews';
import { openAddress } from '@/platform/openAddress';
import { logFailure } from '@/services/requests';

/** Calls `show` to preview a stored file. Opens a file that the app can't show, such as a workbook, outside the app instead. */
export function openFile(link: string | undefined, show: () => void) {
  const { as, address } = previewOf(link);
  if (as !== 'outside') return show();
  openAddress(address).catch((error: unknown) => logFailure('Error while opening a file : ', error));
}
