import { type RouteProp, StackActions, useNavigation, useRoute } from '@react-navigation/native';
import { FilesToSend, type PreviewVariant } from '@/components/chat/FilesToSend';
import type { ClientRoutes } from '@/navigation/routes';
import { ChatFile, isPicture } from './ChatFile';
import { socket } from './socket';

const variant: PreviewVariant = {
  caption: 'Write Something',
  offline: 'could not send message !!!',
  refused: 'could not send message !!!',
  isPicture,
  indexAfterRemoval: (_shown, taken) => Math.max(taken - 1, 0),
  drawFile: (file) => <ChatFile key={file.link} file={file} />,
};

/** Shows the chosen files before the client sends them. */
export function SelectedFilesScreen() {
  const { selectedFiles, channelDetails } = useRoute<RouteProp<ClientRoutes, 'SelectedFilesScreen'>>().params;
  const navigation = useNavigation();
  return (
    <FilesToSend
      chat={socket}
      roomId={channelDetails._id}
      files={selectedFiles.map(({ link, name, id }) => ({ link, name, id }))}
      // Goes back two screens: past the choice of files to the channel.
      onDone={() => navigation.dispatch(StackActions.pop(2))}
      onEmpty={() => navigation.goBack()}
      variant={variant}
    />
  );
}
