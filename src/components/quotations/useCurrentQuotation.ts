import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { currentOf, getQuotation } from '@/domain/quotations/requests';
import type { QuoData } from '@/domain/quotations/types';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useLoaded } from '@/services/loading';

/** The current version of a listed quotation, loaded anew whenever its card comes into sight, and what a press on the card does. */
export function useCurrentQuotation(boqUid: string, show: (quotation: QuoData) => void) {
  const moveOn = useMoveOn();
  const { data: full, failed, reload } = useLoaded(boqUid, () => getQuotation(boqUid), currentOf, { atOnce: false });
  useFocusEffect(() => {
    if (boqUid) void reload();
  });
  // Pressed before it has loaded, it opens as soon as it has, unless somebody went elsewhere meanwhile.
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
