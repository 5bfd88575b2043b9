import { StyleSheet, Text, View } from 'react-native';
import { SheetOption } from '@/components/buttons/SheetOption';
import { notStored } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { getQuotationLogs, pdfAddress } from '@/domain/quotations/requests';
import { getQuotationStatus } from '@/domain/quotations/status';
import type { QuoData, QuotationLog } from '@/domain/quotations/types';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { downloadFile } from '@/platform/download';
import { formatDate } from '@/services/dates';
import { latestFirst, useAction, useLoaded } from '@/services/loading';
import { bearer } from '@/services/requests';
import { useLater } from '@/services/timing';
import { colors, space, type } from '@/theme';

type Props = { control: SheetControl; listed: QuoData; /** Name of the downloaded file. */ name?: string };

/** Lets the user download a quotation or read its log. */
export function QuotationOptions({ control, listed, name }: Props) {
  const { _id, boqUid, BOQName } = listed;
  const logSheet = useSheet();
  const later = useLater();
  const logs = useLoaded(boqUid, () => getQuotationLogs(boqUid), latestFirst<QuotationLog>, { atOnce: false });
  useReloadOnFocus(logs);

  const fileName = `${name || BOQName}.pdf`;
  const [download, downloading] = useAction(async () => {
    try {
      await downloadFile({ address: pdfAddress(_id), name: fileName, headers: bearer() });
      control.close();
    } catch (error) {
      notStored('BLOB ERROR -> ', error as Error);
    }
  });
  const Viewlogs = () => {
    later(500, () => control.close());
    later(1200, () => logSheet.open());
  };

  return (
    <>
      <Sheet control={control} height={183}>
        <SheetOption icon="download" label="Download" busy={downloading} onPress={() => void download()} />
        <SheetOption icon="history" label="View Log/Details" onPress={Viewlogs} />
      </Sheet>
      <Sheet control={logSheet} height={400} title="Logs Details">
        <LoadedList
          list={logs}
          empty={<Text style={styles.none}>No logs yet</Text>}
          style={styles.list}
          drawRow={(log) => (
            <View style={styles.log}>
              <Icon name="file-document-outline" color={colors.primary} />
              <View style={styles.texts}>
                <Text style={type.label}>{`${log.BOQName} ${getQuotationStatus(log) ?? ''}`}</Text>
                <Text style={type.small}>{formatDate(log.createdTime, 'Do MMMM YY , h:mm A')}</Text>
              </View>
            </View>
          )}
        />
      </Sheet>
    </>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, paddingHorizontal: space.l, paddingBottom: space.l },
  log: { flexDirection: 'row', alignItems: 'center', gap: space.m },
  texts: { flex: 1 },
  none: { ...type.body, textAlign: 'center', color: colors.textSoft },
});
