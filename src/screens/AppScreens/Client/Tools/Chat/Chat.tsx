import { PlainPage } from '@/navigation/PlainPage';
import type { CurrentProject } from '@/components/portal/OfProject';

/** The project's chat rooms. */
export const Chat = (_props: { project: CurrentProject }) => <PlainPage />;
