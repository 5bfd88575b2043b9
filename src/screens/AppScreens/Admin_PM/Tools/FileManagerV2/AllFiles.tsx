import { Text } from 'react-native';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import type { FolderRecord } from '@/domain/files/types';
import type { Loaded } from '@/services/loading';
import type { FileTabProps } from './fileTab';

/** The project's root folders. */
export const AllFiles = ({ folders }: FileTabProps & { folders: Loaded<FolderRecord[]> }) => (
  <LoadedList
    list={folders}
    drawRow={({ folderName }) => <Text>{folderName}</Text>}
    empty={<EmptyState icon="folder-outline" title="No folders" />}
  />
);
