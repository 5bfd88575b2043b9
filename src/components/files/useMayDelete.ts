import { isClient, useRight, useSignedInUserId } from '@/services/signedInUser';

/**
 * Returns a function that tells whether the user may delete a file or folder. Staff may delete their own, and those of
 * others if their role allows them to edit files. Clients may delete all: that only removes a file from their own list.
 */
export function useMayDelete() {
  const mayEdit = useRight('fileManager', 'edit');
  const me = useSignedInUserId();
  return ({ userId }: { userId?: string }) => mayEdit || isClient() || userId === undefined || userId === me;
}
