import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { IconButton } from '@/components/buttons/IconButton';
import { notStoredOrConflict, SweetAlert } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { FormScroll } from '@/components/fields/FormScroll';
import { SearchField } from '@/components/fields/SearchField';
import { TextField } from '@/components/fields/TextField';
import { Icon } from '@/components/Icon';
import { NotLoaded } from '@/components/lists/ListStates';
import { MemberRow } from '@/components/MemberRow';
import { Notice } from '@/components/Notice';
import { FloatingList } from '@/components/overlay/FloatingList';
import { FullPage } from '@/components/overlay/FullPage';
import { TopTabBar } from '@/components/TopTabBar';
import { isLargeText, wrapIfLargeText } from '@/components/textScale';
import { getProjectClient, NOT_INVITED, type ProjectClient } from '@/domain/projects/requests';
import { editQuotation, getQuotationApprovers } from '@/domain/quotations/requests';
import type { QuotationMember } from '@/domain/quotations/types';
import { listInData, type Loaded, useAction, useLoaded } from '@/services/loading';
import { isConflict } from '@/services/requests';
import { useRenewedSaveId } from '@/services/saveId';
import { useRight } from '@/services/signedInUser';
import { containsText } from '@/services/textFilter';
import { colors, fonts, radius, space, touch, type } from '@/theme';
import { AddMe, approvalKinds, FindMe, newShare, RemoveMe, type Share, sharedRecord } from '../share';
import type { Review } from '../useQuotation';

type Props = { visible: boolean; onClose: () => void; review: Review; onShared: () => void };

const tabs = [{ title: 'Share With Team' }, { title: 'Share With Client' }];

/** The form in which the user sends a changed quotation for approval. Keeps the user's choices while the quotation is open. */
export function ApprovalRequest({ visible, onClose, review, onShared }: Props) {
  const { shown, known, editing } = review;
  const { projectId } = shown;
  const maySendToClient = useRight('quotation', 'clientShare');
  const [share, setShare] = useState(newShare);
  const [open, setOpen] = useState<'approvers' | 'watchers' | undefined>('approvers');
  const members = useLoaded(projectId, () => getQuotationApprovers(projectId), listInData<QuotationMember>);
  const client = useLoaded(projectId, () => getProjectClient(projectId), (found: ProjectClient) => found);
  const change = (changes: Partial<Share>) => setShare((before) => ({ ...before, ...changes }));
  const toggle = (section: 'approvers' | 'watchers') => setOpen(open === section ? undefined : section);

  // A retry sends the same id. After a lost answer it neither notifies the approvers twice nor resets an approval.
  const [saveId, renewSaveId] = useRenewedSaveId(shown._id);
  const [send, sending] = useAction(async () => {
    const clientId = client.data?.clientId ?? '';
    if (share.isForClient && !clientId) {
      if (client.failed) void client.reload();
      return SweetAlert(client.data ? 'This project has no client!' : 'Try again later !!!', 'error');
    }
    const record = sharedRecord(shown, share, clientId);
    const { error } = await editQuotation(shown._id, 'share', record, saveId);
    if (error) {
      notStoredOrConflict('Error while sharing a quotation : ', error);
      // Put what the user has typed over the latest prices, for which the button waits. An earlier version that they chose stays.
      if (isConflict(error)) await review.reload(editing || shown._id !== known._id ? known : shown);
      return;
    }
    renewSaveId();
    onShared();
    await review.shared(shown, record);
  });

  const kindName = approvalKinds.find(({ kind }) => kind === share.kind)?.name;

  const approvers = (
    <>
      <View style={styles.section}>
        <Text style={styles.heading}>{`Add Approver (${share.approvers.length})`}</Text>
        <FloatingList
          rows={approvalKinds}
          text={({ name }) => name}
          isSelected={({ kind }) => kind === share.kind}
          onPick={({ kind }) => change({ kind, ...(open === 'approvers' && { approvers: [] }) })}
          edge="right"
          width={200}
          buttonLabel={kindName}
          buttonStyle={styles.kind}
          button={() => (
            <>
              <Text style={styles.kindName}>{kindName}</Text>
              <Icon name="menu-down" size={20} color={colors.primary} />
            </>
          )}
        />
        <Chevron open={open === 'approvers'} label="approvers" onPress={() => toggle('approvers')} />
      </View>
      {open === 'approvers' && (
        <Members
          members={members}
          chosen={share.approvers}
          badgeOf={share.kind === 2 ? (id) => places[share.approvers.findIndex(({ _id }) => _id === id)] : undefined}
          onAdd={(member) => change({ approvers: AddMe(share, member) })}
          onRemove={({ _id }) => change({ approvers: RemoveMe(share.approvers, _id) })}
        />
      )}
    </>
  );
  const watchers = (
    <>
      <View style={styles.section}>
        <Text style={styles.heading}>{`Add Watchers (${share.watchers.length})`}</Text>
        {!share.isForClient && <Chevron open={open === 'watchers'} label="watchers" onPress={() => toggle('watchers')} />}
      </View>
      {(share.isForClient || open === 'watchers') && (
        <Members
          members={members}
          chosen={share.watchers}
          onAdd={(member) => change({ watchers: [...share.watchers, member] })}
          onRemove={({ _id }) => change({ watchers: RemoveMe(share.watchers, _id) })}
        />
      )}
    </>
  );

  return (
    <FullPage visible={visible} onDismiss={onClose}>
      <View style={styles.page}>
        <View style={styles.header}>
          <Text accessibilityRole="header" style={styles.title}>
            Approval Request
          </Text>
          <IconButton icon="close" label="Close" color={colors.text} onPress={onClose} />
        </View>
        <TopTabBar
          tabs={maySendToClient ? tabs : tabs.slice(0, 1)}
          at={share.isForClient ? 1 : 0}
          scrollable={false}
          look={{ text: { ...type.body, fontFamily: fonts.bold } }}
          onOpen={(at) => change({ isForClient: at === 1 })}
        />
        <FormScroll contentStyle={styles.content}>
          {share.isForClient ? (
            <>
              <TextField label="Email*" value={client.data?.email ?? ''} editable={false} style={styles.email} />
              {client.data?.isInvited === false && <Notice text={NOT_INVITED} />}
              {watchers}
              {share.isLocked && (
                <View style={styles.locked}>
                  <Icon name="lock" size={20} color={colors.grey} />
                  <Text style={styles.lockedText}> Editing is locked</Text>
                </View>
              )}
            </>
          ) : (
            <>
              {approvers}
              {watchers}
              <View style={styles.lock}>
                <Checkbox label="Lock editing" checked={share.isLocked} onPress={() => change({ isLocked: !share.isLocked })} />
              </View>
            </>
          )}
        </FormScroll>
        <FormFoot label="Submit" busy={sending || (share.isForClient && client.loading)} onPress={() => void send()} />
      </View>
    </FullPage>
  );
}

