import { SweetAlert } from '@/components/feedback/snackbar';
import type { SendEvent } from '@/store/chat/types';

/**
 * Returns a function that tells the user what the services have refused. `room` is the text for a refused room, which
 * differs between staff and clients.
 */
export const tellRefused = (room: string) => (what: SendEvent | 'room') => {
  const refusals = {
    newMessage: 'could not send message !!!',
    newReply: 'could not send message !!!',
    newFile: 'could not send file !!!',
    room,
  };
  SweetAlert(refusals[what], 'error');
};
