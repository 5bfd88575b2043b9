import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Chips } from '@/components/Chips';
import { BottomBar } from '@/components/feedback/BottomBar';
import { notStored, SweetAlert } from '@/components/feedback/snackbar';
import { FittedText } from '@/components/FittedText';
import { Icon } from '@/components/Icon';
import { EmptyState } from '@/components/lists/ListStates';
import { TypingList } from '@/components/lists/TypingList';
import { useSheet } from '@/components/overlay/Sheet';
import { SummarySheet } from '@/components/quotations/SummarySheet';
import { Screen } from '@/components/Screen';
import { isLargeText } from '@/components/textScale';
import { useClientCurrency } from '@/domain/company/useCompanyDetails';
import { asStored } from '@/domain/quotations/amounts';
import { currentOf, getQuotation } from '@/domain/quotations/requests';
import { isCarriedOut } from '@/domain/quotations/status';
import { amountsOf, itemsOf } from '@/domain/quotations/totals';
import type { QuoData, QuotationCategory, QuotationGroup, QuotationItem } from '@/domain/quotations/types';
import type { ClientRoutes } from '@/navigation/routes';
import { useLoaded } from '@/services/loading';
import { nullIfDeleted, readAnswer } from '@/services/requests';
import { colors, radius, space, touch, type } from '@/theme';
import { QuotationItemCard } from './QuotationItemCard';
import { useSharedRun } from './useSharedRun';

type Row = { item: QuotationItem; group: QuotationGroup; categoryId: string };

const currentOrNone = (body: QuoData[] | null) => (body === null ? null : currentOf(body));

const rowsOf = (categories: QuotationCategory[]): Row[] =>
  categories.flatMap(({ _id: categoryId, catergoryData = [] }) =>
    catergoryData.flatMap((group) => (group.item ?? []).map((item) => ({ item, group, categoryId }))),
  );

const priceList = ({ categories }: QuoData) => itemsOf(categories).map((item) => `${item._uid} ${amountsOf(item)}`).join();

