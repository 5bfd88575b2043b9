import { SweetAlert } from '@/components/feedback/snackbar';
import { createChat } from '@/domain/chat/connection';
import { notifyMessage } from '@/domain/chat/notices';

const refusals = {
  newMessage: 'could not send message !!!',
  newReply: 'could not send message !!!',
  newFile: 'could not send file !!!',
  room: 'could not join channel !!!',
};

/** The staff's connection to the chat; all their screens share it. */
export const staffChat = createChat({
  onStored: notifyMessage,
  onRefused: (what) => SweetAlert(refusals[what], 'error'),
});
