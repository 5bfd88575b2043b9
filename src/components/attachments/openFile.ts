import { previewOf } from '@/domain/files/previews';
import { openAddress } from '@/platform/openAddress';
import { logFailure } from '@/services/requests';

/** Opens a file that the app can't show, such as a workbook, in the browser or another app. */
export const openOutside = (address: string) =>
  void openAddress(address).catch((error: unknown) => logFailure('Error while opening a file : ', error));

/** Calls `show` to preview a stored file, or opens the file outside the app if the app can't show it. */
export function openFile(link: string | undefined, show: () => void) {
  const { as, address } = previewOf(link);
  if (as !== 'outside') return show();
  openOutside(address);
}
