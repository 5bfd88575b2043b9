import { type ReactNode, useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { scaledLines } from '@/components/textScale';
import { getAllFileFolders } from '@/domain/files/requests';
import {
  type FileRecord,
  type FolderEntry,
  type FolderRecord,
  isFolder,
} from '@/domain/files/types';
import { listOf, useLatest } from '@/services/loading';
import { logFailure, readAnswer } from '@/services/requests';
import { colors, space, type } from '@/theme';
import { type Choice, isTicked, toggleFile } from './selection';

type FolderProps = Choice & { data: FolderRecord; projectId: string };
type FileProps = Choice & { data: FileRecord };

/** The depth of a row in the folder tree. 0 is a root folder. */
type Level = 0 | 1 | 2;
const DEEPEST = 2;

function FolderRow({ level, ...props }: FolderProps & { level: Level }) {
  const { data, projectId, ...choice } = props;
  const [expanded, setExpanded] = useState(false);
  const [children, setChildren] = useState<readonly FolderEntry[]>([]);
  const [loading, setLoading] = useState(false);
  const ask = useLatest();
  const press = async () => {
    setExpanded(!expanded);
    setLoading(true);
    const current = ask();
    const { data: entries, error } = readAnswer(await getAllFileFolders(data._id, projectId), listOf<FolderEntry>);
    if (!current()) return;
    setLoading(false);
    if (entries) return setChildren(entries);
    logFailure('Folder not loaded : ', error);
    SweetAlert('The folder could not be loaded', 'error');
    setExpanded(false);
  };
  return (
    <>
      <Row level={level} label={data.folderName} onPress={press} role="button" expanded={expanded}>
        <Icon name={expanded ? 'chevron-down' : 'chevron-right'} size={20} />
        <Icon name="folder" size={20} color={colors.primaryLight} />
        <Name text={data.folderName} />
        {loading && expanded && <ActivityIndicator size={16} color={colors.primary} />}
      </Row>
      {expanded &&
        children.map((entry) =>
          level < DEEPEST && isFolder(entry) ? (
            <FolderRow key={entry._id} {...props} data={entry} level={(level + 1) as Level} />
          ) : (
            // At the deepest level every entry is a file.
            <FileRow key={entry._id} {...choice} data={entry as FileRecord} level={level} />
          ),
        )}
    </>
  );
}

function FileRow({ level, data, ...choice }: FileProps & { level: Level }) {
  const ticked = isTicked(choice, data);
  return (
    <Row level={level + 1} label={data.fileName} onPress={() => toggleFile(choice, data)} role="checkbox" checked={ticked}>
      <View style={[styles.box, ticked && styles.ticked]}>{ticked && <Icon name="check" size={16} color={colors.blue} />}</View>
      <Name text={data.fileName} />
    </Row>
  );
}

type RowProps = {
  level: number;
  label: string;
  onPress: () => void;
  role: 'button' | 'checkbox';
  expanded?: boolean;
  checked?: boolean;
  children: ReactNode;
};

const Row = ({ level, label, onPress, role, expanded, checked, children }: RowProps) => (
  <Pressable
    accessibilityRole={role}
    accessibilityLabel={label}
    aria-expanded={expanded}
    aria-checked={checked}
    style={({ pressed }) => [styles.row, { paddingLeft: space.s + level * space.xl }, pressed && styles.pressed]}
    onPress={onPress}
  >
    {children}
  </Pressable>
);

const Name = ({ text }: { text: string }) => (
  <Text numberOfLines={scaledLines(2)} style={styles.name}>
    {text}
  </Text>
);

export const SelectFolderCard = (props: FolderProps) => <FolderRow {...props} level={0} />;
export const SelectSubFolder1Card = (props: FolderProps) => <FolderRow {...props} level={1} />;
export const SelectSubFolder2Card = (props: FolderProps) => <FolderRow {...props} level={2} />;

export const SelectFileCard = (props: FileProps) => <FileRow {...props} level={0} />;
export const SelectSubFile1Card = (props: FileProps) => <FileRow {...props} level={1} />;
export const SelectSubFile2Card = (props: FileProps) => <FileRow {...props} level={2} />;


const styles = StyleSheet.create({
  row: { minHeight: 48, flexDirection: 'row', alignItems: 'center', gap: space.s, paddingRight: space.m },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
  box: {
    width: 20,
    height: 20,
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: 2,
    borderColor: colors.outline,
    borderRadius: 4,
  },
  ticked: { borderColor: colors.blue },
});
