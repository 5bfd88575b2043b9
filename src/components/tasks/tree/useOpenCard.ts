import { useState } from 'react';
import { SweetAlert } from '@/components/feedback/snackbar';

/** Which card of a tree is open. While a file is being stored it stays open: a card that closes forgets its upload. */
export function useOpenCard(onUploading?: (running: boolean) => void, first = '') {
  const [openId, setOpenId] = useState(first);
  const [uploading, setUploading] = useState(false);
  return {
    openId,
    openCard: (id: string) => (uploading ? SweetAlert('The file is still being stored', 'info') : setOpenId(id)),
    onUploading: (running: boolean) => {
      setUploading(running);
      onUploading?.(running);
    },
  };
}
