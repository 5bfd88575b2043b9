import { PlainPage } from '@/navigation/PlainPage';
import type { FileTabProps } from './fileTab';

/** The project's reviews. */
export const ApprovalStatus = ({ projectId }: FileTabProps) => <PlainPage key={projectId} />;
