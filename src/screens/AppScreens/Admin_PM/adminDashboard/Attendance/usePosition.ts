import { useEffect, useState } from 'react';
import { systemDialog } from '@/components/overlay/systemDialog';
import { type Position, findPosition, mustExplainPosition } from '@/platform/position';
import { logFailure } from '@/services/requests';

export type Fix = { state: 'waiting' | 'refused' | 'failed'; position?: undefined } | { state: 'found'; position: Position };

const explain = () =>
  new Promise<void>((resolve) =>
    systemDialog({
      title: 'App Geolocation Permission',
      text: "App needs access to your phone's location.",
      buttons: [{ label: 'OK', onPress: resolve }],
    }),
  );

async function locate(): Promise<Fix> {
  try {
    if (await mustExplainPosition()) await explain();
    const position = await findPosition();
    if (position) return { state: 'found', position };
    console.log('Location permission denied');
    return { state: 'refused' };
  } catch (error) {
    logFailure('Error while finding the position : ', error);
    return { state: 'failed' };
  }
}

/** Returns the phone's position, which the hook looks up once when the component mounts. */
export function usePosition(): Fix {
  const [fix, setFix] = useState<Fix>({ state: 'waiting' });
  useEffect(() => void locate().then(setFix), []);
  return fix;
}
