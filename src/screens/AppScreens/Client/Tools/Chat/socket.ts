import { SweetAlert } from '@/components/feedback/snackbar';
import { createChat } from '@/domain/chat/connection';

const refusals = {
  newMessage: 'could not send message !!!',
  newReply: 'could not send message !!!',
  newFile: 'could not send file !!!',
  room: 'could not connect to channel !!!',
};

/** The clients' connection to the chat. The services tell the team what a client writes. */
export const socket = createChat({
  onStored: () => Promise.resolve(true),
  onRefused: (what) => SweetAlert(refusals[what], 'error'),
});
