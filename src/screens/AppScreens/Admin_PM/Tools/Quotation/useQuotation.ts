import { useEffect, useEffectEvent, useState } from 'react';
import { currentOf, getQuotation, getVersions } from '@/domain/quotations/requests';
import { getQuotationStatus } from '@/domain/quotations/status';
import { amountsOf, itemsOf, mapItems, totalsOf, withItemValue } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { useReloadAfterLostAnswer } from '@/navigation/useReloadOnFocus';
import { listOf, useLatest, useLoaded } from '@/services/loading';
import { logFailure, readAnswer } from '@/services/requests';
import { after } from '@/services/timing';
import type { UpdateItemValues } from './components/ItemCard';
import { isEdited, withoutReceivers } from './review';

type Copies = {
  /** The current version of the quotation. While the user edits, it has no approvers. */
  current: QuoData;
  /** The version on the screen, as it was loaded. */
  loaded: QuoData;
  /** The version on the screen, with the user's changes. */
  shown: QuoData;
  /** The current version exactly as the services returned it last. */
  known: QuoData;
  editing: boolean;
};

type KeptCopies = Pick<Copies, 'loaded' | 'shown'>;

const edited = (copies: Copies): Copies => ({
  ...copies,
  current: withoutReceivers(copies.current),
  loaded: withoutReceivers(copies.loaded),
  shown: withoutReceivers(copies.shown),
  editing: true,
});

/** Merges the amounts that the user has typed into a newly loaded record. */
function rebased({ shown, loaded }: KeptCopies, data: QuoData): QuoData {
  const before = new Map(itemsOf(loaded.categories).map((item) => [item._uid, amountsOf(item)]));
  const typed = new Map(itemsOf(shown.categories).flatMap((item) => (amountsOf(item) === before.get(item._uid) ? [] : [[item._uid, item]])));
  const categories = mapItems(data.categories, (item) => {
    const { quantity, price, relatedTo } = typed.get(item._uid) ?? item;
    return { ...item, quantity, price, relatedTo };
  });
  return { ...data, categories, ...totalsOf({ ...data, categories }) };
}

/** Typed amounts are stored once the user pauses for this long, because storing them is slow on cheap phones. */
const PAUSE = 1000;

/** Loads a quotation with its versions, and holds the user's changes to it. */
export function useQuotation(quoData: QuoData, payload: QuoData = quoData) {
  const { boqUid } = quoData;
  const [kept, keep] = useKept<KeptCopies | undefined>(useKeptForm(`quotation ${quoData._id}`), 'typed', undefined);
  const [copies, setCopies] = useState<Copies>(() => {
    const opened = { current: payload, loaded: payload, shown: quoData, known: quoData, editing: false };
    return kept ? { ...edited(opened), ...kept } : opened;
  });
  const { loaded, shown, editing } = copies;
  const keepAfterPause = useEffectEvent(() => after(PAUSE, () => keep(editing && isEdited(shown, loaded) ? { loaded, shown } : undefined)));
  useEffect(() => keepAfterPause(), [shown, editing]);
  const versions = useLoaded(boqUid, () => getVersions(boqUid), listOf<QuoData>);
  const ask = useLatest();
  const [loading, setLoading] = useState(true);

  // Once a version that is approved for execution was on the screen, the user can't edit any other version.
  const [executionSeen, setExecutionSeen] = useState(false);
  if (!executionSeen && getQuotationStatus(copies.shown) === 'Approved for Execution') setExecutionSeen(true);

  /**
   * Loads the current version. The screen shows it if it still shows `seen`. Otherwise the user's later changes, or the
   * version that they chose, stay.
   */
  const reload = async (seen: QuoData) => {
    const latest = ask();
    setLoading(true);
    const { data, error } = readAnswer(await getQuotation(boqUid), currentOf);
    if (latest()) setLoading(false);
    if (error) return logFailure('Error while loading a quotation : ', error);
    if (!latest()) return;
    setCopies((before) => {
      if (before.shown === seen) return { ...before, current: data, loaded: data, shown: data, known: data };
      if (before.current._id !== data._id) return { ...before, known: data };
      if (!before.editing) return { ...before, current: data, known: data };
      const base = withoutReceivers(data);
      return { ...before, current: base, loaded: base, shown: rebased(before, base), known: data };
    });
  };
  // The list that opened the quotation may have passed an outdated record.
  const reloadOpened = useEffectEvent(() => void reload(quoData));
  useEffect(() => reloadOpened(), []);
  useReloadAfterLostAnswer(() => reload(copies.current));

  const updateItemValues: UpdateItemValues = (_group, itemUid, field, value, relatedUid) =>
    setCopies((before) => ({ ...before, shown: withItemValue(before.shown, itemUid, field, value, relatedUid) }));

  return {
    ...copies,
    loading,
    executionSeen,
    versions: [copies.current, ...(versions.data ?? [])],
    updateItemValues,
    reload,
    chooseVersion: (version: QuoData) => setCopies((before) => ({ ...before, loaded: version, shown: version })),
    startEditing() {
      setCopies(edited);
      // The quotation may have been open for hours. Sharing it sends all prices, so these must be up to date.
      void reload(quoData);
    },
    /** Discards the user's changes. */
    restore: () => setCopies((before) => ({ ...before, shown: before.loaded, editing: false })),
    /** Called once the changed quotation is sent for approval. Changes that the user has made since then stay. */
    shared: async (sent: QuoData, record: Omit<QuoData, '_id'>) => {
      // Only the services know the time of the change.
      const stored = { ...record, _id: sent._id, updatedTime: undefined, isDraft: false, isApproved: 0, isApprovedByTM: 0 };
      setCopies((before) => ({
        ...before,
        current: stored,
        loaded: stored,
        known: stored,
        ...(!isEdited(before.shown, sent) && { shown: stored, editing: false }),
      }));
      await reload(stored);
    },
  };
}

export type Review = ReturnType<typeof useQuotation>;
