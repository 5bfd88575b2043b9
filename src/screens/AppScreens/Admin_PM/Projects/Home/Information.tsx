import dayjs from 'dayjs';
import localizedFormat from 'dayjs/plugin/localizedFormat';
import type { ReactNode } from 'react';
import { Pressable, ScrollView, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Icon, type IconName } from '@/components/Icon';
import { Picture } from '@/components/Picture';
import { isLargeText, wrapIfLargeText } from '@/components/textScale';
import { type AddressKind, openAddress } from '@/platform/openAddress';
import { currencyFormat } from '@/services/inputChecks';
import { logFailure } from '@/services/requests';
import { useRight } from '@/services/signedInUser';
import { colors, radius, space, touch, type } from '@/theme';
import { siteOnMap } from './addresses';
import type { ProjectDetails } from './details';
import { MemberBadges } from './members';

dayjs.extend(localizedFormat);

type Props = {
  details: Partial<ProjectDetails>;
  startDate?: string;
  endDate?: string;
  moreShown: boolean;
  onMore: () => void;
  onMembers: () => void;
  onInvite: () => void;
  onFiles: () => void;
};

const formatted = (date: string | undefined, form: string) => (date ? dayjs(date).format(form) : undefined);

export function Information({ details, startDate, endDate, moreShown, onMore, onMembers, onInvite, onFiles }: Props) {
  const mayInvite = useRight('pmt', 'edit');
  const seesFiles = useRight('fileManager', 'view');
  const { phoneNumber, clientEmail, teamMemberDetails, notes = [], attachments = [] } = details;
  const { width } = useWindowDimensions();
  return (
    <ScrollView contentContainerStyle={styles.page}>
      <Text accessibilityRole="header" style={type.title}>
        {'Project Info '}
      </Text>
      <View style={styles.buttons}>
        <Contact icon="phone-outline" label="Call" kind="phone" address={phoneNumber && `tel:${phoneNumber}`} />
        <Contact icon="email-outline" label="Mail" kind="mail" address={clientEmail && `mailto:${clientEmail}`} />
        <Contact icon="map-marker-outline" label="Location" address={siteOnMap(details)} />
      </View>

      <Row label="Project Name:" value={details.name} />
      <Row label="Created By:" value={details.creatorName} />
      <Row label="Created On:" value={formatted(details.createdAt, 'D MMM, YYYY')} />
      <Row label="Project Admin:" value={details.adminName} />
      <Row label="Start Date:" value={formatted(startDate, 'D MMM ,YYYY')} />
      <Row label="Due Date:" value={formatted(endDate, 'D MMM ,YYYY')} />
      <Row label="Project Members:">
        {teamMemberDetails !== undefined && <MemberBadges members={teamMemberDetails} onPress={onMembers} />}
      </Row>
      <Row label="Client Name:" value={details.clientName} />
      {mayInvite && (
        <Row label="Share with Client:">
          {/* 0 means that nobody has invited the client. Until the client is loaded, an invitation counts as sent. */}
          {details.clientJoinStaus === 0 ? (
            <Button kind="text" label="Invite Client" style={styles.invite} onPress={onInvite} />
          ) : (
            <View style={styles.pending}>
              <Text style={type.body}>Invite Pending</Text>
              <IconButton icon="email-sync-outline" label="Invite again" color={colors.primary} onPress={onInvite} />
            </View>
          )}
        </Row>
      )}
      {seesFiles && (
        <Row label="Files to Share:">
          <Button kind="text" label="Open Files" style={styles.invite} onPress={onFiles} />
        </Row>
      )}
      <Row label="City:" value={details.city} />
      <Row label="Phone:" value={phoneNumber} />
      <Row label="Email:" value={clientEmail} />
      <Row label="Address:" value={details.location} />

      <View style={[styles.more, moreShown && styles.moreShown]}>
        <Pressable
          accessibilityRole="button"
          aria-expanded={moreShown}
          style={styles.moreButton}
          onPress={onMore}
        >
          <Text style={styles.moreLabel}>Additional Details</Text>
          <Icon name={moreShown ? 'chevron-up' : 'chevron-down'} />
        </Pressable>
        {moreShown && (
          <>
            <Row label="Expected Budget:" value={currencyFormat(details.budget)} />
            <Row label={`Area (${details.areaUnit ?? ''}) :`} value={details.area} />
            <Row label="GST/VAT Bill To:" value={details.gstBillTo} />
            <Row label="Exp. Start Date:" value={formatted(details.expectedStartDate, 'D MMM ,YY')} />
            <Row label="Exp. Del. Date:" value={formatted(details.expectedDeliveryDate, 'D MMM ,YY')} />
          </>
        )}
      </View>

      {notes.length > 0 && (
        <>
          <Text style={styles.heading}>Notes</Text>
          <View style={styles.note}>
            <Text style={type.body}>{notes[0].text || '-'}</Text>
            <Text style={styles.time}>{formatted(notes[0].createdate, 'LT') ?? '-'}</Text>
          </View>
        </>
      )}
      {attachments.length > 0 && (
        <>
          <Text style={styles.heading}>Attachments</Text>
          <View style={styles.pictures}>
            {attachments.map(({ links }, at) => (
              <Picture key={at} uri={links} label={`Attachment ${at + 1}`} style={[styles.picture, { width: width / 4 }]} />
            ))}
          </View>
        </>
      )}
    </ScrollView>
  );
}

