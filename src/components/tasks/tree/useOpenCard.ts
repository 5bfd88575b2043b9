import { useState } from 'react';
import { useUploading } from '@/components/attachments/useUploading';
import { SweetAlert } from '@/components/feedback/snackbar';

/** Which card of a tree is open. While a file is being stored it stays open: a card that closes forgets its upload. */
export function useOpenCard(tell?: (running: boolean) => void, first = '') {
  const [openId, setOpenId] = useState(first);
  const [isUploading, onUploading] = useUploading();
  return {
    openId,
    openCard: (id: string) => (isUploading ? SweetAlert('The file is still being stored', 'info') : setOpenId(id)),
    onUploading: (running: boolean) => {
      onUploading(running);
      tell?.(running);
    },
  };
}
