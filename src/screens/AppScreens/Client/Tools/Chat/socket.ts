import { tellRefused } from '@/components/chat/refused';
import { createChat } from '@/domain/chat/connection';

/** The clients' connection to the chat. `onStored` has nothing to do, because the services notify the team themselves. */
export const socket = createChat({
  onStored: () => Promise.resolve(true),
  onRefused: tellRefused('could not connect to channel !!!'),
});