/** Shows a client the items of a quotation, which they approve one by one. */
export function SingleQuotation() {
  const { quoData } = useRoute<RouteProp<ClientRoutes, 'SingleQuotation'>>().params;
  const { boqUid } = quoData;
  const navigation = useNavigation();
  // Current quotation, or null if the firm has withdrawn it. Each approval loads it again, for the number of approved items.
  const latest = useLoaded(boqUid, async () => nullIfDeleted(await getQuotation(boqUid)), currentOrNone);
  // What the client reads: the first current version. Later loads must not change a price while they look at it.
  const [loaded, setLoaded] = useState<QuoData>();
  if (latest.data && !loaded) setLoaded(latest.data);
  const record = loaded ?? quoData;
  const { categories = [] } = record;
  const [chosenId, setChosenId] = useState<string>();
  const [isDone, setIsDone] = useState(false);
  const [hasNewPrices, setHasNewPrices] = useState(false);
  // Approvals of old prices don't count. At the end, show the new ones, or the items would look approved.
  if (isDone && latest.data && loaded && priceList(latest.data) !== priceList(loaded)) {
    setLoaded(latest.data);
    setHasNewPrices(true);
  }
  const summary = useSheet();
  const symbol = useClientCurrency();

  // Index of the selected chip. 0 stands for all items, also if the selected category has disappeared from a reloaded
  // quotation.
  const at = categories.findIndex(({ _id }) => _id === chosenId) + 1;
  const chosen = (all: QuotationCategory[] = []) => (at === 0 ? all : all.filter(({ _id }) => _id === chosenId));
  const current = latest.data ?? record;
  const count = itemsOf(chosen(current.categories)).filter(({ isApproved }) => isApproved).length;
  const getTotalNumberOfApprovedItems = useSharedRun(latest.reload);

  const loadAgain = async () => {
    const { data, error } = readAnswer(nullIfDeleted(await getQuotation(boqUid)), currentOrNone);
    if (error) return notStored('Error while loading a quotation again : ', error);
    latest.setData(data);
    if (!data) return;
    setLoaded(data);
    SweetAlert('This item has changed. Please look at it again before you approve it.', 'error');
  };

  if (latest.data === null) {
    return (
      <Screen title={record.BOQName || 'BOQ Name'}>
        <EmptyState title="The firm has withdrawn this quotation" text="There is nothing to approve." />
      </Screen>
    );
  }

  const action = isDone ? 'Done' : 'Next';
  const next = () => {
    if (isDone) return navigation.goBack();
    getTotalNumberOfApprovedItems();
    setIsDone(true);
  };

  return (
    <Screen
      title={record.BOQName || 'BOQ Name'}
      right={
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={action}
          style={({ pressed }) => [styles.next, pressed && styles.pressed]}
          onPress={next}
        >
          <Text style={styles.nextText}>{action}</Text>
          <Icon name="chevron-right" size={20} color={colors.client} />
        </Pressable>
      }
    >
      {isDone ? (
        <View accessibilityLiveRegion="polite" style={styles.banner}>
          <Icon name="check-circle" size={32} color={colors.success} />
          <View style={styles.fill}>
            <Text style={type.label}>Your actions have been submitted.</Text>
            <Text style={type.body}>{`Approved: ${count} Items `}</Text>
            {hasNewPrices && <Text style={type.body}>Some items have changed. Please look at them again.</Text>}
          </View>
        </View>
      ) : (
        <View style={styles.chips}>
          <Chips
            inset={space.m}
            chipsArr={[{ name: 'All Items' }, ...categories.map(({ categoryName }) => ({ name: categoryName }))]}
            selectedIndex={at}
            setSelectedIndex={(chip) => setChosenId(categories[chip - 1]?._id)}
          />
        </View>
      )}
      <TypingList
        key={at}
        data={rowsOf(chosen(categories))}
        // The key contains the amounts: an item with another price gets a new card, which asks for a new approval.
        keyExtractor={({ item }) => `${item._uid} ${amountsOf(item)}`}
        renderItem={({ item: { item, group, categoryId } }) => (
          <QuotationItemCard
            data={item}
            quoData2={record}
            catergoryDetails={group}
            categoryId={categoryId}
            symbol={symbol}
            isOrdered={isCarriedOut(current)}
            getTotalNumberOfApprovedItems={getTotalNumberOfApprovedItems}
            onChanged={loadAgain}
          />
        )}
        ListEmptyComponent={<Text style={styles.none}>No items</Text>}
      />
      <BottomBar style={styles.bar}>
        <Pressable accessibilityRole="button" accessibilityHint="Shows the summary" style={styles.total} onPress={summary.open}>
          <Text style={[type.body, isLargeText() && styles.half]}>Total BOQ Value : </Text>
          <View style={styles.fill}>
            <FittedText numberOfLines={1} style={styles.amount}>{`${symbol} ${asStored(record.total)}`.trimStart()}</FittedText>
          </View>
          <Icon name="chevron-up" color={colors.client} />
        </Pressable>
      </BottomBar>
      <SummarySheet forClient control={summary} record={record} symbol={symbol} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  next: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: touch,
    marginRight: space.s,
    paddingLeft: space.m,
    paddingRight: space.s,
    borderWidth: 1,
    borderColor: colors.client,
    borderRadius: radius.pill,
  },
  nextText: { ...type.label, color: colors.clientInk },
  pressed: { backgroundColor: colors.clientSoft },
  banner: { flexDirection: 'row', alignItems: 'center', gap: space.m, padding: space.m, backgroundColor: colors.clientSoft },
  fill: { flex: 1 },
  chips: { paddingVertical: space.xs, borderBottomWidth: 1, borderColor: colors.line },
  bar: { paddingHorizontal: space.m, borderTopWidth: 1, borderColor: colors.line, backgroundColor: colors.white },
  total: { flexDirection: 'row', alignItems: 'center', minHeight: 52 },
  // Leaves room for the amount, which must not be cut off.
  half: { width: '40%' },
  amount: { ...type.heading, color: colors.success },
  none: { ...type.body, padding: space.xl, textAlign: 'center', color: colors.textSoft },
});
