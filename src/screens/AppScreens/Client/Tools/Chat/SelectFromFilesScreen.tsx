import { type RouteProp, useRoute } from '@react-navigation/native';
import { MediaChooser } from '@/components/chat/MediaChooser';
import { useClientNavigation } from '@/navigation/navigationRef';
import type { ClientRoutes } from '@/navigation/routes';

/** Lets the client choose files that the firm shares with them, to send them to a channel. */
export function SelectFromFilesScreen() {
  const { projectId, ...rest } = useRoute<RouteProp<ClientRoutes, 'SelectFromFilesScreen'>>().params;
  const navigation = useClientNavigation();
  return (
    <MediaChooser
      forClient
      projectId={projectId}
      fileType={rest.fileType === 'Image' ? 'image' : 'file'}
      onChosen={(selectedFiles) => navigation.navigate('SelectedFilesScreen', { selectedFiles, ...rest })}
    />
  );
}
