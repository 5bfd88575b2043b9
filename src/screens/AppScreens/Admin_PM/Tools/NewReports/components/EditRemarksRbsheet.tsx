import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { StepFoot } from '@/components/reports/StepFoot';
import { colors, radius, space, type } from '@/theme';
import { teamReport } from '../sample';
import { AddAttachmentRbsheet } from './AddAttachmentRbsheet';
import { Attachments, Thumbnails } from './parts';

/** Shows the remarks of a team's report. Files that the user attaches here are lost when the sheet closes. */
export function EditRemarksRbsheet({ editRemarksRbsheetRef }: { editRemarksRbsheetRef: SheetControl }) {
  const attach = useSheet();
  const [links, setLinks] = useState<string[]>([]);
  return (
    <>
      <Sheet control={editRemarksRbsheetRef} height={370} title="Edit Remarks" onClosed={() => setLinks([])}>
        <View style={styles.content}>
          <Text style={styles.remark}>{teamReport.remark}</Text>
          <Attachments onAttach={attach.open} onCamera={() => {}} />
          <ScrollView horizontal showsHorizontalScrollIndicator={false} contentContainerStyle={styles.strip}>
            <Thumbnails links={links} />
          </ScrollView>
        </View>
        <StepFoot back={{ label: 'Cancel', onPress: () => editRemarksRbsheetRef.close() }} next={{ label: 'Save', onPress: () => {} }} />
      </Sheet>
      <AddAttachmentRbsheet addAttachmentRbsheetRef={attach} setAllAttachments={setLinks} />
    </>
  );
}

const styles = StyleSheet.create({
  content: { flex: 1, gap: space.s, paddingHorizontal: space.l },
  remark: { ...type.body, minHeight: 84, padding: space.m, borderWidth: 1, borderColor: colors.line, borderRadius: radius.field },
  strip: { gap: space.s },
});
