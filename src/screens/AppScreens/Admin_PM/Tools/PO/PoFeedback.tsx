import { type RouteProp, useRoute } from '@react-navigation/native';
import { Keyboard, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { useThread } from '@/components/comments/useThread';
import { alertLater } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { LinesField } from '@/components/fields/LinesField';
import { Needed } from '@/components/fields/Needed';
import { EmptyState } from '@/components/lists/ListStates';
import { LoadedList } from '@/components/lists/LoadedList';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import { getFeedback, saveFeedback } from '@/domain/orders/requests';
import type { FeedbackEntry } from '@/domain/orders/types';
import { useUser } from '@/domain/people/useUser';
import type { StaffRoutes } from '@/navigation/routes';
import { formatDate } from '@/services/dates';
import { listOf } from '@/services/loading';
import { useLater } from '@/services/timing';
import { card, shadow, space, type } from '@/theme';

/** Shows the comments on a purchase order and lets the user add one. */
export function PoFeedback() {
  const { poId, vendorId } = useRoute<RouteProp<StaffRoutes, 'Po_Feedback'>>().params;
  const entry = useSheet();
  const later = useLater();
  const form = useForm();
  const { comments, text, setText, send, sending } = useThread<FeedbackEntry>(`order ${poId}`, {
    load: () => getFeedback(poId),
    read: listOf,
    post: (message, saveId) => saveFeedback(poId, message, vendorId, saveId),
    onSent: () => later(500, () => entry.close()),
  });
  const submit = () => {
    Keyboard.dismiss();
    if (!form.check()) alertLater(100, 'Please enter Message!!!', 'error');
    else send();
  };
  return (
    <Screen title="Feedback">
      <LoadedList
        list={comments}
        drawRow={(data) => <PoFeedbackCard data={data} />}
        empty={<EmptyState icon="message-text-outline" title="No feedback yet" />}
        style={styles.list}
      />
      <Button icon="message-plus-outline" label="Add Feedback" style={styles.add} onPress={entry.open} />
      <Sheet control={entry} height={320} title="Enter Feedback">
        <FormScroll form={form}>
          <Needed label="Message" missing={text === ''}>
            <LinesField label="Message" placeholder="Type Here" value={text} onChangeText={setText} style={styles.field} />
          </Needed>
          <Button label="Submit" busy={sending} onPress={submit} />
        </FormScroll>
      </Sheet>
    </Screen>
  );
}

function PoFeedbackCard({ data: { text, userId, createdAt } }: { data: FeedbackEntry }) {
  const name = useUser(userId)?.fullName ?? '-';
  return (
    <View style={styles.card}>
      <Text style={type.body}>{text}</Text>
      <Text style={type.small}>{`${name}  •  ${formatDate(createdAt, 'DD MMM YYYY')}`}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  // Lets the user scroll the last card out from under the button.
  list: { gap: space.m, padding: space.l, paddingBottom: 96 },
  card: { gap: space.xs, padding: space.m, ...card },
  add: { position: 'absolute', right: space.l, bottom: space.l, boxShadow: shadow },
  field: { height: 120 },
});
