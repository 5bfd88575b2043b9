import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { AttachmentTiles } from '@/components/attachments/AttachmentTiles';
import { FileViewer } from '@/components/attachments/FileViewer';
import { openOutside } from '@/components/attachments/openFile';
import { CommentThread } from '@/components/comments/CommentThread';
import { useThread } from '@/components/comments/useThread';
import { FormScroll } from '@/components/fields/FormScroll';
import { HtmlView } from '@/components/html/HtmlView';
import { TemplateChip } from '@/components/minutes/TemplateChip';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { PictureOverlay } from '@/components/PictureOverlay';
import { Screen } from '@/components/Screen';
import { textScale, wrapIfLargeText } from '@/components/textScale';
import { isLogPicture, isPdf } from '@/domain/files/pictures';
import { meetingDay } from '@/domain/minutes/days';
import { bySection, isSelection } from '@/domain/minutes/material';
import { notifyMomComment } from '@/domain/minutes/notices';
import { pointsHtml } from '@/domain/minutes/points';
import {
  getMomComments,
  getMomItemComments,
  getUnreadMomComments,
  readMomComments,
  sendMomComment,
  sendMomItemComment,
} from '@/domain/minutes/requests';
import type { MomComment, MomRecord, StoredMaterialItem } from '@/domain/minutes/types';
import { getProjectToEdit } from '@/domain/projects/requests';
import type { StaffRoutes } from '@/navigation/routes';
import { listOf, useLoaded, useLookup } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { useSignedInUserId } from '@/services/signedInUser';
import { isSameText } from '@/services/textFilter';
import { card, colors, space, tag, tagColors, type } from '@/theme';
import { Attendees } from './components/Attendees';
import { MaterialCard } from './components/MaterialCard';
import { MomChatCard, OwnBadge } from './components/MomChatCard';

/** The heading above the text, by template. Templates that are missing here are material selections. */
const headings: Record<string, string | undefined> = { Minutes: 'Points', Agenda: 'Agenda', Notes: 'Notes', Discussion: 'Points' };

/** Returns how many comments the signed-in user hasn't read, and marks them as read. */
async function openComments(momId: string) {
  const { data } = await getUnreadMomComments(momId);
  void readMomComments(momId).then(({ error }) => error && logFailure('Error while marking minutes as read : ', error));
  return data?.unreadMomCommentsCount ?? 0;
}

/** Shows published meeting minutes with their comments. */
export function SingleMom() {
  const { data: mom, projectName } = useRoute<RouteProp<StaffRoutes, 'Single_Mom'>>().params;
  const { _id, title, location, template, shareWith = [] } = mom;
  const heading = headings[template];

  const unread = useLookup(_id, openComments) ?? 0;

  return (
    <Screen title="MOM">
      <FormScroll>
        <Text style={type.title}>{title}</Text>
        <View style={styles.facts}>
          <Text style={styles.fact}>{[meetingDay(mom, 'D MMMM YYYY'), location].filter(Boolean).join('  ·  ')}</Text>
          <View style={styles.template}>
            {textScale() === 1 && <Text style={styles.fact}>·</Text>}
            <TemplateChip template={template} />
          </View>
        </View>
        {template !== 'Notes' && <Attendees addresses={shareWith} />}
        {heading ? <Points heading={heading} mom={mom} /> : <Materials mom={mom} />}
        {template !== 'Notes' && <Comments mom={mom} projectName={projectName} unread={unread} />}
      </FormScroll>
    </Screen>
  );
}

function Points({ heading, mom }: { heading: string; mom: MomRecord }) {
  const { attachments = [] } = mom;
  const [file, setFile] = useState<string>();
  const open = (link: string) => {
    if (isLogPicture(link) || isPdf(link)) return setFile(link);
    openOutside(link);
  };
  return (
    <View style={styles.card}>
      <Text accessibilityRole="header" style={type.heading}>
        {heading}
      </Text>
      <HtmlView html={pointsHtml(mom)} />
      {attachments.length > 0 && <AttachmentTiles showsFileIcon links={attachments} isPicture={isLogPicture} onOpen={open} />}
      <FileViewer link={file} onClose={() => setFile(undefined)} />
    </View>
  );
}

type CommentsProps = { mom: MomRecord; projectName?: string; /** How many comments the signed-in user hasn't read. */ unread: number };

function Comments({ mom, projectName, unread }: CommentsProps) {
  const userId = useSignedInUserId();
  const thread = useThread(mom._id, {
    load: () => getMomComments(mom._id),
    read: listOf<MomComment>,
    post: (text, saveId) => sendMomComment(mom, text, saveId),
    onSent: () => void notifyMomComment(mom, projectName),
  });
  const { data, failed } = thread.comments;
  const count = data?.length ?? 0;
  const project = useLoaded(mom.projectId, () => getProjectToEdit(mom.projectId), ({ projects }) => projects?.[0]);
  const client = project.data?.clientEmail;
  const clientReads = Boolean(client) && (mom.shareWith ?? []).some((one) => isSameText(client, one));
  // Staff comment on each item of a material selection, but clients on all of it: show those if there are any.
  if (isSelection(mom.template) && (data ? count === 0 : !failed)) return null;
  return (
    <>
      <View style={styles.facts}>
        <Text accessibilityRole="header" style={type.heading}>{`Comments ${count > 0 ? `(${count})` : ''}`}</Text>
        {unread > 0 && <Text style={styles.unread}>{`${unread} new`}</Text>}
      </View>
      <CommentThread
        thread={thread}
        clientReads={clientReads}
        placeholder="Add comment"
        author={<OwnBadge />}
        drawComment={(comment) => <MomChatCard comment={comment} userId={userId} />}
      />
    </>
  );
}

function Materials({ mom }: { mom: MomRecord }) {
  const [picture, setPicture] = useState<string>();
  const [item, setItem] = useState<StoredMaterialItem>();
  const sheet = useSheet();
  const openComments = (chosen: StoredMaterialItem) => {
    setItem(chosen);
    sheet.open();
  };
  return (
    <>
      {bySection(mom.items ?? []).map(([name, items]) => (
        <MaterialCard key={name} name={name} items={items} onComments={openComments} onPicture={setPicture} />
      ))}
      <PictureOverlay whole uri={picture} onClose={() => setPicture(undefined)} />
      <Sheet control={sheet} height={500} title={`Comments on ${item?.boqItem ?? ''}`}>
        {item && <ItemComments mom={mom} itemId={item._id} />}
      </Sheet>
    </>
  );
}

function ItemComments({ mom, itemId }: { mom: MomRecord; itemId: string }) {
  const userId = useSignedInUserId();
  const thread = useThread(itemId, {
    load: () => getMomItemComments(itemId),
    read: listOf<MomComment>,
    post: (text, saveId) => sendMomItemComment(mom, itemId, text, saveId),
  });
  return (
    <CommentThread
      atFoot
      thread={thread}
      placeholder="Add comments..."
      drawComment={(comment) => <MomChatCard comment={comment} userId={userId} />}
    />
  );
}

const styles = StyleSheet.create({
  facts: { flexDirection: 'row', alignItems: 'center', gap: space.s, ...wrapIfLargeText() },
  fact: { ...type.body, flexShrink: 1, minWidth: 0, color: colors.textSoft },
  template: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  unread: { ...tag, ...tagColors.violet, paddingVertical: 2 },
  card: { minHeight: 100, gap: space.s, padding: space.m, ...card },
});
