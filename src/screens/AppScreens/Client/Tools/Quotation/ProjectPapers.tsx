import type { ReactElement } from 'react';
import { StyleSheet } from 'react-native';
import { LoadedList } from '@/components/lists/LoadedList';
import { NoQuotation } from '@/components/quotations/NoQuotation';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { listOf, useLoaded } from '@/services/loading';
import type { RequestResult } from '@/services/requests';
import { space } from '@/theme';

type Props<Paper> = {
  projectId: string;
  load: (projectId: string) => Promise<RequestResult<Paper[]>>;
  draw: (paper: Paper) => ReactElement;
  /** For those who don't see the picture of an empty list. */
  none: string;
};

/** A project's quotations or work orders, loaded anew whenever they come into sight. */
export function ProjectPapers<Paper extends { _id: string }>({ projectId, load, draw, none }: Props<Paper>) {
  const list = useLoaded(projectId, () => load(projectId), listOf<Paper>, { atOnce: false });
  useReloadOnFocus(list);
  return (
    <LoadedList refreshes list={list} empty={<NoQuotation label={none} />} style={styles.list} drawRow={draw} />
  );
}

const styles = StyleSheet.create({ list: { gap: space.m, padding: space.m } });
