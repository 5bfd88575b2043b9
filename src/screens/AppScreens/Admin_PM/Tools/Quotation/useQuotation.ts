import { useState } from 'react';
import { getQuotation, getVersions } from '@/domain/quotations/requests';
import { getQuotationStatus } from '@/domain/quotations/status';
import { withItemValue } from '@/domain/quotations/totals';
import type { QuoData } from '@/domain/quotations/types';
import { listOf, useLatest, useLoaded } from '@/services/loading';
import { logFailure, readAnswer } from '@/services/requests';
import type { UpdateItemValues } from './components/ItemCard';
import { withdrawn } from './review';

type Copies = {
  /** Of the version that was opened. */
  current: QuoData;
  /** The version on show as it was last loaded. */
  loaded: QuoData;
  /** The same with what was typed. */
  shown: QuoData;
  /** What the service told last of the version that was opened. */
  known: QuoData;
};

const firstOf = ([record]: QuoData[]): QuoData | undefined => record;

/** One quotation under review, with its versions and what is typed into it. */
export function useQuotation(quoData: QuoData, payload: QuoData = quoData) {
  const { boqUid } = quoData;
  const [copies, setCopies] = useState<Copies>({ current: payload, loaded: payload, shown: quoData, known: quoData });
  const [editing, setEditing] = useState(false);
  const versions = useLoaded(boqUid, () => getVersions(boqUid), listOf<QuoData>);
  const ask = useLatest();

  // Once it is to be carried out, no other version opens it for editing again.
  const [executionSeen, setExecutionSeen] = useState(false);
  if (!executionSeen && getQuotationStatus(copies.shown) === 'Approved for Execution') setExecutionSeen(true);

  const updateItemValues: UpdateItemValues = (_group, itemUid, field, value, relatedUid) =>
    setCopies((before) => ({ ...before, shown: withItemValue(before.shown, itemUid, field, value, relatedUid) }));

  const putInPlace = (record: QuoData) => setCopies(({ known }) => ({ current: record, loaded: record, shown: record, known }));

  return {
    ...copies,
    editing,
    executionSeen,
    versions: [copies.current, ...(versions.data ?? [])],
    updateItemValues,
    chooseVersion: (version: QuoData) => setCopies((before) => ({ ...before, loaded: version, shown: version })),
    startEditing: (withdraws: boolean) => {
      const change = withdraws ? withdrawn : (record: QuoData) => record;
      setCopies(({ current, loaded, shown, known }) => ({ current: change(current), loaded: change(loaded), shown: change(shown), known }));
      setEditing(true);
    },
    /** Drops what was typed. */
    restore: () => {
      setCopies((before) => ({ ...before, shown: before.loaded }));
      setEditing(false);
    },
    /** What was typed is stored now, and the service may have changed more. */
    saved: async (record: QuoData) => {
      putInPlace(record);
      setEditing(false);
      const current = ask();
      const { data, error } = readAnswer(await getQuotation(boqUid), firstOf);
      if (error) logFailure('Error while loading a quotation : ', error);
      else if (current()) setCopies({ current: data, loaded: data, shown: data, known: data });
    },
  };
}

export type Review = ReturnType<typeof useQuotation>;