const places = ['First', 'Second'];

const Chevron = ({ open, label, onPress }: { open: boolean; label: string; onPress: () => void }) => (
  <IconButton
    icon={open ? 'chevron-up' : 'chevron-down'}
    label={`${open ? 'Hide' : 'Show'} ${label}`}
    color={colors.primary}
    onPress={onPress}
  />
);

type MembersProps = {
  members: Loaded<QuotationMember[]>;
  chosen: QuotationMember[];
  badgeOf?: (id: string) => string | undefined;
  onAdd: (member: QuotationMember) => void;
  onRemove: (member: QuotationMember) => void;
};

function Members({ members, chosen, badgeOf, onAdd, onRemove }: MembersProps) {
  const [typed, setTyped] = useState('');
  if (!members.data) return <NotLoaded of={members} />;
  const found = members.data.filter(({ fullName }) => containsText(fullName, typed));
  return (
    <View style={styles.members}>
      <SearchField placeholder="Search by name" left="magnify" value={typed} onChangeText={setTyped} style={styles.search} />
      {found.map((member) => {
        const added = FindMe(chosen, member._id);
        return (
          <MemberRow
            key={member._id}
            member={{ memberName: member.fullName, profilePicture: member.profilePicture }}
            added={added}
            badge={badgeOf?.(member._id)}
            onPress={() => (added ? onRemove(member) : onAdd(member))}
          />
        );
      })}
      {found.length === 0 && <Text style={styles.none}>No Members Found !</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  header: { flexDirection: 'row', alignItems: 'center', minHeight: 56, paddingLeft: space.l, paddingRight: space.xs },
  title: { ...type.title, flex: 1 },
  content: { gap: space.s, paddingHorizontal: 0 },
  section: { flexDirection: 'row', ...wrapIfLargeText(), alignItems: 'center', minHeight: touch, paddingLeft: space.l, paddingRight: space.xs },
  heading: { ...type.label, flex: 1, minWidth: isLargeText() ? 170 : 0 },
  kind: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  kindName: { ...type.label, color: colors.primary },
  members: { paddingBottom: space.s, borderBottomWidth: 1, borderColor: colors.line },
  search: { marginHorizontal: space.l, marginBottom: space.s },
  none: { ...type.body, padding: space.l, textAlign: 'center', color: colors.textSoft },
  lock: { paddingHorizontal: space.l },
  email: { paddingHorizontal: space.l },
  locked: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: touch,
    marginHorizontal: space.l,
    paddingHorizontal: space.m,
    borderRadius: radius.field,
    backgroundColor: colors.quiet,
  },
  lockedText: { ...type.body, color: colors.grey },
});
