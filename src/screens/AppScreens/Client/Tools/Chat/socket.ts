import { tellRefused } from '@/components/chat/refused';
import { createChat } from '@/domain/chat/connection';

/** The clients' connection to the chat. The services tell the team what a client writes. */
export const socket = createChat({
  onStored: () => Promise.resolve(true),
  onRefused: tellRefused('could not connect to channel !!!'),
});
