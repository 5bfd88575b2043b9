import { isClient, useRight, useSignedInUserId } from '@/services/signedInUser';

/**
 * Returns a function that tells whether the user may delete a file or folder: everybody their own, and those whose role allows
 * to edit files also those of others. Clients only remove files from their own list.
 */
export function useMayDelete() {
  const mayEdit = useRight('fileManager', 'edit');
  const me = useSignedInUserId();
  return ({ userId }: { userId?: string }) => mayEdit || isClient() || userId === undefined || userId === me;
}
