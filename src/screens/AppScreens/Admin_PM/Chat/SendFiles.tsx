import { useRoute } from '@react-navigation/native';
import { FilesToSend } from '@/components/chat/FilesToSend';
import { staffChat } from '@/components/chat/staffChat';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';

/** Shows the chosen files once more and sends them, then returns to the chat. */
export function SendFiles() {
  const { selectedFiles, project, roomId, paramsOfPersonalChatScreen } = useRoute().params as StaffRoutes['Send_Files'];
  const navigation = useStaffNavigation();
  const backToChat = () =>
    paramsOfPersonalChatScreen
      ? navigation.navigate('PersonalChatScreen', paramsOfPersonalChatScreen, { pop: true })
      : navigation.navigate('Single_Chat', { project }, { pop: true });
  return (
    <FilesToSend
      chat={staffChat}
      roomId={roomId}
      files={selectedFiles.map(({ link, name, id }) => ({ link, name, id }))}
      onDone={backToChat}
    />
  );
}
