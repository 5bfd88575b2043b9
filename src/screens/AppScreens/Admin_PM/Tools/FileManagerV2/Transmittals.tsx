import { PlainPage } from '@/navigation/PlainPage';
import type { FileTabProps } from './fileTab';

/** Which files were issued to whom. */
export const Transmittals = ({ projectId }: FileTabProps) => <PlainPage key={projectId} />;
