import { useEffect, useEffectEvent, useState } from 'react';
import { currentOf, getQuotation, getVersions } from '@/domain/quotations/requests';
import { getQuotationStatus } from '@/domain/quotations/status';
import { amountsOf, itemsOf, mapItems, totalsOf, withItemValue } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { useKept, useKeptForm } from '@/navigation/keptForm';
import { listOf, useLatest, useLoaded } from '@/services/loading';
import { logFailure, readAnswer } from '@/services/requests';
import { after } from '@/services/timing';
import type { UpdateItemValues } from './components/ItemCard';
import { isEdited, withdrawn } from './review';

type Copies = {
  /** Of the version that was opened. */
  current: QuoData;
  /** The version on show as it was last loaded. */
  loaded: QuoData;
  /** The same with what was typed. */
  shown: QuoData;
  /** What the service told last of the version that was opened. */
  known: QuoData;
  editing: boolean;
};

type Typed = Pick<Copies, 'loaded' | 'shown'>;

const edited = (copies: Copies): Copies => ({
  ...copies,
  current: withdrawn(copies.current),
  loaded: withdrawn(copies.loaded),
  shown: withdrawn(copies.shown),
  editing: true,
});

/** What was typed goes on, over what the service holds by now. */
function rebased({ shown, loaded }: Typed, data: QuoData): QuoData {
  const before = new Map(itemsOf(loaded.categories).map((item) => [item._uid, amountsOf(item)]));
  const typed = new Map(itemsOf(shown.categories).flatMap((item) => (amountsOf(item) === before.get(item._uid) ? [] : [[item._uid, item]])));
  const categories = mapItems(data.categories, (item) => {
    const { quantity, price, relatedTo } = typed.get(item._uid) ?? item;
    return { ...item, quantity, price, relatedTo };
  });
  return { ...data, categories, ...totalsOf({ ...data, categories }) };
}

/** To store what was typed takes a cheap phone a moment: it waits until somebody pauses. */
const PAUSE = 1000;

/** One quotation under review, with its versions and what is typed into it. */
export function useQuotation(quoData: QuoData, payload: QuoData = quoData) {
  const { boqUid } = quoData;
  const [kept, keep] = useKept<Typed | undefined>(useKeptForm(`quotation ${quoData._id}`), 'typed', undefined);
  const [copies, setCopies] = useState<Copies>(() => {
    const opened = { current: payload, loaded: payload, shown: quoData, known: quoData, editing: false };
    return kept ? { ...edited(opened), ...kept } : opened;
  });
  const { loaded, shown, editing } = copies;
  const keepAfterPause = useEffectEvent(() => after(PAUSE, () => keep(editing && isEdited(shown, loaded) ? { loaded, shown } : undefined)));
  useEffect(() => keepAfterPause(), [shown, editing]);
  const versions = useLoaded(boqUid, () => getVersions(boqUid), listOf<QuoData>);
  const ask = useLatest();

  // Once it is to be carried out, no other version opens it for editing again.
  const [executionSeen, setExecutionSeen] = useState(false);
  if (!executionSeen && getQuotationStatus(copies.shown) === 'Approved for Execution') setExecutionSeen(true);

  /** Shows what the service holds now. Whoever went on from `seen` meanwhile keeps what they typed, or the version they chose. */
  const reload = async (seen: QuoData) => {
    const latest = ask();
    const { data, error } = readAnswer(await getQuotation(boqUid), currentOf);
    if (error) return logFailure('Error while loading a quotation : ', error);
    if (!latest()) return;
    setCopies((before) => {
      if (before.shown === seen) return { ...before, current: data, loaded: data, shown: data, known: data };
      if (before.current._id !== data._id) return { ...before, known: data };
      if (!before.editing) return { ...before, current: data, known: data };
      const base = withdrawn(data);
      return { ...before, current: base, loaded: base, shown: rebased(before, base), known: data };
    });
  };
  // The record may be older than it looks: a list shows what it knows until its answer is there.
  const reloadOpened = useEffectEvent(() => void reload(quoData));
  useEffect(() => reloadOpened(), []);

  const updateItemValues: UpdateItemValues = (_group, itemUid, field, value, relatedUid) =>
    setCopies((before) => ({ ...before, shown: withItemValue(before.shown, itemUid, field, value, relatedUid) }));

  return {
    ...copies,
    executionSeen,
    versions: [copies.current, ...(versions.data ?? [])],
    updateItemValues,
    reload,
    chooseVersion: (version: QuoData) => setCopies((before) => ({ ...before, loaded: version, shown: version })),
    startEditing() {
      setCopies(edited);
      // It may have been open for hours, and all of its prices are shared again.
      void reload(quoData);
    },
    /** Drops what was typed. */
    restore: () => setCopies((before) => ({ ...before, shown: before.loaded, editing: false })),
    /** What was typed is shared now, and waits for an answer. Whoever typed on meanwhile goes on with that. */
    shared: async (sent: QuoData, record: Omit<QuoData, '_id'>) => {
      // When it changed, only the services know.
      const stored = { ...record, _id: sent._id, updatedTime: undefined, isDraft: false, isApproved: 0, isApprovedByTM: 0 };
      setCopies((before) => ({
        ...before,
        current: stored,
        loaded: stored,
        known: stored,
        ...(before.shown === sent && { shown: stored, editing: false }),
      }));
      await reload(stored);
    },
  };
}

export type Review = ReturnType<typeof useQuotation>;
