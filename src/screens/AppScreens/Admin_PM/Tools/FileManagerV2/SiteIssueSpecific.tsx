import { PlainPage } from '@/navigation/PlainPage';

/** One site issue. */
export const SiteIssueSpecific = () => <PlainPage />;
