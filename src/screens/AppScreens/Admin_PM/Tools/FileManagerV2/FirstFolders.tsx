import { EmptyState } from '@/components/lists/ListStates';
import type { FolderRecord } from '@/domain/files/types';

type Props = { projectId: string; onCreated: (folders: FolderRecord[]) => void };

/** Stands where a project has no folders yet. */
export const FirstFolders = ({ projectId }: Props) => <EmptyState key={projectId} icon="folder-outline" title="Create Folder" />;
