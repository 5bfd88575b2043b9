import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { LinesField } from '@/components/fields/LinesField';
import { Picture } from '@/components/Picture';
import type { ObservationImage } from '@/domain/observations/types';
import { colors, radius, space } from '@/theme';

type Changes = { handleDesc: (index: number, description: string) => void; removeImage: (index: number) => void };

export const ROTable = ({ fileLink, ...changes }: Changes & { fileLink: ObservationImage[] }) => (
  <>
    {fileLink.map((image, index) => (
      <ROTableCard key={index} image={image} index={index} {...changes} />
    ))}
  </>
);

const ROTableCard = ({ image, index, handleDesc, removeImage }: Changes & { image: ObservationImage; index: number }) => (
  <View style={styles.card}>
    <Picture uri={image.link} label={`Picture ${index + 1}`} style={styles.picture} />
    <LinesField
      label={`Remark on picture ${index + 1}`}
      placeholder="Add remark.."
      value={image.description}
      onChangeText={(text) => handleDesc(index, text)}
      style={styles.remark}
    />
    <IconButton icon="minus-circle-outline" label={`Remove picture ${index + 1}`} color={colors.error} onPress={() => removeImage(index)} />
  </View>
);

const SIZE = 80;

const styles = StyleSheet.create({
  card: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  picture: { width: SIZE, height: SIZE, borderRadius: radius.card },
  remark: { flex: 1, height: SIZE },
});
