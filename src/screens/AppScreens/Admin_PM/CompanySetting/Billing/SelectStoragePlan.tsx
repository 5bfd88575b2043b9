import { FlatList, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { Screen } from '@/components/Screen';
import { storagePacks } from '@/domain/billing/rules';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { card, space, type } from '@/theme';

/** Lists the storage packs for sale. */
export function SelectStoragePlan() {
  const navigation = useStaffNavigation();
  return (
    <Screen title="Select Plan">
      <FlatList
        data={storagePacks}
        keyExtractor={({ storage }) => storage}
        contentContainerStyle={styles.list}
        renderItem={({ item }) => (
          <View style={styles.pack}>
            <View style={styles.fill}>
              <Text style={type.heading}>{`${item.storage} GB`}</Text>
              <Text style={type.label}>
                {`₹${item.amount}`}
                <Text style={type.small}>{`  / ${item.type}`}</Text>
              </Text>
            </View>
            <Button
              label="Buy Plan"
              spoken={`Buy Plan, ${item.storage} GB`}
              onPress={() => navigation.navigate('PersonalDetailsForCheckout', { selectedPlan: item })}
            />
          </View>
        )}
      />
      <Text style={styles.note}>
        *Estimated price in your local currency. Your account will be billed in inr for all transactions.
      </Text>
    </Screen>
  );
}

const styles = StyleSheet.create({
  list: { gap: space.m, padding: space.m },
  pack: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    padding: space.m,
    ...card,
  },
  fill: { flex: 1 },
  note: { ...type.small, padding: space.m },
});
