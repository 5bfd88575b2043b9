import { type StyleProp, Text, View, type ViewStyle } from 'react-native';
import { type } from '@/theme';

/** Shows one labelled detail of a selected material. */
export const MaterialFact = ({ label, text, style }: { label: string; text: string; style?: StyleProp<ViewStyle> }) => (
  <View style={style}>
    <Text style={type.small}>{label}</Text>
    <Text style={type.body}>{text || '-'}</Text>
  </View>
);
