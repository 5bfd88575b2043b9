import { useRight } from '@/services/signedInUser';
import { fileMenu, withoutExecution } from './fileMenu';

export const useFileMenu = () => (useRight('fileManager', 'canSendForExecution') ? fileMenu : withoutExecution);
