import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Icon } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { fileIconOf, kindOf } from '@/domain/files/kinds';
import type { FileMarks, FileRecord } from '@/domain/files/types';
import { colors, radius, tag } from '@/theme';
import { EntryRow, type RowProps } from './EntryRow';

const green = { color: '#26AD74', backgroundColor: '#EAFAF4' };

const badges: [mark: keyof FileMarks, text: string, look: typeof green][] = [
  ['isApproved', 'Approved', green],
  ['isSelfApproved', 'Self Approved', green],
  ['isSendForApproval', 'Approval Pending', { color: '#FF5D8F', backgroundColor: '#FFE5ED' }],
  ['isSendForExecution', 'In Execution', { color: '#43A6DD', backgroundColor: '#E9F5FB' }],
];

/** A file in a list. Pressing it opens the file. */
export function FileCard({ data, ...row }: Omit<RowProps, 'onPress'> & { data: FileRecord }) {
  const { fileName, fileLink, updatedAt } = data;
  const [isOpen, setIsOpen] = useState(false);
  const tile =
    // Only pictures get a preview: for one of a PDF or drawing, each row would have to load the whole file.
    kindOf(fileLink) === 'picture' ? (
      <Picture uri={fileLink} style={styles.tile} />
    ) : (
      <View style={[styles.tile, styles.sign]}>
        <Icon name={fileIconOf(fileLink)} />
      </View>
    );
  return (
    <>
      <EntryRow {...row} name={fileName} updatedAt={updatedAt} tile={tile} onPress={() => setIsOpen(true)}>
        {badges.map(
          ([mark, text, look]) =>
            data[mark] && (
              <Text key={mark} style={[styles.badge, look]}>
                {text}
              </Text>
            ),
        )}
      </EntryRow>
      <FileViewer link={isOpen ? fileLink : undefined} name={fileName} onClose={() => setIsOpen(false)} />
    </>
  );
}

const styles = StyleSheet.create({
  tile: { width: 40, height: 40, borderRadius: radius.card },
  sign: { alignItems: 'center', justifyContent: 'center', backgroundColor: colors.quiet },
  badge: tag,
});
