import { type RouteProp, useRoute } from '@react-navigation/native';
import { useEffect, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FilePreview } from '@/components/attachments/FilePreview';
import { openFile } from '@/components/attachments/openFile';
import { TimedChatCard } from '@/components/comments/ChatCard';
import { CommentThread } from '@/components/comments/CommentThread';
import { type Thread, useThread } from '@/components/comments/useThread';
import { FormScroll } from '@/components/fields/FormScroll';
import { FittedText } from '@/components/FittedText';
import { HtmlView } from '@/components/html/HtmlView';
import { Icon } from '@/components/Icon';
import { MaterialFact } from '@/components/minutes/MaterialFact';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { Picture } from '@/components/Picture';
import { Screen } from '@/components/Screen';
import { fillRow, scaledLines, wrapIfLargeText } from '@/components/textScale';
import { isLogPicture, nameInLink } from '@/domain/files/pictures';
import { meetingDay } from '@/domain/minutes/days';
import { isSelection } from '@/domain/minutes/material';
import { pointsHtml } from '@/domain/minutes/points';
import { getMomComments, readMomComments, sendMomComment } from '@/domain/minutes/requests';
import type { MomComment, StoredMaterialItem } from '@/domain/minutes/types';
import type { ClientRoutes } from '@/navigation/routes';
import { listOf } from '@/services/loading';
import { capitalised } from '@/services/names';
import { logFailure } from '@/services/requests';
import { card, colors, radius, space, touch, type } from '@/theme';

/** Shows published meeting minutes to a client. */
export function ClientMomSpecific() {
  const { data: mom } = useRoute<RouteProp<ClientRoutes, 'MomSpecific'>>().params;
  const { _id, title, location, template, shareWith = [], items = [], attachments = [], commentsCount } = mom;
  const talk = useSheet();
  const thread = useThread(_id, {
    load: () => getMomComments(_id),
    read: listOf<MomComment>,
    post: (text, saveId) => sendMomComment(mom, text, saveId),
  });
  const count = thread.comments.data?.length ?? commentsCount;
  const [file, setFile] = useState<string>();

  const open = (link: string) => openFile(link, () => setFile(link));

  // Opening the minutes marks them as read.
  useEffect(() => {
    void readMomComments(_id).then(({ error }) => error && logFailure('Error while marking minutes as read : ', error));
  }, [_id]);

  return (
    <Screen title="Minutes of Meeting">
      <FormScroll>
        <View style={styles.row}>
          <Text style={styles.title}>{capitalised(title)}</Text>
          <Pressable accessibilityRole="button" accessibilityLabel={count > 0 ? `Comments, ${count}` : 'Comments'} style={styles.talk} onPress={talk.open}>
            <Icon name="message-text-outline" size={20} color={colors.white} />
            {count > 0 && <Text style={styles.count}>{` +${count}`}</Text>}
          </Pressable>
        </View>
        <View style={[styles.row, wrapIfLargeText()]}>
          <Text style={styles.about}>{[meetingDay(mom, 'DD MMMM YYYY'), location].filter(Boolean).join('  •  ')}</Text>
          <Text style={type.label}>{capitalised(template)}</Text>
        </View>
        {/* The zero-width space lets a line break after a comma, but not within an address. */}
        <FittedText style={styles.attendees}>{`Attendees: ${shareWith.join(',\u200B')}`}</FittedText>
        {isSelection(template)
          ? items.map((item) => <ItemSelectionCard key={item._id} data={item} onOpen={open} />)
          : mom.points !== '' && <HtmlView html={pointsHtml(mom)} />}
        {attachments.map((link, at) => (
          <Attachment key={`${at} ${link}`} link={link} onOpen={open} />
        ))}
      </FormScroll>
      <Comments control={talk} thread={thread} />
      <FilePreview file={file === undefined ? undefined : { link: file }} color={colors.client} onClose={() => setFile(undefined)} />
    </Screen>
  );
}

type Opening = { onOpen: (link: string) => void };

/** Shows an attached picture as wide as the screen, and any other file as a button with its name. */
const Attachment = ({ link, onOpen }: Opening & { link: string }) =>
  isLogPicture(link) ? (
    <Picture uri={link} label="Attached picture" fit="contain" style={styles.picture} />
  ) : (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={nameInLink(link)}
      style={({ pressed }) => [styles.file, pressed && styles.pressed]}
      onPress={() => onOpen(link)}
    >
      <Icon name="file-document-outline" color={colors.client} />
      <Text numberOfLines={scaledLines(1)} style={styles.fileName}>
        {nameInLink(link)}
      </Text>
    </Pressable>
  );

/** A material of a material selection. */
const ItemSelectionCard = ({ data, onOpen }: Opening & { data: StoredMaterialItem }) => (
  <View style={styles.item}>
    <View style={styles.choice}>
      <Pressable
        accessibilityRole={data.image ? 'button' : undefined}
        accessibilityLabel={data.image ? `Picture of ${data.boqItem}` : undefined}
        disabled={!data.image}
        onPress={() => onOpen(data.image)}
      >
        <Picture uri={data.image} style={styles.material} />
      </Pressable>
      <View style={styles.facts}>
        <MaterialFact label="Material Type" text={data.materialType} />
        <MaterialFact label="Material Code" text={data.materialCode} />
        <MaterialFact label="Company Name" text={data.company} />
      </View>
    </View>
    <MaterialFact label="BOQ Item" text={data.boqItem} />
    <MaterialFact label="Remark" text={data.remarks} />
  </View>
);

const NEW_FOR = 5000;

const Comments = ({ control, thread }: { control: SheetControl; thread: Thread<MomComment> }) => (
  <Sheet control={control} height={700} title="Comments" onOpened={() => void thread.comments.reload()}>
    <CommentThread
      atFoot
      thread={thread}
      placeholder="Add comments..."
      none="No comments yet"
      drawComment={(comment) => <TimedChatCard showsRole comment={comment} newFor={NEW_FOR} />}
    />
  </Sheet>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { ...type.title, flex: 1, minWidth: 0 },
  talk: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: 2,
    minWidth: touch,
    height: touch,
    paddingHorizontal: space.s,
    borderRadius: radius.pill,
    backgroundColor: colors.client,
  },
  count: { ...type.small, color: colors.white },
  about: { ...type.body, ...fillRow(), minWidth: 0, color: colors.textSoft },
  attendees: { ...type.body, color: colors.textSoft },
  picture: { height: 300, marginHorizontal: -space.l, backgroundColor: colors.quiet },
  file: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    minHeight: 52,
    paddingHorizontal: space.m,
    ...card,
  },
  pressed: { backgroundColor: colors.clientSoft },
  fileName: { ...type.label, flex: 1 },
  item: { gap: space.s, paddingBottom: space.m, borderBottomWidth: 1, borderColor: colors.line },
  choice: { flexDirection: 'row', gap: space.m },
  material: { width: 160, height: 160, borderRadius: radius.card, backgroundColor: colors.quiet },
  facts: { flex: 1, gap: space.m },
});
