import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { Pages } from '@/components/Pages';
import { colors, radius, space, type } from '@/theme';
import { FilePage } from './FileViewer';

type Props = { /** None: the gallery is closed. */ links: string[]; onClose: () => void };

/** Several stored files, to page through. */
export const FileGallery = ({ links, onClose }: Props) => (
  <Overlay visible={links.length > 0} onDismiss={onClose}>
    <Gallery links={links} onClose={onClose} />
  </Overlay>
);

/** Begins with the first file at each opening. */
function Gallery({ links, onClose }: Props) {
  const [at, setAt] = useState(0);
  return (
    <View accessibilityViewIsModal style={styles.page}>
      <Backdrop onPress={onClose} />
      <View style={styles.card}>
        <View style={styles.head}>
          <Text style={styles.count}>{`${at + 1}/${links.length}`}</Text>
          <IconButton icon="close" label="Close files" onPress={onClose} />
        </View>
        <Pages
          at={at}
          onChange={setAt}
          pages={links.map((link, place) => ({ key: `${place} ${link}`, content: <FilePage link={link} /> }))}
        />
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, padding: 20, justifyContent: 'center', pointerEvents: 'box-none' },
  card: { height: '80%', overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.white },
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', paddingLeft: space.l },
  count: type.label,
});
