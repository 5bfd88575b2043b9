import { useRoute } from '@react-navigation/native';
import { MediaChooser } from '@/components/chat/MediaChooser';
import { useStaffNavigation } from '@/navigation/navigationRef';
import type { StaffRoutes } from '@/navigation/routes';

/** Lets the user choose files of a project, to send them into a room. */
export function SelectMediaScreen() {
  const { projectId, fileType, ...rest } = useRoute().params as StaffRoutes['Select_Media_Screen'];
  const navigation = useStaffNavigation();
  return (
    <MediaChooser
      projectId={projectId}
      fileType={fileType}
      onChosen={(selectedFiles) => navigation.navigate('Send_Files', { selectedFiles, ...rest })}
    />
  );
}
