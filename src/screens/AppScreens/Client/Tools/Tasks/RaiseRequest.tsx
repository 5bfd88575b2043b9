import { randomUUID } from 'expo-crypto';
import { useState } from 'react';
import { ActivityIndicator, Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { pickFile } from '@/components/attachments/pickFile';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { InputBox4 } from '@/components/fields/formInputKit';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon } from '@/components/Icon';
import { FullPage } from '@/components/overlay/FullPage';
import { Screen } from '@/components/Screen';
import { nameInLink } from '@/domain/files/pictures';
import { useAction } from '@/services/loading';
import { shortFileName } from '@/services/names';
import { colors, radius, space, touch, type } from '@/theme';

type RequestAttachment = { uuId: string; fileName: string; fileLink: string };

type Props = { visible: boolean; onClose: () => void };

/** The form for a request by the client. No screen opens it yet, and "Submit" has no effect. */
export function RaiseRequest({ visible, onClose }: Props) {
  const [name, setName] = useState('');
  const [note, setNote] = useState('');
  const [attachments, setAttachments] = useState<RequestAttachment[]>([]);
  const [attach, attaching] = useAction(async () => {
    const fileLink = await pickFile();
    if (fileLink) setAttachments((before) => [...before, { uuId: randomUUID(), fileName: nameInLink(fileLink), fileLink }]);
  });
  return (
    <FullPage visible={visible} onDismiss={onClose}>
      <Screen title="Raise a Request" onBack={onClose}>
        <FormScroll>
          <InputBox4 label="REQUEST NAME" placeholderText="Enter Request Name" value={name} setValue={setName} />
          <InputBox4 multiline label="NOTE" placeholderText="Enter Note" value={note} setValue={setNote} />
          <Pressable
            accessibilityRole="button"
            accessibilityLabel="Add Attachment"
            style={({ pressed }) => [styles.attach, pressed && styles.pressed]}
            onPress={() => void attach()}
          >
            {attaching ? <ActivityIndicator size={20} color={colors.client} /> : <Icon name="paperclip" size={20} color={colors.client} />}
            <Text style={styles.attachText}>Add Attachment</Text>
          </Pressable>
          {attachments.length > 0 && (
            <ScrollView
              horizontal
              keyboardShouldPersistTaps="handled"
              showsHorizontalScrollIndicator={false}
              contentContainerStyle={styles.chips}
            >
              {attachments.map(({ uuId, fileName }) => (
                <View key={uuId} style={styles.chip}>
                  <Text style={type.small}>{shortFileName(fileName)}</Text>
                  <IconButton
                    icon="close"
                    size={16}
                    color={colors.error}
                    label={`Remove ${fileName}`}
                    onPress={() => setAttachments((before) => before.filter((one) => one.uuId !== uuId))}
                  />
                </View>
              ))}
            </ScrollView>
          )}
        </FormScroll>
        <Button label="SUBMIT" style={styles.submit} onPress={() => {}} />
      </Screen>
    </FullPage>
  );
}

const styles = StyleSheet.create({
  attach: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  pressed: { opacity: 0.6 },
  attachText: { ...type.label, color: colors.clientInk },
  chips: { gap: space.s },
  chip: { flexDirection: 'row', alignItems: 'center', paddingLeft: space.m, borderRadius: radius.pill, backgroundColor: colors.quiet },
  submit: { margin: space.l },
});
