import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { colors, fonts, space } from '@/theme';
import type { HomeOwnerChatFile, HomeOwnerChatMessage } from '../samples';
import { Pill } from './kit';

export function SingleMessage({ message: { sender, text, createAt, files = [] } }: { message: HomeOwnerChatMessage }) {
  const isOwn = sender === 'me';
  return (
    <View style={[styles.bubble, isOwn ? styles.own : styles.other]}>
      {!isOwn && <Text style={styles.sender}>{sender}</Text>}
      <Text style={[styles.text, !isOwn && styles.white]}>{text}</Text>
      {!isOwn && files.length > 0 && (
        <View style={styles.files}>
          {files.map((file) => (
            <HomeOwnerFileCard key={file.name} file={file} />
          ))}
        </View>
      )}
      <Text style={[styles.time, !isOwn && styles.white]}>{createAt}</Text>
    </View>
  );
}

const HomeOwnerFileCard = ({ file: { name, isApproved, feedback } }: { file: HomeOwnerChatFile }) => (
  <View>
    <View style={styles.file}>
      <Icon name="file-document-outline" size={20} color={colors.white} />
      <Text style={[styles.text, styles.white, styles.fill]}>{name}</Text>
      {isApproved && (
        <View accessible accessibilityRole="image" accessibilityLabel="Approved">
          <Icon name="check-decagram" size={18} color={colors.white} />
        </View>
      )}
    </View>
    {feedback ? (
      <View style={styles.feedback}>
        <View style={styles.file}>
          <Text style={[styles.sender, styles.fill]}>Feedback</Text>
          <Text style={[styles.time, styles.white]}>4h ago</Text>
        </View>
        <Text style={[styles.text, styles.white]}>{feedback}</Text>
      </View>
    ) : null}
    {!isApproved && (
      <View style={styles.buttons}>
        <Pill small label="Approve" color={colors.white} style={styles.approve} />
        <Pill small label="Feedback" color={colors.white} style={styles.comment} />
      </View>
    )}
  </View>
);

const styles = StyleSheet.create({
  bubble: { width: '80%', padding: space.m, borderRadius: 4 },
  own: { alignSelf: 'flex-end', backgroundColor: colors.white },
  other: { alignSelf: 'flex-start', backgroundColor: '#5255A4' },
  sender: { fontFamily: fonts.bold, fontSize: 12, lineHeight: 18, color: colors.white },
  text: { fontFamily: fonts.regular, fontSize: 12, lineHeight: 18, color: '#222222' },
  white: { color: colors.white },
  fill: { flex: 1 },
  time: { fontFamily: fonts.regular, fontSize: 10, lineHeight: 14, color: '#888888', textAlign: 'right' },
  files: { gap: 10, paddingVertical: space.s },
  file: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  feedback: { width: '90%', marginTop: space.xs, padding: space.s, borderRadius: 4, backgroundColor: '#7577B6' },
  buttons: { flexDirection: 'row', gap: space.s, paddingLeft: 25 },
  approve: { width: '25%' },
  comment: { width: '31%' },
});
