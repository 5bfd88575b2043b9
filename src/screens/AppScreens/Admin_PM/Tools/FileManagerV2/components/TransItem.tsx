import { StyleSheet, Text } from 'react-native';
import type { FileTransmittal } from '@/domain/files/types';
import { formatDate } from '@/services/dates';
import { useSignedInUserId } from '@/services/signedInUser';
import { card, space, tag, tagColors, type } from '@/theme';
import { Coins } from './CoinIcon';
import { FilesToOpen } from './FilesToOpen';
import { Fact, Facts, FoldingEntry } from './FoldingEntry';

/** A transmittal in a list: files that were sent under a number. */
export function TransItem({ item }: { item: FileTransmittal }) {
  const { transmittalNumber, name, userId, attachments, fileIdsDetails, createdAt, issue, summary, transmitTo, notify } = item;
  const me = useSignedInUserId();
  const files = `${attachments.length} File(s)`;
  return (
    <FoldingEntry
      name={name}
      detail={`${files}, ${formatDate(createdAt, 'DD MMM YY')}`}
      tile={<Text style={styles.number}>{transmittalNumber}</Text>}
      badge={userId === me && <Text style={styles.sent}>Sent</Text>}
    >
      {/* A firm's own services may leave out the files. */}
      {fileIdsDetails && <FilesToOpen files={fileIdsDetails} />}
      <Facts>
        <Fact label="Sent by">
          <Coins ids={[userId]} />
        </Fact>
        <Fact label="Notified">
          <Coins ids={[...new Set([...transmitTo, ...notify])]} />
        </Fact>
        <Fact label="Attached">{files}</Fact>
      </Facts>
      <Fact label="Reason of issue">{issue[0]}</Fact>
      <Fact label="Summary">{summary || '-'}</Fact>
    </FoldingEntry>
  );
}

const styles = StyleSheet.create({
  number: {
    ...type.label,
    minWidth: 64,
    padding: space.s,
    textAlign: 'center',
    ...card,
  },
  sent: { ...tag, ...tagColors.green },
});
