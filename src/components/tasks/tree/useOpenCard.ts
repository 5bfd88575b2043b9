import { useState } from 'react';
import { useUploading } from '@/components/attachments/useUploading';
import { SweetAlert } from '@/components/feedback/snackbar';

/** Holds which card of a task's tree is open. No other card opens during an upload: a card that closes loses its upload. */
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
