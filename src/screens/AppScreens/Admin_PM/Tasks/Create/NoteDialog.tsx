import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Dialog } from '@/components/overlay/Dialog';
import { space, type } from '@/theme';
import { NoteInput } from './NoteInput';

const LONGEST = 100;

type Props = { visible: boolean; title: string; text: string; onChangeText: (text: string) => void; onClose: () => void };

/** Edits a note. Each keystroke is kept at once, however the user closes the dialog. */
export const NoteDialog = ({ visible, title, text, onChangeText, onClose }: Props) => (
  <Dialog visible={visible} onDismiss={onClose} style={styles.card}>
    <View style={styles.head}>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <IconButton icon="close" label="Close note" onPress={onClose} />
    </View>
    <NoteInput text={text} onChangeText={onChangeText} maxLength={LONGEST} />
    <View style={styles.foot}>
      <Text style={type.small}>{`(${text.length}/${LONGEST})`}</Text>
      <Button label="OK" onPress={onClose} />
    </View>
  </Dialog>
);

const styles = StyleSheet.create({
  card: { padding: space.l },
  head: { flexDirection: 'row', alignItems: 'center', paddingBottom: space.s },
  title: { ...type.title, flex: 1 },
  foot: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingTop: space.m },
});
