import { PlainPage } from '@/navigation/PlainPage';
import type { FileTabProps } from './fileTab';

/** What is wrong on site. */
export const SiteIssues = ({ projectId }: FileTabProps) => <PlainPage key={projectId} />;
