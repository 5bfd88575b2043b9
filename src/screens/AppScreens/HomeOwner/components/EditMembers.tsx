import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon, type IconName } from '@/components/Icon';
import { Dialog } from '@/components/overlay/Dialog';
import { Sheet, type SheetControl, useSheet } from '@/components/overlay/Sheet';
import { colors, radius, space, touch, type } from '@/theme';
import { type HomeOwnerMember, members } from '../samples';
import { Field, GradientButton, ink, OutlinedButton, Pill, Tick } from './kit';
import { PortalScroll } from './PortalPage';

const ACCESS = 'Allow approval of drawings and concepts';

type ShownProps = { label?: string; icon?: IconName; text: string; /** Shows a check mark: the text has been verified. */ isRight?: boolean };

/** Shows a read-only value in a form. */
export const Shown = ({ label, icon, text, isRight = false }: ShownProps) => (
  <View style={styles.shown}>
    {label && <Text style={type.label}>{label}</Text>}
    <View style={styles.box}>
      {icon && <Icon name={icon} size={20} />}
      <Text style={styles.text}>{text}</Text>
      {isRight && <Icon name="check-circle" size={20} color={colors.success} />}
    </View>
  </View>
);

export function EditMembers() {
  const sheet = useSheet();
  return (
    <>
      <PortalScroll gap={space.l}>
        <Text accessibilityRole="header" style={type.heading}>
          Added members
        </Text>
        {members.map((member, index) => (
          <MemberCard key={member.email} member={member} index={index} length={members.length} />
        ))}
        <Pill label="Add +" style={styles.start} onPress={sheet.open} />
      </PortalScroll>
      <CommonCommentBox sheetRef={sheet} />
    </>
  );
}

type MemberProps = { member: HomeOwnerMember; index: number; length: number };

function MemberCard({ member: { name, email, haveAccess }, index, length }: MemberProps) {
  const [isAsking, setAsking] = useState(false);
  const close = () => setAsking(false);
  return (
    <View style={[styles.member, index < length - 1 && styles.divided]}>
      <Shown label="Full Name" text={name} />
      <Shown icon="email-outline" text={email} isRight />
      <View accessible accessibilityRole="checkbox" accessibilityLabel={ACCESS} aria-checked={haveAccess} aria-disabled style={styles.row}>
        <Tick size={20} checked={haveAccess} />
        <Text style={styles.text}>{ACCESS}</Text>
      </View>
      <Pressable accessibilityRole="button" accessibilityLabel={`Remove Guest ${name}`} style={styles.link} onPress={() => setAsking(true)}>
        <Text style={styles.linkText}>Remove Guest</Text>
      </Pressable>
      <Dialog visible={isAsking} onDismiss={close}>
        <Text style={styles.question}>Are you sure you want to remove guest?</Text>
        <View style={styles.row}>
          <OutlinedButton label="Cancel" style={styles.half} onPress={close} />
          <GradientButton label="Remove" style={styles.half} />
        </View>
      </Dialog>
    </View>
  );
}

/** The sheet to add a family member. It keeps the typed text while it is closed. */
export function CommonCommentBox({ sheetRef }: { sheetRef: SheetControl }) {
  const [name, setName] = useState('');
  const [email, setEmail] = useState('');
  const [hasAccess, setAccess] = useState(false);
  return (
    <Sheet control={sheetRef} height={430} title="Add a family member">
      <FormScroll style={styles.form}>
        <Text style={type.label}>Full name</Text>
        <Field label="Full name" value={name} onChangeText={setName} />
        <Field label="E-mail" icon="email-outline" keyboardType="email-address" autoCapitalize="none" value={email} onChangeText={setEmail} />
        <Pressable
          accessibilityRole="checkbox"
          accessibilityLabel={ACCESS}
          aria-checked={hasAccess}
          style={styles.row}
          onPress={() => setAccess(!hasAccess)}
        >
          <Tick size={20} checked={hasAccess} />
          <Text style={styles.text}>{ACCESS}</Text>
        </Pressable>
        <GradientButton label="Add" />
      </FormScroll>
    </Sheet>
  );
}

const styles = StyleSheet.create({
  shown: { gap: space.xs },
  box: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: touch,
    paddingHorizontal: space.m,
    borderRadius: radius.field,
    backgroundColor: colors.quiet,
  },
  text: { ...type.body, flex: 1 },
  start: { alignSelf: 'flex-start' },
  member: { gap: space.s },
  divided: { paddingBottom: space.l, borderBottomWidth: 1, borderBottomColor: colors.lightGrey },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch },
  link: { alignSelf: 'flex-start', minHeight: touch, justifyContent: 'center' },
  linkText: { ...type.label, color: ink, textDecorationLine: 'underline' },
  question: { ...type.heading, paddingBottom: space.l, textAlign: 'center' },
  half: { flex: 1 },
  form: { borderTopWidth: 1, borderTopColor: colors.line },
});
