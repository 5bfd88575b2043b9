import { useState } from 'react';
import { ActivityIndicator, Pressable, StyleSheet, Text, View } from 'react-native';
import { accent } from '@/components/accent';
import { FilePage, FileViewer } from '@/components/attachments/FileViewer';
import { IconButton } from '@/components/buttons/IconButton';
import { BottomBar } from '@/components/feedback/BottomBar';
import { SweetAlert } from '@/components/feedback/snackbar';
import { Icon, type IconName } from '@/components/Icon';
import { FullPage } from '@/components/overlay/FullPage';
import { Pages } from '@/components/Pages';
import { Picture } from '@/components/Picture';
import { Screen } from '@/components/Screen';
import { scaledLines } from '@/components/textScale';
import type { ChatAttachment } from '@/domain/chat/types';
import { fileIconOf } from '@/domain/files/kinds';
import { nameInLink } from '@/domain/files/pictures';
import { getMom } from '@/domain/minutes/requests';
import type { MomRecord } from '@/domain/minutes/types';
import { currentOf, getQuotation } from '@/domain/quotations/requests';
import type { QuoData } from '@/domain/quotations/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useMoveOn } from '@/navigation/useMoveOn';
import { downloadFile } from '@/platform/download';
import { useAction, useLookup } from '@/services/loading';
import { logFailure } from '@/services/requests';
import { colors, radius, space, touch, type } from '@/theme';

type RowProps = {
  icon: IconName;
  name: string;
  /** What kind of record this is, such as "Quotation". Shown until the record's name is loaded. */
  kind?: string;
  /** The user has pressed the row, and its record opens as soon as it has loaded. */
  opening?: boolean;
  onPress: () => void;
  onLongPress?: () => void;
};

/** A record or file that was sent with a message, as a row with its name. */
export const SharedRow = ({ icon, name, kind, opening = false, ...presses }: RowProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={name || kind}
    style={({ pressed }) => [styles.row, pressed && { backgroundColor: accent().soft }]}
    {...presses}
  >
    {opening ? <ActivityIndicator size={24} color={accent().ink} accessibilityLabel="Opening" /> : <Icon name={icon} color={accent().ink} />}
    <Text numberOfLines={2} style={styles.name}>
      {name || kind}
    </Text>
  </Pressable>
);

/** Returns a shared record, and a function that opens its latest version, also if the user presses before it has loaded. */
function useShared<Shared>(id: string, find: (id: string) => Promise<Shared | undefined>, none: string, show: (shared: Shared) => void) {
  const record = useLookup(id, find);
  const moveOn = useMoveOn();
  const [open, opening] = useAction(async () => {
    const latest = record ?? (await find(id));
    if (latest) moveOn(() => show(latest));
    else SweetAlert(none, 'error');
  });
  return { record, open: () => void open(), opening };
}

const findMom = async (id: string) => (await getMom(id)).data;
const findQuotation = async (id: string) => currentOf((await getQuotation(id)).data ?? []);

export const useSharedMom = (id: string, show: (mom: MomRecord) => void) => useShared(id, findMom, 'MOM not Found', show);
export const useSharedQuotation = (id: string, show: (quotation: QuoData) => void) =>
  useShared(id, findQuotation, 'Quotation not Found', show);

/** Shared meeting minutes, under their latest title. */
export function SentMOMCard({ attachedMom: { id, name } }: { attachedMom: ChatAttachment }) {
  const navigation = useStaffNavigation();
  const { record, open, opening } = useSharedMom(id, (data) => navigation.navigate('Single_Mom', { data }));
  return <SharedRow icon="note-text" name={record?.title ?? name} opening={opening} onPress={open} />;
}

export function SentQuotationsCard({ boq: { id, name } }: { boq: ChatAttachment }) {
  const navigation = useStaffNavigation();
  const { record, open, opening } = useSharedQuotation(id, (quoData) => navigation.navigate('Single_Quotation', { quoData }));
  return <SharedRow icon="file-document-edit" name={record?.BOQName ?? name} opening={opening} onPress={open} />;
}

const useDownload = ({ link, name }: ChatAttachment) =>
  useAction(() =>
    downloadFile({ address: link, name }).catch((error: unknown) => {
      logFailure('Error while downloading a file : ', error);
      SweetAlert('could not download file !!!', 'error');
    }),
  );

