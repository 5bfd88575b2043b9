import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Fact } from '@/components/Fact';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import type { SubscriptionAddOn, SubscriptionRecord } from '@/domain/billing/types';
import { card, colors, space, tag, tagColors, touch, type } from '@/theme';

type Props = {
  item: Partial<SubscriptionRecord> | SubscriptionAddOn;
  nextBilling: string;
  /** Given only for an add-on that the user may cancel. */
  onCancel?: () => void;
};

/** A card for the subscription or one of its add-ons. */
export function PurchaseCard({ item, nextBilling, onCancel }: Props) {
  const isProfessional = item.planType === 'Professional';
  const isEnded = 'isActive' in item && !item.isActive;
  const period = isProfessional ? item.plan : item.addOnPlanType;
  return (
    <View style={styles.card}>
      <View style={styles.row}>
        <Fact numberOfLines={1} label="Purchase" text={isProfessional ? 'Professional' : 'Storage'} />
        <Fact numberOfLines={1} label="Next Billing Date" text={nextBilling} />
      </View>
      <View style={styles.row}>
        <Fact numberOfLines={1} label="Details" text={isProfessional ? item.users : item.addOnStorage === undefined ? '-' : `${item.addOnStorage} GB`} />
        <View style={styles.amount}>
          <View>
            <Text style={type.small}>Amount</Text>
            <Text style={type.label}>{isProfessional ? item.amount : item.addOnAmount}</Text>
          </View>
          {period && <Text style={styles.tag}>{period}</Text>}
        </View>
      </View>
      {isEnded ? (
        <Text style={styles.ended}>Canceled</Text>
      ) : (
        onCancel && <Button kind="outlined" label="Cancel Plan" style={styles.cancel} onPress={onCancel} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m, ...card },
  row: { flexDirection: 'row', gap: space.m, ...wrapIfLargeText() },
  amount: { ...fillRow(), flexDirection: 'row', alignItems: 'flex-end', gap: space.s },
  tag: { ...tag, ...tagColors.violet, paddingVertical: 2 },
  cancel: { alignSelf: 'flex-end', minHeight: touch },
  ended: { ...type.body, color: colors.textFaint },
});
