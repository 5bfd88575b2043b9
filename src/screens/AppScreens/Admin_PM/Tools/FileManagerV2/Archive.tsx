import { PlainPage } from '@/navigation/PlainPage';
import type { FileTabProps } from './fileTab';

/** Folders and files that were archived. */
export const Archive = ({ projectId }: FileTabProps) => <PlainPage key={projectId} />;
