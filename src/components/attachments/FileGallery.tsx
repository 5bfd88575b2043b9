import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import { Pages } from '@/components/Pages';
import { colors, radius, space, type } from '@/theme';
import { FilePage } from './FileViewer';

type Props = {
  /** The files to show; an empty array closes the gallery. */
  links: string[];
  /** The index of the file that the gallery opens with. */
  first?: number;
  onClose: () => void;
};

/** Lets the user page through several stored files. */
export const FileGallery = (props: Props) => (
  <Overlay visible={props.links.length > 0} onDismiss={props.onClose}>
    <Gallery {...props} />
  </Overlay>
);

function Gallery({ links, first = 0, onClose }: Props) {
  const [at, setAt] = useState(first);
  return (
    <View accessibilityViewIsModal style={styles.page}>
      <Backdrop onPress={onClose} />
      <View style={styles.card}>
        <View style={styles.head}>
          <Text style={styles.count}>{`${at + 1}/${links.length}`}</Text>
          <IconButton icon="chevron-left" label="Previous file" disabled={at === 0} onPress={() => setAt(at - 1)} />
          <IconButton icon="chevron-right" label="Next file" disabled={at === links.length - 1} onPress={() => setAt(at + 1)} />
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
  head: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.l },
  count: { ...type.label, flex: 1 },
});
