import { useState } from 'react';
import { StyleSheet, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { Backdrop } from '@/components/overlay/Backdrop';
import { Overlay } from '@/components/overlay/Overlay';
import type { ChatAttachment } from '@/domain/chat/types';
import { colors, radius, space } from '@/theme';
import { ChatFile } from './ChatFile';

type Props = { isVisible: boolean; filesArr: ChatAttachment[]; setShowPreviewFilesModal: (shown: boolean) => void };

/** Shows the files of a message one at a time. */
export function PreviewFilesModal({ isVisible, filesArr, setShowPreviewFilesModal }: Props) {
  const [at, setAt] = useState(0);
  const close = () => {
    setShowPreviewFilesModal(false);
    setAt(0);
  };
  const arrow = (icon: 'chevron-left' | 'chevron-right', label: string, to: number) => (
    <IconButton icon={icon} label={label} color={colors.client} disabled={!filesArr[to]} onPress={() => setAt(to)} />
  );
  return (
    <Overlay visible={isVisible} onDismiss={close}>
      <View accessibilityViewIsModal style={styles.page}>
        <Backdrop onPress={close} />
        <View style={styles.window}>
          <ChatFile key={at} file={filesArr[at]} />
          <View style={styles.buttons}>
            {arrow('chevron-left', 'Previous file', at - 1)}
            <IconButton icon="close" label="Close file" color={colors.client} onPress={close} />
            {arrow('chevron-right', 'Next file', at + 1)}
          </View>
        </View>
      </View>
    </Overlay>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, justifyContent: 'center', padding: space.l, pointerEvents: 'box-none' },
  window: { height: '85%', overflow: 'hidden', borderRadius: radius.card, backgroundColor: colors.white },
  buttons: { flexDirection: 'row', justifyContent: 'space-between', padding: space.xs, borderTopWidth: 1, borderColor: colors.line },
});
