import { type ReactElement, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { SearchBar } from '@/components/fields/searchBars';
import { Icon } from '@/components/Icon';
import { EmptyState, NoneFound } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { TemplateChip } from '@/components/minutes/TemplateChip';
import { scaledLines } from '@/components/textScale';
import type { Chat } from '@/domain/chat/connection';
import type { ChatAttachment } from '@/domain/chat/types';
import { useCompanyDetails } from '@/domain/company/useCompanyDetails';
import { getMoms } from '@/domain/minutes/requests';
import type { MomRecord } from '@/domain/minutes/types';
import { getQuotations } from '@/domain/quotations/requests';
import type { QuoData } from '@/domain/quotations/types';
import { constants } from '@/services/constants';
import { formatDate } from '@/services/dates';
import { currencyFormat } from '@/services/inputChecks';
import { listOf, type Loaded, useAction, useLoaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { colors, radius, space, type } from '@/theme';

type HostProps = { chat: Chat; roomId: string; projectId: string; projectName: string };

type Props<Row> = Omit<HostProps, 'projectId'> & {
  control: SheetControl;
  title: string;
  list: Loaded<Row[]>;
  empty: ReactElement;
  /** Returns the attachment that the message carries for a record. */
  entryOf: (row: Row) => ChatAttachment;
  field: 'attachedMom' | 'attachedQuotation';
  noun: string;
  drawRow: (row: Row) => ReactElement;
};

/** Lets the user tick records of a project and send them in a message. Records that the search hides stay ticked. */
function Choice<Row>({ control, title, projectName, list, entryOf, drawRow, field, noun, chat, roomId, empty }: Props<Row>) {
  const [text, setText] = useState('');
  const [selected, setSelected] = useState<ChatAttachment[]>([]);
  const shown = list.data?.filter((row) => text === '' || containsText(entryOf(row).name?.trim(), text));
  const toggle = (entry: ChatAttachment) => {
    const left = selected.filter(({ id }) => id !== entry.id);
    setSelected(left.length < selected.length ? left : [...selected, entry]);
  };
  // The user can still press the button while the sheet closes: `useAction` ignores that press.
  const [send] = useAction(async () => {
    if (selected.length === 0) return;
    control.close();
    await chat.send('newMessage', { roomId, text: `Attached ${selected.length} ${noun}`, [field]: selected });
  });
  return (
    <>
      <Text accessibilityRole="header" style={styles.title}>
        {title}
      </Text>
      <Text numberOfLines={scaledLines(1)} style={styles.project}>
        {projectName}
      </Text>
      <View style={styles.search}>
        <SearchBar searchFunction={setText} />
      </View>
      <View style={styles.list}>
        <LoadedList
          list={list}
          rows={shown}
          keyOf={(row) => entryOf(row).id}
          empty={list.data?.length ? <NoneFound by="search" /> : empty}
          drawRow={(row) => {
            const entry = entryOf(row);
            const isTicked = selected.some(({ id }) => id === entry.id);
            return (
              <Pressable
                accessibilityRole="checkbox"
                aria-checked={isTicked}
                accessibilityLabel={entry.name}
                style={({ pressed }) => [styles.row, pressed && styles.pressed]}
                onPress={() => toggle(entry)}
              >
                <Icon name={isTicked ? 'checkbox-marked' : 'checkbox-blank-outline'} color={isTicked ? colors.primary : undefined} />
                {drawRow(row)}
              </Pressable>
            );
          }}
        />
      </View>
      <View style={styles.foot}>
        <Button kind="text" label="Cancel" onPress={() => control.close()} />
        <Button label="Send" disabled={!shown?.length} onPress={() => void send()} />
      </View>
    </>
  );
}

const Texts = ({ name, detail }: { name: string; detail: string }) => (
  <View style={styles.texts}>
    <Text numberOfLines={scaledLines(1)} style={type.label}>
      {name}
    </Text>
    <Text numberOfLines={scaledLines(1)} style={type.small}>
      {detail}
    </Text>
  </View>
);

const momEntry = ({ _id, title }: MomRecord, projectId: string): ChatAttachment => ({
  link: `${constants.BASE_URL}/mom/mominnerpage/${projectId}/${_id}`,
  name: title,
  id: _id,
});

/** The chat has its own colours for the "Notes" chip. */
const notesLook = { color: '#7148AF', backgroundColor: '#F1EDF8' };

function Moms(props: HostProps & { control: SheetControl }) {
  const list = useLoaded(props.projectId, () => getMoms(props.projectId, 0), listOf);
  return (
    <Choice
      {...props}
      title="Select MOM"
      field="attachedMom"
      noun="MOM's"
      list={list}
      entryOf={(mom) => momEntry(mom, props.projectId)}
      empty={<EmptyState icon="note-text-outline" title="No minutes" />}
      drawRow={({ title, createdAt, template }) => (
        <>
          <Texts name={title} detail={formatDate(createdAt, 'D MMM YY')} />
          <TemplateChip template={template} style={template === 'Notes' && notesLook} />
        </>
      )}
    />
  );
}

const quotationEntry = ({ boqUid, BOQName }: QuoData): ChatAttachment => ({
  link: `${constants.BASE_URL}/quotation/new-quotation/${boqUid}?tab=all`,
  name: BOQName,
  id: boqUid,
});

function Quotations(props: HostProps & { control: SheetControl }) {
  const list = useLoaded(props.projectId, () => getQuotations(props.projectId), listOf);
  const { currencySymbol = '' } = useCompanyDetails();
  return (
    <Choice
      {...props}
      title="Select Quotation"
      field="attachedQuotation"
      noun="Quotation's"
      list={list}
      entryOf={quotationEntry}
      empty={<EmptyState icon="file-document-edit-outline" title="No quotations" />}
      drawRow={({ BOQName, createdTime, versionName, total }) => (
        <>
          <Texts name={BOQName} detail={[formatDate(createdTime, 'D MMM YY'), versionName].filter(Boolean).join('  •  ')} />
          <Text style={type.label}>{`${currencySymbol} ${currencyFormat(total) ?? ''}`}</Text>
        </>
      )}
    />
  );
}

type SheetProps = HostProps & { control: SheetControl };

const HEIGHT = 480;

/** Lets the user send a project's published meeting minutes. */
export const MOMBottomSheet = (props: SheetProps) => (
  <Sheet control={props.control} handle={false} closesOutside={false} height={HEIGHT}>
    <Moms {...props} />
  </Sheet>
);

export const QuotationBottomSheet = (props: SheetProps) => (
  <Sheet control={props.control} handle={false} closesOutside={false} height={HEIGHT}>
    <Quotations {...props} />
  </Sheet>
);

const styles = StyleSheet.create({
  title: { ...type.title, paddingTop: space.l, paddingHorizontal: space.l },
  project: { ...type.body, color: colors.textSoft, paddingHorizontal: space.l },
  search: { alignItems: 'center', paddingVertical: space.s },
  list: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: 56, marginHorizontal: space.m, paddingHorizontal: space.s, borderRadius: radius.card },
  pressed: { backgroundColor: colors.selected },
  texts: { flex: 1 },
  foot: { flexDirection: 'row', justifyContent: 'flex-end', gap: space.s, padding: space.m, borderTopWidth: 1, borderColor: colors.line },
});
