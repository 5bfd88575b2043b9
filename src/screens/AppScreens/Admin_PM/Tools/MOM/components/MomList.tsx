import { StyleSheet, Text } from 'react-native';
import { ADD_BUTTON_PADDING } from '@/components/buttons/AddButton';
import { Loader2 } from '@/components/feedback/Loader';
import { LoadedList } from '@/components/lists/LoadedList';
import { NoMom } from '@/components/minutes/NoMom';
import { momSections } from '@/domain/minutes/days';
import { getMoms } from '@/domain/minutes/requests';
import type { MomRecord } from '@/domain/minutes/types';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useToday } from '@/services/clock';
import { listOf, useAction, useLoaded } from '@/services/loading';
import { readAnswer } from '@/services/requests';
import { colors, space, type } from '@/theme';
import { MomCard } from './MomCard';

/** The minutes of a meeting, or the title of a section. */
type Row = MomRecord | string;

/** Groups meeting minutes by date. The services return the latest last, so each section is reversed. */
const rowsOf = (moms: MomRecord[], today: Date): Row[] =>
  momSections(moms, today).flatMap(({ title, moms: within }) => [title, ...within.toReversed()]);

type Props = { projectId: string; isDraft: 0 | 1; onOpen: (mom: MomRecord) => void };

/** Lists a project's minutes or drafts in sections such as "Today" and "Last 7 Days". */
export function MomList({ projectId, isDraft, onOpen }: Props) {
  const list = useLoaded(`${projectId} ${isDraft}`, () => getMoms(projectId, isDraft), listOf<MomRecord>, { atOnce: false });
  useReloadOnFocus(list);
  const today = useToday();
  const moveOn = useMoveOn();
  const [openLatest, opening] = useAction(async (listed: MomRecord) => {
    const { data = [listed] } = readAnswer(await getMoms(projectId, isDraft), listOf<MomRecord>);
    // A draft that the user has just published is no longer in the list.
    const latest = data.find(({ _id }) => _id === listed._id);
    if (latest) moveOn(() => onOpen(latest));
  });
  // While the list reloads, it shows a draft without what the user has just saved in it.
  const open = (mom: MomRecord) => (isDraft && list.loading ? void openLatest(mom) : onOpen(mom));
  return (
    <>
      <LoadedList<Row>
        list={list}
        rows={list.data && rowsOf(list.data, today)}
        refreshes
        keyOf={(row) => (typeof row === 'string' ? row : row._id)}
        drawRow={(row) =>
          typeof row === 'string' ? (
            <Text accessibilityRole="header" style={styles.title}>
              {row}
            </Text>
          ) : (
            <MomCard mom={row} onPress={() => open(row)} />
          )
        }
        empty={<NoMom label={isDraft ? 'No drafts' : 'No minutes'} />}
        style={styles.list}
      />
      <Loader2 loading={opening} />
    </>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.s, padding: space.m, paddingBottom: ADD_BUTTON_PADDING },
  title: { ...type.label, color: colors.textSoft, paddingTop: space.s },
});
