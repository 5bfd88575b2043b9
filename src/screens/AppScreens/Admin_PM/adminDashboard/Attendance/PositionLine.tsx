import { StatusLine } from './StatusLine';
import type { Fix } from './usePosition';

const lines = {
  waiting: <StatusLine text="Finding your position…" />,
  found: <StatusLine icon="crosshairs-gps" text="Your position is known" />,
  refused: <StatusLine icon="crosshairs-off" text="No access to your position: give a reason" />,
  failed: <StatusLine icon="crosshairs-off" text="Your position was not found: give a reason" />,
};

/** Says whether the phone knows where the user is. */
export const PositionLine = ({ state }: Pick<Fix, 'state'>) => lines[state];