type ContactProps = { icon: IconName; label: string; kind?: AddressKind; address?: string };

/** A button that opens an address in another app, such as the phone or the map. Without an address it is disabled. */
function Contact({ icon, label, kind, address = '' }: ContactProps) {
  const open = () =>
    void openAddress(address, kind).catch((error: unknown) => logFailure('Error while opening : ', error));
  return <Button kind="outlined" icon={icon} label={label} style={styles.button} disabled={address === ''} onPress={open} />;
}

const Row = ({ label, value, children }: { label: string; value?: string; children?: ReactNode }) => (
  <View style={styles.row}>
    <Text style={styles.label}>{label}</Text>
    {children ?? <Text style={styles.value}>{value || '-'}</Text>}
  </View>
);

const styles = StyleSheet.create({
  page: { paddingHorizontal: space.l, paddingBottom: space.xl },
  buttons: { flexDirection: 'row', gap: space.s, paddingVertical: space.m, ...wrapIfLargeText() },
  button: { flexGrow: 1, flexBasis: isLargeText() ? 'auto' : 0, paddingHorizontal: space.s },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', columnGap: space.l, minHeight: 36, ...wrapIfLargeText() },
  label: { ...type.body, flexShrink: 0, color: colors.textSoft },
  // `marginLeft` keeps the value at the right even when it wraps to its own line. `maxWidth` makes a long address wrap.
  value: { ...type.body, flexShrink: 1, minWidth: 0, maxWidth: '100%', marginLeft: 'auto', textAlign: 'right' },
  invite: { marginRight: -space.l },
  pending: { flexDirection: 'row', alignItems: 'center', marginRight: -space.s },
  more: { marginTop: space.s, marginHorizontal: -space.s, paddingHorizontal: space.s, borderRadius: radius.card },
  moreShown: { paddingBottom: space.s, backgroundColor: colors.surface },
  moreButton: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', minHeight: touch },
  moreLabel: { ...type.label, color: colors.primary },
  heading: { ...type.heading, paddingTop: space.l, paddingBottom: space.s },
  note: { padding: space.m, gap: space.xs, borderRadius: radius.card, backgroundColor: colors.surface },
  time: { ...type.small, textAlign: 'right' },
  pictures: { flexDirection: 'row', flexWrap: 'wrap', gap: space.s },
  picture: { height: 86, borderRadius: radius.card },
});
