import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { AllAttachmentsSheet } from '@/components/attachments/AllAttachmentsSheet';
import { FileViewer } from '@/components/attachments/FileViewer';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { scaledLines } from '@/components/textScale';
import { isPdf } from '@/domain/files/pictures';
import { colors, radius, space, type } from '@/theme';

type Props = {
  caption: string;
  links: string[];
  /** Returns the name under which the form shows a file. */
  nameOf: (link: string) => string;
  onRemove: (link: string) => void;
};

const SHOWN = 2;

/** Shows the names of the first files, and a button that opens the list of all. */
export function AttachedFiles({ caption, links, nameOf, onRemove }: Props) {
  const all = useSheet();
  const [opened, setOpened] = useState<string>();
  return (
    <>
      {links.length > 0 && (
        <View style={styles.files}>
          <Text accessibilityRole="header" style={styles.caption}>
            {caption}
          </Text>
          {links.slice(0, SHOWN).map((link, at) => (
            <View key={`${at} ${link}`} style={styles.chip}>
              <Pressable accessibilityRole="button" accessibilityLabel={`Open ${nameOf(link)}`} style={styles.file} onPress={() => setOpened(link)}>
                <Icon name={isPdf(link) ? 'file-pdf-box' : 'image-outline'} size={20} color={colors.primary} />
                <Text numberOfLines={scaledLines(1)} style={styles.name}>
                  {nameOf(link)}
                </Text>
              </Pressable>
              <IconButton icon="close" size={18} label={`Remove ${nameOf(link)}`} onPress={() => onRemove(link)} />
            </View>
          ))}
          {links.length > SHOWN && <Button kind="text" label={`+${links.length - SHOWN} More`} onPress={all.open} />}
        </View>
      )}
      <AllAttachmentsSheet control={all} links={links} onOpen={setOpened} onRemove={onRemove} />
      <FileViewer link={opened} onClose={() => setOpened(undefined)} />
    </>
  );
}

const styles = StyleSheet.create({
  files: { flexDirection: 'row', flexWrap: 'wrap', alignItems: 'center', gap: space.s },
  caption: { ...type.small, width: '100%' },
  chip: { flexDirection: 'row', alignItems: 'center', maxWidth: '100%', borderWidth: 1, borderColor: colors.line, borderRadius: radius.pill },
  file: { flexDirection: 'row', alignItems: 'center', flexShrink: 1, gap: space.xs, minHeight: 44, paddingLeft: space.m },
  name: { ...type.body, flexShrink: 1 },
});
