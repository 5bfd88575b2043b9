import { StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { PersonBadge } from '@/components/PersonBadge';
import { useUserName } from '@/domain/people/useUser';
import { firstLetter } from '@/services/names';
import { colors, personColors, radius, type } from '@/theme';

type Props = { id: string; /** Index in a row of circles that overlap. */ position?: number; /** Whether the person has approved. */ done?: boolean };

/** Shows a person as a circle with the first letter of their name. */
export function CoinIcon({ id, position = 0, done = false }: Props) {
  const name = useUserName(id);
  return (
    <View
      accessible
      accessibilityLabel={`${name || '-'}${done ? ', approved' : ''}`}
      style={{ left: -10 * position }}
    >
      <PersonBadge size={30} letters={firstLetter(name.trim()).toUpperCase() || '-'} color={personColors[position % personColors.length]} />
      {done && (
        <View style={styles.done}>
          <Icon name="check-circle" size={14} color={colors.success} />
        </View>
      )}
    </View>
  );
}

const SHOWN = 4;

/** Shows the first people as circles, then the number of the others. */
export const Coins = ({ ids, done = [] }: { ids: string[]; done?: string[] }) => (
  <View style={styles.row}>
    {ids.slice(0, SHOWN).map((id, at) => (
      <CoinIcon key={id} id={id} position={at} done={done.includes(id)} />
    ))}
    {ids.length > SHOWN && <Text style={styles.more}>{`+${ids.length - SHOWN}`}</Text>}
    {ids.length === 0 && <Text style={type.body}>-</Text>}
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', minHeight: 30 },
  // The check mark is at the left, because the next person's circle covers the right side.
  done: { position: 'absolute', left: -3, bottom: -3, borderRadius: radius.pill, backgroundColor: colors.white },
  more: { ...type.small, marginLeft: -10 * (SHOWN - 1) + 4 },
});
