import { createChat } from '@/domain/chat/connection';
import { notifyMessage } from '@/domain/chat/notices';
import { tellRefused } from './refused';

/** The staff's connection to the chat. All their screens share it. */
export const staffChat = createChat({ onStored: notifyMessage, onRefused: tellRefused('could not join channel !!!') });