/** A sent file that isn't a picture. */
export function SentFileCard({ file }: { file: ChatAttachment }) {
  const [isOpen, setOpen] = useState(false);
  const name = nameOf(file);
  const [download, loading] = useDownload({ ...file, name });
  return (
    <View style={[styles.row, styles.file]}>
      <Pressable accessibilityRole="button" accessibilityLabel={`Open ${name}`} style={styles.opener} onPress={() => setOpen(true)}>
        <Icon name={fileIconOf(file.link)} color={colors.primary} />
        <Text numberOfLines={scaledLines(1)} style={styles.name}>
          {name}
        </Text>
      </Pressable>
      <IconButton icon="download" label={`Download ${name}`} busy={loading} onPress={() => void download()} />
      <FileViewer link={isOpen ? file.link : undefined} name={name} onClose={() => setOpen(false)} />
    </View>
  );
}

const nameOf = ({ link, name }: ChatAttachment) => name || nameInLink(link);

type ImageBoxProps = { filesArr: ChatAttachment[]; /** Called with the index of the pressed picture. */ onPress: (at: number) => void };

/** The first three pictures of a message, and how many more there are. */
export function ImageBox({ filesArr, onPress }: ImageBoxProps) {
  const picture = (at: number) => {
    const more = at === 2 && filesArr.length > 3 && `+${filesArr.length - 3}`;
    return (
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Open ${nameOf(filesArr[at])}${more ? `, ${more}` : ''}`}
        style={styles.picture}
        onPress={() => onPress(at)}
      >
        <Picture uri={filesArr[at].link} style={styles.picture} />
        {more && (
          <View style={styles.more}>
            <Text style={styles.count}>{more}</Text>
          </View>
        )}
      </Pressable>
    );
  };
  return (
    <View style={[styles.grid, { height: filesArr.length === 2 ? HALF : 2 * HALF }]}>
      {picture(0)}
      {filesArr.length > 1 && (
        <View style={styles.column}>
          {picture(1)}
          {filesArr.length > 2 && picture(2)}
        </View>
      )}
    </View>
  );
}

type AllImagesModalProps = {
  showAllImagesModal: boolean;
  setShowAllImagesModal: (shown: boolean) => void;
  filesArr: ChatAttachment[];
  /** The index of the picture that the view opens with. */
  first?: number;
  /** Given only while the user can still delete the message. */
  onDelete?: () => void;
};

export const AllImagesModal = ({ showAllImagesModal, setShowAllImagesModal, ...view }: AllImagesModalProps) => (
  <FullPage visible={showAllImagesModal} onDismiss={() => setShowAllImagesModal(false)}>
    <ImageView {...view} onBack={() => setShowAllImagesModal(false)} />
  </FullPage>
);

/** Has its own state for each picture: the user can go on to the next one while this one downloads. */
function DownloadPicture({ file }: { file: ChatAttachment }) {
  const [download, loading] = useDownload(file);
  return <IconButton icon="download" label="Download picture" busy={loading} onPress={() => void download()} />;
}

/** Lets the user page through the pictures of a message. */
function ImageView({ filesArr, first = 0, onDelete, onBack }: Pick<AllImagesModalProps, 'filesArr' | 'first' | 'onDelete'> & { onBack: () => void }) {
  const [at, setAt] = useState(first);
  const name = nameOf(filesArr[at]);
  const buttons = (
    <>
      <DownloadPicture key={at} file={{ ...filesArr[at], name }} />
      {onDelete && <IconButton icon="delete-outline" label="Delete message" onPress={onDelete} />}
    </>
  );
  return (
    <Screen title={name} onBack={onBack} right={buttons}>
      <Pages
        at={at}
        onChange={setAt}
        pages={filesArr.map(({ link }, place) => ({
          key: `${place} ${link}`,
          // Load only the visible picture and its neighbours: on a poor connection, a dozen at once would delay the next one.
          content: Math.abs(place - at) < 2 && <FilePage link={link} />,
        }))}
      />
      {filesArr.length > 1 && (
        <BottomBar style={styles.pager}>
          <IconButton icon="chevron-left" label="Previous picture" disabled={at === 0} onPress={() => setAt(at - 1)} />
          <Text style={type.label}>{`${at + 1}/${filesArr.length}`}</Text>
          <IconButton icon="chevron-right" label="Next picture" disabled={at === filesArr.length - 1} onPress={() => setAt(at + 1)} />
        </BottomBar>
      )}
    </Screen>
  );
}

const HALF = 68;

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch,
    paddingHorizontal: space.s,
    borderRadius: radius.card,
    backgroundColor: colors.surface,
  },
  file: { paddingRight: 0 },
  opener: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  name: { ...type.label, flex: 1 },
  grid: { flexDirection: 'row', gap: 2, overflow: 'hidden', borderRadius: radius.card },
  column: { flex: 1, gap: 2 },
  picture: { flex: 1 },
  more: { ...StyleSheet.absoluteFill, alignItems: 'center', justifyContent: 'center', backgroundColor: 'rgba(0,0,0,0.5)' },
  count: { ...type.heading, color: colors.white },
  pager: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', padding: space.xs },
});
