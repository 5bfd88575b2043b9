import { useEffect, useState } from 'react';
import { currentOf, getQuotation, getVersions } from '@/domain/quotations/requests';
import { getQuotationStatus } from '@/domain/quotations/status';
import { amountsOf, itemsOf, mapItems, totalsOf, withItemValue } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { listOf, useLatest, useLoaded } from '@/services/loading';
import { logFailure, readAnswer } from '@/services/requests';
import { after } from '@/services/timing';
import { getState, useAppDispatch } from '@/store';
import { dropPrices, keepPrices } from '@/store/typedPrices/actions';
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

const edited = (copies: Copies): Copies => ({
  ...copies,
  current: withdrawn(copies.current),
  loaded: withdrawn(copies.loaded),
  shown: withdrawn(copies.shown),
  editing: true,
});

/** Goes on with the prices that were being typed when the app was closed, unless the quotation has changed since. */
function resumed(copies: Copies): Copies {
  const kept = getState().typedPricesReducer.quotations[copies.shown._id];
  if (!kept || kept.updatedTime !== copies.shown.updatedTime) return copies;
  const { shown, ...others } = edited(copies);
  const typed = { ...shown, categories: kept.categories };
  return { ...others, shown: { ...typed, ...totalsOf(typed) } };
}

/** What was typed goes on, over what the service holds by now. */
function rebased({ shown, loaded }: Copies, data: QuoData): QuoData {
  const before = new Map(itemsOf(loaded.categories).map((item) => [item._uid, amountsOf(item)]));
  const typed = new Map(itemsOf(shown.categories).flatMap((item) => (amountsOf(item) === before.get(item._uid) ? [] : [[item._uid, item]])));
  const categories = mapItems(data.categories, (item) => {
    const { quantity, price, relatedTo } = typed.get(item._uid) ?? item;
    return { ...item, quantity, price, relatedTo };
  });
  return { ...data, categories, ...totalsOf({ ...data, categories }) };
}

/** They are kept once somebody pauses: to store them takes a cheap phone a moment. */
const PAUSE = 1000;

/** One quotation under review, with its versions and what is typed into it. */
export function useQuotation(quoData: QuoData, payload: QuoData = quoData) {
  const { boqUid } = quoData;
  const [copies, setCopies] = useState(() =>
    resumed({ current: payload, loaded: payload, shown: quoData, known: quoData, editing: false }),
  );
  const { loaded, shown, editing } = copies;
  const dispatch = useAppDispatch();
  useEffect(() => {
    if (!editing) return undefined;
    const { _id, categories } = shown;
    const typed = { _id, updatedTime: loaded.updatedTime, categories };
    return after(PAUSE, () => void dispatch(isEdited(shown, loaded) ? keepPrices(typed) : dropPrices(_id)));
  }, [shown]);
  // Whoever stops editing, or leaves, has shared them or given them up. Closing the app does neither.
  useEffect(() => (editing ? () => void dispatch(dropPrices(quoData._id)) : undefined), [editing]);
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
  useEffect(() => void reload(quoData), []);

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
