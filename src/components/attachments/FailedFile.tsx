import { Button } from '@/components/buttons/Button';
import { FailedState } from '@/components/lists/ListStates';
import { openOutside } from './openFile';

type Props = { address: string; onRetry: () => void };

/**
 * Shown in place of a file that the app can't load or show. The browser or another app may do better: they ask for the password
 * of a protected PDF, and save photos whose format the browser can't show.
 */
export const FailedFile = ({ address, onRetry }: Props) => (
  <FailedState onRetry={onRetry}>
    <Button kind="outlined" label="Open" onPress={() => openOutside(address)} />
  </FailedState>
);
