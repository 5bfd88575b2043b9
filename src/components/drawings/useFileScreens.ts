import { isSharedFile } from '@/domain/drawings/shared';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useSignedInUserId } from '@/services/signedInUser';
import { utilFunctions } from '@/services/utilFunctions';
import type { Chosen } from './useFileActions';

/** Returns functions that open the screens about one file. These screens belong to the staff stack, but open over any other. */
export function useFileScreens(url: string) {
  const navigation = useStaffNavigation();
  const userId = useSignedInUserId();
  return {
    openVersions: ({ file: { fileName, uuId } }: Chosen) =>
      navigation.navigate('Admin_PMStack', {
        screen: 'Version_History',
        params: { fileName: utilFunctions.getShortName(fileName), uuId },
      }),
    openDetails: ({ file }: Chosen) => navigation.navigate('Admin_PMStack', { screen: 'File_Details', params: { fileObj: file } }),
    openFeedback: ({ id, file }: Chosen) =>
      navigation.navigate('Admin_PMStack', {
        screen: 'Feedback',
        params: {
          fileName: utilFunctions.getShortName(file.fileName),
          id,
          fileId: file._id,
          feedbacks: file.feedBack,
          userId,
          url,
          isImage: file.fileType.includes('image'),
          isShared: isSharedFile(file),
        },
      }),
  };
}
