import { SweetAlert } from '@/components/feedback/snackbar';
import type { SendEvent } from '@/store/chat/types';

/** Says that the services have refused a message, a file or a room, for which staff and clients read other words. */
export const tellRefused = (room: string) => (what: SendEvent | 'room') => {
  const refusals = {
    newMessage: 'could not send message !!!',
    newReply: 'could not send message !!!',
    newFile: 'could not send file !!!',
    room,
  };
  SweetAlert(refusals[what], 'error');
};
