import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { ADD_BUTTON_PADDING } from '@/components/buttons/AddButton';
import { Icon } from '@/components/Icon';
import { useSheet } from '@/components/overlay/Sheet';
import { TopTabBar } from '@/components/TopTabBar';
import { card, colors, radius, space, type } from '@/theme';
import { CheckBox } from './components/CheckBox';
import { DescriptionDialog, FeedbackRBS, FilterRBS, LinkDialog } from './components/FileOverlays';
import { accent, FloatingButton, Gradient, ink, PortalScreen } from './components/kit';

type CardProps = { text?: string; state?: 'requested' | 'feedback' };

const tabs: (CardProps & { title: string; cards: number })[] = [
  { title: 'Approved Files', cards: 3 },
  { title: 'Requested', cards: 2, text: 'Approve/Feedback', state: 'requested' },
  { title: 'Feedback', cards: 2, text: 'View Comment', state: 'feedback' },
];

export function FilesAndMedia() {
  const [at, setAt] = useState(0);
  const [filterCount, setFilterCount] = useState(0);
  const [isDescribing, setDescribing] = useState(false);
  const [isSharing, setSharing] = useState(false);
  const filter = useSheet();
  const feedback = useSheet();
  const { cards, text, state } = tabs[at];
  return (
    <PortalScreen title="Files & Media">
      <TopTabBar tabs={tabs} at={at} onOpen={setAt} scrollable look={look} />
      <ScrollView key={at} contentContainerStyle={styles.list}>
        {Array.from({ length: cards }, (_, card) => (
          <ApprovedFilesCard key={card} text={text} state={state} />
        ))}
      </ScrollView>
      <FloatingButton icon="filter-outline" label="Filter" badge={filterCount} onPress={filter.open} />
      <FilterRBS sheetRef={filter} setFilterCount={setFilterCount} />
      <FeedbackRBS feedbackSheetRef={feedback} />
      <DescriptionDialog visible={isDescribing} onDismiss={() => setDescribing(false)} />
      <LinkDialog visible={isSharing} onDismiss={() => setSharing(false)} />
    </PortalScreen>
  );
}

const ApprovedFilesCard = ({ text, state }: CardProps) => (
  <View style={styles.card}>
    <View style={styles.row}>
      <CheckBox size={20} label="Bedroom.pdf" />
      <Icon name="file-pdf-box" color={colors.error} />
      <Text style={styles.name}>Bedroom.pdf</Text>
    </View>
    <View style={styles.row}>
      <Text style={type.small}># Room Front</Text>
      <Text style={type.small}># Renderings</Text>
    </View>
    <View style={[styles.row, styles.apart]}>
      <Text style={type.small}>Created on Sep 12, 2022</Text>
      <Text style={type.small}>Updated on Sep 12, 2022</Text>
    </View>
    <Gradient faint style={styles.band}>
      <Text style={[type.small, styles.fill]}>General Discussion</Text>
      {text && <Text style={state === 'requested' ? styles.requested : type.body}>{text}</Text>}
      <Icon name="share-variant-outline" size={20} color={ink} />
    </Gradient>
  </View>
);

const look = { selected: accent, others: colors.text };

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.l, paddingBottom: ADD_BUTTON_PADDING },
  card: { gap: space.s, paddingTop: space.m, ...card, overflow: 'hidden' },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s, paddingHorizontal: space.m },
  name: { ...type.label, flex: 1, color: accent },
  apart: { justifyContent: 'space-between' },
  band: { flexDirection: 'row', alignItems: 'center', gap: space.s, minHeight: 44, paddingHorizontal: space.m },
  fill: { flex: 1 },
  requested: { ...type.small, paddingHorizontal: space.m, paddingVertical: 3, borderWidth: 1, borderColor: accent, borderRadius: radius.pill, color: ink },
});
