import { StyleSheet, Text } from 'react-native';
import { tag, tagColors } from '@/theme';

/** Tells staff that the client reads what they write in the field below. */
export const ClientReads = () => <Text style={styles.note}>The client reads this</Text>;

const styles = StyleSheet.create({ note: { ...tag, ...tagColors.violet, alignSelf: 'flex-start' } });
