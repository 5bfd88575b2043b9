import { useState } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { FileGallery } from '@/components/attachments/FileGallery';
import { Picture } from '@/components/Picture';
import { colors, radius, space, type } from '@/theme';

type Props = { data?: { link: string }[] };

/** A row of small pictures. Pressing one opens the gallery at this picture. */
export const AttachmentsGallery = ({ data = [] }: Props) => (
  <Gallery data={data} caption={<Text style={type.small}>{`Attachments (${data.length})`}</Text>} />
);

export const AttachmentsGallery2 = ({ data = [], label }: Props & { label: string }) => (
  <Gallery data={data} caption={<Text style={type.label}>{label}</Text>} />
);

function Gallery({ data, caption }: Required<Props> & { caption: React.ReactNode }) {
  const [opened, setOpened] = useState<number>();
  return (
    <View style={styles.gallery}>
      {caption}
      <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
        {data.map(({ link }, at) => (
          <Pressable key={at} accessibilityRole="button" accessibilityLabel={`Open picture ${at + 1}`} onPress={() => setOpened(at)}>
            <Picture uri={link} style={styles.picture} />
          </Pressable>
        ))}
      </ScrollView>
      <FileGallery
        links={opened === undefined ? [] : data.map(({ link }) => link)}
        first={opened}
        onClose={() => setOpened(undefined)}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  gallery: { gap: space.xs },
  strip: { gap: space.s },
  picture: { width: 50, height: 50, borderRadius: radius.field, backgroundColor: colors.quiet },
});
