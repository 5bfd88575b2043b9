import { type RouteProp, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { Chips } from '@/components/Chips';
import { BottomBar } from '@/components/feedback/BottomBar';
import { FittedText } from '@/components/FittedText';
import { Icon } from '@/components/Icon';
import { VersionDropDown } from '@/components/menus/dropDownMenuKit';
import { useSheet } from '@/components/overlay/Sheet';
import { systemDialog } from '@/components/overlay/systemDialog';
import { Screen } from '@/components/Screen';
import { textScale } from '@/components/textScale';
import { numberWithCommas } from '@/domain/money/decimal';
import { getQuotationStatus, isReadByClient } from '@/domain/quotations/status';
import { useStatusMessage } from '@/domain/quotations/useStatusMessage';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useSignedInUserId } from '@/services/signedInUser';
import { colors, space, touch, type } from '@/theme';
import { withCurrencySymbol } from '@/domain/quotations/amounts';
import { AllItems } from './components/AllItems';
import { DesignFees } from './components/DesignFees';
import { Specification } from './components/Specification';
import { SummaryPage } from './components/SummaryPage';
import { SummarySheet } from '@/components/quotations/SummarySheet';
import { ALL, isEdited, isEditLocked, sectionsOf } from './review';
import { useQuotation } from './useQuotation';

/** Shows a quotation. The user who created it can also edit its quantities and prices. */
export function SingleQuotation() {
  const { quoData, Payload, compDetails } = useRoute<RouteProp<StaffRoutes, 'Single_Quotation'>>().params;
  const me = useSignedInUserId();
  const review = useQuotation(quoData, Payload);
  const { shown, editing, versions } = review;
  const [locked] = useState(() => isEditLocked(quoData));
  const [filter, setFilter] = useState(ALL);
  const message = useStatusMessage(review.known);
  const clientReads = isReadByClient(review.known);
  const summary = useSheet();
  const [pageOpen, setPageOpen] = useState(false);

  const sections = sectionsOf(shown);
  const found = sections.findIndex((one) => one.key === filter);
  const section = found < 0 ? 0 : found;
  const { key } = sections[section];
  const mayEdit = !locked && shown.versionName === review.current.versionName && !review.executionSeen && shown.initiatorId === me;

  const edit = () => {
    if (editing) return;
    if (['Draft', 'Published'].includes(getQuotationStatus(shown) ?? '')) return review.startEditing();
    systemDialog({
      title: 'Withdraw Approval Request',
      text: 'This Action will withdraw approval request of Quotation. Are you sure?',
      buttons: [{ label: 'cancel', kind: 'cancel' }, { label: 'Confirm', onPress: review.startEditing }],
    });
  };

  const leave = useLeaving(editing && isEdited(shown, review.loaded), {
    title: 'Leave this quotation?',
    text: 'What you changed is not shared yet and will be lost.',
  });

  return (
    <Screen
      onBack={leave}
      title={`${shown.quotationName || 'BOQ Name'} / ${shown.BOQName}`}
      right={
        mayEdit ? (
          <IconButton
            icon={editing ? 'pencil' : 'pencil-outline'}
            label={editing ? 'Editing' : 'Edit quotation'}
            color={colors.primary}
            onPress={edit}
          />
        ) : (
          <View style={styles.lock}>
            <Icon name="lock-outline" size={16} />
            <Text style={styles.lockText}>Editing is locked</Text>
          </View>
        )
      }
    >
      <Chips
        inset={space.m}
        chipsArr={sections}
        selectedIndex={section}
        setSelectedIndex={(at) => setFilter(sections[at].key)}
      />
      <View style={styles.status}>
        <Text style={styles.message}>{`${message ?? ''} •`}</Text>
        {editing ? (
          <Text style={type.label}>{shown.versionName}</Text>
        ) : (
          <VersionDropDown
            data={versions}
            onSelect={review.chooseVersion}
            customButton={() => (
              <View style={styles.version}>
                <Text style={styles.versionName}>{shown.versionName}</Text>
                <Icon name="chevron-down" size={20} color={colors.primary} />
              </View>
            )}
          />
        )}
      </View>
      <View style={styles.content}>
        {key === 'design' ? (
          <DesignFees quoData={shown} />
        ) : key === 'addSpec' ? (
          <Specification quoData={shown} />
        ) : (
          <AllItems
            key={`${shown._id} ${key}`}
            quoData={shown}
            loaded={review.loaded}
            categories={key === ALL ? undefined : shown.categories?.filter(({ _id }) => _id === key)}
            compDetails={compDetails}
            clientReads={clientReads}
            editMode={editing}
            updateItemValues={review.updateItemValues}
          />
        )}
      </View>
      <BottomBar style={styles.bar}>
        <Pressable accessibilityRole="button" style={styles.total} onPress={summary.open}>
          <View style={styles.fill}>
            <Text style={type.small}>{'Total BOQ Value\u00A0: '}</Text>
            <FittedText numberOfLines={1} style={type.heading}>
              {withCurrencySymbol(`${compDetails?.currencySymbol ?? ''} `, numberWithCommas(shown.netTotal))}
            </FittedText>
          </View>
          <Icon name="chevron-up" color={colors.primary} />
        </Pressable>
        <Button label="Next" style={styles.next} onPress={() => setPageOpen(true)} />
      </BottomBar>
      <SummarySheet control={summary} record={shown} symbol={compDetails?.currencySymbol} clientReads={clientReads} />
      <SummaryPage visible={pageOpen} onClose={() => setPageOpen(false)} review={review} symbol={compDetails?.currencySymbol} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  lock: textScale() > 1
    ? // On a line of its own, in line with the title above it.
      { flexDirection: 'row', alignItems: 'center', gap: space.xs, width: '100%', paddingLeft: touch + space.xs }
    : { alignItems: 'center', width: 64, paddingRight: space.s },
  lockText: { ...type.small, fontSize: 11, lineHeight: 13, textAlign: 'center' },
  status: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch, paddingHorizontal: space.m, paddingBottom: space.xs },
  message: { ...type.body, flexShrink: 1, minWidth: 0, color: colors.textSoft },
  version: { flexDirection: 'row', alignItems: 'center' },
  versionName: { ...type.label, color: colors.primary },
  content: { flex: 1, borderTopWidth: 1, borderColor: colors.line },
  bar: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    borderTopWidth: 1,
    borderColor: colors.line,
  },
  total: { flex: 1, flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: touch },
  fill: { flex: 1 },
  next: { minWidth: 112 },
});
