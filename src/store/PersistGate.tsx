import { type ReactNode, useEffect, useState } from 'react';
import type { Persistor } from './persistence';

/** Renders nothing until the stored state is restored. */
export function PersistGate({ persistor, children }: { persistor: Persistor; children: ReactNode }) {
  const [restored, setRestored] = useState(persistor.isRestored);
  useEffect(() => {
    let shown = true;
    void persistor.restored.then(() => shown && setRestored(true));
    return () => {
      shown = false;
    };
  }, [persistor]);
  return restored ? children : null;
}
