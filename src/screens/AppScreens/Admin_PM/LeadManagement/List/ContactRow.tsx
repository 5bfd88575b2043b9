import { Pressable, StyleSheet, Text, View } from 'react-native';
import { alertLater } from '@/components/feedback/snackbar';
import { Icon, type IconName } from '@/components/Icon';
import { isLargeText, textScale, wrapIfLargeText } from '@/components/textScale';
import type { LeadRecord } from '@/domain/leads/types';
import { firmsCallingCode, whatsappNumber } from '@/domain/leads/whatsapp';
import { openAddress } from '@/platform/openAddress';
import { colors, space, type } from '@/theme';
import { phoneOpen } from '../components/phoneOpen';

async function whatsappOpen({ phoneNumber = '' }: LeadRecord) {
  const phone = whatsappNumber(phoneNumber, await firmsCallingCode());
  await openAddress(`whatsapp://send?text=hello&phone=${phone}`, 'whatsapp').catch(() =>
    alertLater(100, 'Invalid Phone Number or Whatsapp Unavailable!!!', 'warning'),
  );
}

/** Buttons below a lead's card to call, message or mail the lead. */
export const ContactRow = ({ name, lead, onMail }: { name: string; lead: LeadRecord; onMail: () => void }) => (
  <View style={styles.row}>
    <Way name={name} icon="phone-outline" label="Call" color={colors.primary} onPress={() => phoneOpen(lead)} />
    <Way name={name} icon="whatsapp" label="Whatsapp" color="#1D8A4A" onPress={() => void whatsappOpen(lead)} />
    <Way name={name} icon="email-outline" label="Send Mail" color={colors.person} onPress={onMail} />
  </View>
);

type ContactProps = { /** The lead's name. */ name: string; icon: IconName; label: string; color: string; onPress: () => void };

const Way = ({ name, icon, label, color, onPress }: ContactProps) => (
  <Pressable
    accessibilityRole="button"
    accessibilityLabel={`${label} ${name}`}
    style={({ pressed }) => [styles.way, pressed && styles.pressed]}
    onPress={onPress}
  >
    <Icon name={icon} size={20} color={color} />
    <Text numberOfLines={1} style={[styles.label, { color }]}>
      {label}
    </Text>
  </Pressable>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', borderTopWidth: 1, borderColor: colors.line, ...wrapIfLargeText() },
  way: { ...(textScale() > 1 ? { flexGrow: 1, flexBasis: isLargeText() ? '45%' : 'auto' } : { flex: 1 }), flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: space.xs, minHeight: 48 },
  pressed: { backgroundColor: colors.surface },
  label: { ...type.label, flexShrink: 1 },
});
