import type { ReactNode } from 'react';
import { type StyleProp, StyleSheet, Text, View, type ViewStyle } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { useUserName } from '@/domain/people/useUser';
import { newAssigneeIn, readLogText, twelveHours } from '@/domain/tasks/logText';
import type { TaskLog } from '@/domain/tasks/types';
import { convertDateToDayMonthYear } from '@/services/dates';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, radius, space, type } from '@/theme';
import { LogFiles } from './LogFiles';

const EDITED = 'square-edit-outline';
const ADDED = 'location-enter';

type RowProps = { icon: IconName; day: string; log: TaskLog; heading: ReactNode; style?: StyleProp<ViewStyle>; children: ReactNode };

const Row = ({ icon, day, log, heading, style, children }: RowProps) => (
  <View style={[styles.row, style]}>
    <Icon name={icon} size={20} />
    <View style={styles.content}>
      <Text style={type.small}>{`${day}, ${twelveHours(new Date(log.createdAt).toLocaleTimeString())}`}</Text>
      <Text style={styles.heading}>{heading}</Text>
      {children}
    </View>
  </View>
);

const Note = ({ text }: { text: string }) => (
  <View style={styles.note}>
    <Text style={type.body}>{text}</Text>
  </View>
);

function useAuthor({ logCreatedBy }: TaskLog) {
  const me = useSignedInUserId();
  const name = useUserName(logCreatedBy);
  return logCreatedBy === me ? 'You' : name;
}

/** A log entry that the app wrote about a change: who did what, with the note or files that belong to it. */
export function LogDataCard({ log, from }: { log: TaskLog; from?: string }) {
  const author = useAuthor(log);
  const { line, kind, payload } = readLogText(log.logText);
  const receiverName = useUserName(newAssigneeIn(log));
  return (
    <Row
      icon={log.isNewAdded ? ADDED : EDITED}
      day={convertDateToDayMonthYear(log.createdAt)}
      log={log}
      heading={
        <>
          <Text style={styles.person}>{author}</Text>
          {` ${line} `}
          <Text style={styles.person}>{receiverName}</Text>
        </>
      }
    >
      {kind === 'note' && <Note text={payload} />}
      {kind === 'files' && <LogFiles links={payload.split('~')} all={from !== undefined} />}
    </Row>
  );
}

/** Returns a date such as "5 Jan 24". */
function shortDay(date: Date) {
  const month = date.toLocaleDateString(undefined, { month: 'short' });
  return `${date.getDate()} ${month} ${date.getFullYear() % 100}`;
}

/** Any other log entry: a note with its files. */
export function CasualNote({ log }: { log: TaskLog }) {
  const author = useAuthor(log);
  const links = (log.fileLink ?? []).map(({ link }) => link);
  return (
    <Row
      icon={EDITED}
      day={shortDay(new Date(log.createdAt))}
      log={log}
      heading={<Text style={styles.person}>{`Note - ${author}`}</Text>}
      style={styles.casual}
    >
      <Note text={readLogText(log.logText).line} />
      {links.length > 0 && <LogFiles links={links} letter="F" />}
    </Row>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: space.m, paddingHorizontal: space.l, paddingVertical: space.m },
  casual: { backgroundColor: colors.surface },
  content: { flex: 1, gap: space.xs },
  heading: { ...type.body, color: colors.textSoft },
  person: { ...type.label, color: colors.person },
  note: { padding: space.s, borderRadius: radius.field, backgroundColor: '#EEECF1' },
});
