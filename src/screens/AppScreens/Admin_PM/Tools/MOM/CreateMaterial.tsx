import { NoProject } from '@/components/NoProject';
import type { EditorProps } from './editor';

/** The materials that were chosen for a project. */
export const CreateMaterial = (_props: EditorProps & { projectId: string }) => <NoProject />;
