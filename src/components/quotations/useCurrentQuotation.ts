import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { currentOf, getQuotation } from '@/domain/quotations/requests';
import type { QuoData } from '@/domain/quotations/types';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useLoaded } from '@/services/loading';

/**
 * Loads the current version of a quotation whenever the screen with its card is focused. `open` shows it when the user
 * presses the card.
 */
export function useCurrentQuotation(boqUid: string, show: (quotation: QuoData) => void) {
  const moveOn = useMoveOn();
  const { data: full, failed, reload } = useLoaded(boqUid, () => getQuotation(boqUid), currentOf, { atOnce: false });
  useFocusEffect(() => {
    if (boqUid) void reload();
  });
  // If the user presses the card too early, the quotation opens once it has loaded, unless the user has moved on by then.
  const [wanted, setWanted] = useState(false);
  const showLoaded = useEffectEvent((quotation: QuoData) => moveOn(() => show(quotation)));
  useEffect(() => {
    if (!wanted || (!full && !failed)) return;
    setWanted(false);
    if (full) showLoaded(full);
  }, [wanted, full, failed]);
  const open = () => {
    if (full) return show(full);
    if (!boqUid) return;
    if (failed) void reload();
    setWanted(true);
  };
  return { full, failed, wanted, open };
}
