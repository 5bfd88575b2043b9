import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { InfoAlert, SweetAlert } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { copyText } from '@/platform/clipboard';
import { downloadFile } from '@/platform/download';
import { useAction, useLatest } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { useLater } from '@/services/timing';
import { colors, radius, space, touch, type } from '@/theme';

type Props = {
  control: SheetControl;
  /** Creates and stores the report. Returns its link. */
  makeReport: () => Promise<string>;
  /** Returns the name under which the device saves the report. */
  fileName: () => string;
  onClosed?: () => void;
};

const sayLater = () => SweetAlert('Try again later !!!', 'error');

/** Creates a new report each time it opens. The user can copy the report's link or download the file. */
export function ReportShareSheet({ control, makeReport, fileName, onClosed }: Props) {
  /** The report's link; empty if the latest report could not be created or stored. */
  const [link, setLink] = useState('');
  const [making, setMaking] = useState(true);
  const ask = useLatest();
  const later = useLater();

  const onOpen = async () => {
    const current = ask();
    setMaking(true);
    const made = await makeReport().catch((error: unknown) => {
      logFailure('No report made : ', error);
      return '';
    });
    if (!current()) return;
    setLink(made);
    setMaking(false);
    if (made === '') sayLater();
  };
  const copy = async () => {
    await copyText(link);
    later(300, () => InfoAlert('Link Copied To Clipboard!'));
  };
  const [download, downloading] = useAction(async () => {
    try {
      await downloadFile({ address: link, name: fileName() });
    } catch (error) {
      logFailure('BLOB ERROR -> ', error);
      sayLater();
    }
  });

  const ready = link !== '' && !making;
  return (
    <Sheet control={control} title="Share" titleStyle={type.heading} onOpened={() => void onOpen()} onClosed={onClosed}>
      <View style={styles.content}>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Copy Link"
          aria-busy={making}
          disabled={!ready}
          style={({ pressed }) => [styles.link, pressed && styles.pressed]}
          onPress={() => void copy()}
        >
          {making ? <ActivityIndicator size={24} color={colors.primary} /> : <Icon name="link-variant" color={colors.primary} />}
          <Text numberOfLines={1} style={styles.address}>
            {`${link.slice(0, 20)}....${link.slice(-8)}`}
          </Text>
          <Text style={[styles.copy, !ready && styles.off]}>Copy Link</Text>
        </Pressable>
        <Text style={type.small}>Anyone with this link can view this file</Text>
        {!ready && !making ? (
          <Button label="Try again" icon="refresh" onPress={() => void onOpen()} />
        ) : (
          <Button label="Download" icon="download" busy={downloading} disabled={!ready} onPress={() => void download()} />
        )}
      </View>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  content: { gap: space.m, padding: space.l, paddingTop: 0 },
  link: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch,
    paddingHorizontal: space.l,
    borderWidth: 1,
    borderColor: colors.line,
    borderRadius: radius.pill,
  },
  pressed: { backgroundColor: colors.selected },
  address: { ...type.body, flex: 1 },
  copy: { ...type.label, color: colors.primary },
  off: { color: colors.outline },
});
