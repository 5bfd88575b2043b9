import { FlatList, Pressable, StyleSheet, Text, useWindowDimensions, View } from 'react-native';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { PersonBadge } from '@/components/PersonBadge';
import { colors, space, touch, type } from '@/theme';

const ground = ['#9747FF', '#F9A03F', '#92D45E'];
const SHOWN = 3;

const Badge = ({ address, at }: { address: string; at: number }) => (
  <PersonBadge letters={address.charAt(0).toUpperCase()} color={ground[at % ground.length]} />
);

/** Shows the first people with whom minutes are shared. Pressing them opens the whole list. */
export function Attendees({ addresses }: { addresses: string[] }) {
  const sheet = useSheet();
  const { height } = useWindowDimensions();
  const more = addresses.length - SHOWN;
  return (
    <View style={styles.row}>
      <Text style={type.body}>Attendees: </Text>
      {addresses.length > 0 && (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Show ${addresses.length} attendees`}
          style={({ pressed }) => [styles.people, pressed && styles.pressed]}
          onPress={sheet.open}
        >
          {addresses.slice(0, SHOWN).map((address, at) => (
            <View key={`${at} ${address}`} style={at > 0 && styles.overlapping}>
              <Badge address={address} at={at} />
            </View>
          ))}
          {more > 0 && <Text style={styles.more}>{`+${more} more`}</Text>}
        </Pressable>
      )}
      <Sheet control={sheet} height={height * 0.6} title="Attendees">
        <FlatList
          data={addresses}
          keyExtractor={(address, at) => `${at} ${address}`}
          renderItem={({ item: address, index }) => (
            <View style={styles.attendee}>
              <Badge address={address} at={index} />
              <Text style={styles.address}>{address}</Text>
            </View>
          )}
        />
      </Sheet>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  people: { flexDirection: 'row', alignItems: 'center', minHeight: touch },
  pressed: { opacity: 0.6 },
  overlapping: { marginLeft: -space.s },
  more: { ...type.label, marginLeft: space.s, color: colors.primary },
  attendee: { flexDirection: 'row', alignItems: 'center', gap: space.m, minHeight: touch + space.s, paddingHorizontal: space.l },
  address: { ...type.body, flex: 1, minWidth: 0 },
});
