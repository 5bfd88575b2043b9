import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStored } from '@/components/feedback/snackbar';
import { Icon } from '@/components/Icon';
import { NotLoaded } from '@/components/lists/ListStates';
import { askBefore } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { fillRow, scaledLines, wrapIfLargeText } from '@/components/textScale';
import { cancelSubscription, getCurrentSubscription } from '@/domain/billing/requests';
import { endOfAccess, nextBillingDate } from '@/domain/billing/rules';
import type { SubscriptionRecord } from '@/domain/billing/types';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useReloadOnFocus } from '@/navigation/useReloadOnFocus';
import { useAction, useLoaded } from '@/services/loading';
import { useRight } from '@/services/signedInUser';
import { after } from '@/services/timing';
import { colors, space, touch, type } from '@/theme';
import { CancelPlanModal } from './components/CancelPlanModal';
import { PurchaseCard } from './components/PurchaseCard';
import { UserQuerysModal } from './components/UserQuerysModal';

const noPlan: Partial<SubscriptionRecord> = {};
// `null` is a valid answer: the firm has no subscription.
const readSubscription = ({ data }: { data: SubscriptionRecord | null }) => data ?? noPlan;

/** Shows the firm's subscription and its add-ons. */
export function AllPayments() {
  const navigation = useStaffNavigation();
  const mayEdit = useRight('companyDetails', 'edit');
  const subscription = useLoaded('subscription', getCurrentSubscription, readSubscription, { atOnce: false });
  useReloadOnFocus(subscription);
  const [isExpanded, setExpanded] = useState(false);
  const [isCancelPlanModalVisible, setIsCancelPlanModalVisible] = useState(false);
  const [isUserQueryModalVisible, setIsUserQueryModalVisible] = useState(false);

  const [cancelPlan, cancelling] = useAction(async (subscriptionId: string) => {
    const { error } = await cancelSubscription(subscriptionId);
    if (error) return notStored('Error while cancelling a plan : ', error);
    await subscription.reload();
    setIsCancelPlanModalVisible(false);
  });

  const { data: current } = subscription;
  if (!current) {
    return (
      <Screen title="Billing & Payment">
        <NotLoaded of={subscription} />
      </Screen>
    );
  }
  const { planType, plan, subscriptionStatus, createdAt, subscriptionId = '', addOnDatas = [] } = current;
  const hasPlan = planType !== undefined;
  const isCancelled = subscriptionStatus === 'cancelled';
  const next = nextBillingDate(createdAt, plan);
  const askToCancel = (id: string) =>
    askBefore(
      { title: 'Cancel this add-on?', text: 'It ends with its period and is not billed again.' },
      'Cancel Plan',
      () => void cancelPlan(id),
      'Keep Plan',
    );

  return (
    <Screen title="Billing & Payment">
      <View style={styles.top}>
        <View style={styles.fill}>
          <Pressable
            accessibilityRole={hasPlan && mayEdit ? 'button' : undefined}
            aria-expanded={isExpanded}
            disabled={!hasPlan || !mayEdit}
            style={styles.plan}
            onPress={() => setExpanded(!isExpanded)}
          >
            <Text numberOfLines={scaledLines(1)} style={styles.name}>
              {hasPlan ? `Plan:  ${planType}   ` : 'No subscription yet'}
            </Text>
            {hasPlan && mayEdit && <Icon name={isExpanded ? 'chevron-up' : 'chevron-down'} />}
          </Pressable>
          {isCancelled ? (
            <>
              <Text style={styles.cancelled}>Your subscription has been cancelled.</Text>
              <Text style={type.small}>{`Account will be active until ${endOfAccess({ createdAt: createdAt ?? '', plan: plan ?? '' })}`}</Text>
            </>
          ) : (
            hasPlan && <Text style={type.small}>{`Cancel anytime before ${next}`}</Text>
          )}
        </View>
        {mayEdit && (
          <Button
            label={isCancelled ? 'Renew Plan' : 'Purchase Data'}
            onPress={() => (isCancelled ? setIsUserQueryModalVisible(true) : navigation.navigate('SelectStoragePlan'))}
          />
        )}
      </View>
      {isExpanded && (
        <View style={styles.details}>
          <View style={styles.users}>
            <Text style={[type.body, styles.fill]}>Want to increase number of users?</Text>
            <Button kind="text" label="Talk to us" onPress={() => setIsUserQueryModalVisible(true)} />
          </View>
          {!isCancelled && <Button kind="outlined" label="Cancel Plan" onPress={() => setIsCancelPlanModalVisible(true)} />}
        </View>
      )}
      <FlatList
        data={hasPlan ? [current, ...addOnDatas] : []}
        keyExtractor={(_, at) => String(at)}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => {
          const id = 'addOnSubscriptionId' in item ? item.addOnSubscriptionId : undefined;
          return (
            <PurchaseCard
              item={item}
              nextBilling={nextBillingDate(item.createdAt, plan)}
              onCancel={mayEdit && !isCancelled && id ? () => askToCancel(id) : undefined}
            />
          );
        }}
      />
      <CancelPlanModal
        isCancelPlanModalVisible={isCancelPlanModalVisible}
        setIsCancelPlanModalVisible={setIsCancelPlanModalVisible}
        cancelPlan={() => void cancelPlan(subscriptionId)}
        cancelling={cancelling}
        paidUntil={next}
        onContact={() => after(300, () => setIsUserQueryModalVisible(true))}
      />
      <UserQuerysModal
        isUserQueryModalVisible={isUserQueryModalVisible}
        setIsUserQueryModalVisible={setIsUserQueryModalVisible}
        planDetails={current}
      />
    </Screen>
  );
}

const styles = StyleSheet.create({
  top: { flexDirection: 'row', alignItems: 'center', gap: space.m, ...wrapIfLargeText(), paddingHorizontal: space.m, paddingVertical: space.s },
  fill: { ...fillRow(), minWidth: 0 },
  plan: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  users: { flexDirection: 'row', alignItems: 'center', minHeight: touch, ...wrapIfLargeText() },
  name: { ...type.heading, flexShrink: 1 },
  cancelled: { ...type.body, color: colors.error },
  details: { gap: space.s, paddingHorizontal: space.m, paddingBottom: space.m, borderBottomWidth: 1, borderColor: colors.line },
  list: { gap: space.m, padding: space.m },
});
