import type { ComponentProps } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconTile } from '@/components/buttons/IconTile';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { copyText } from '@/platform/clipboard';
import { type AddressKind, openAddress } from '@/platform/openAddress';
import { useAction } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { colors, space } from '@/theme';

type Props = { control: SheetControl; link: string; onClient: () => Promise<unknown> };

/** Lets the user pass on a file's link, or share the file with the project's client. */
export const ShareSheet = (props: Props) => (
  <Sheet control={props.control} title="Share">
    <Tiles {...props} />
  </Sheet>
);

async function openApp(address: string, kind: AddressKind) {
  try {
    await openAddress(address, kind);
  } catch (error) {
    // The device has no app for this address.
    logFailure('Link not passed on : ', error);
  }
}

function Tiles({ link, onClient }: Props) {
  const [share, sharing] = useAction(onClient);
  const text = encodeURIComponent(link);
  return (
    <View style={styles.tiles}>
      <Tile label="Copy Link" icon="content-copy" color={colors.primaryLight} onPress={() => void copyText(link)} />
      <Tile label="Whatsapp" icon="whatsapp" color="#1D8A4A" onPress={() => void openApp(`whatsapp://send?text=${text}`, 'whatsapp')} />
      <Tile label="Client" icon="account-tie" color={colors.person} busy={sharing} onPress={() => void share()} />
      <Tile label="E-Mail" icon="email-outline" color={colors.error} onPress={() => void openApp(`mailto:?body=${text}`, 'mail')} />
    </View>
  );
}

const Tile = ({ color, ...tile }: ComponentProps<typeof IconTile>) => (
  <IconTile {...tile} size={64} color={colors.white} ground={color} style={styles.tile} />
);

const styles = StyleSheet.create({
  tiles: { flexDirection: 'row', flexWrap: 'wrap', paddingHorizontal: space.s, paddingBottom: space.l },
  tile: { width: '33.3%', paddingVertical: space.m },
});
