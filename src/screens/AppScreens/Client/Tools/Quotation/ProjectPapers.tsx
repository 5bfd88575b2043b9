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
  /** Describes the picture of an empty list to screen readers. */
  none: string;
};

/** Lists a project's quotations or work orders. Loads them each time the screen is focused. */
export function ProjectPapers<Paper extends { _id: string }>({ projectId, load, draw, none }: Props<Paper>) {
  const list = useLoaded(projectId, () => load(projectId), listOf<Paper>, { atOnce: false });
  useReloadOnFocus(list);
  return (
    <LoadedList refreshes list={list} empty={<NoQuotation label={none} />} style={styles.list} drawRow={draw} />
  );
}

const styles = StyleSheet.create({ list: { gap: space.m, padding: space.m } });
