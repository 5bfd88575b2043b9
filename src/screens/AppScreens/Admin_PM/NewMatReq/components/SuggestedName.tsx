import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { Suggestions } from '@/components/fields/Suggestions';
import type { ItemMasterEntry } from '@/domain/material/types';
import { containsText } from '@/services/textFilter';
import { useLater } from '@/services/timing';

type Handlers = { onChangeText: (text: string) => void; onBlur: () => void };

type Props = {
  itemMasterItems: readonly ItemMasterEntry[];
  onChangeText: (text: string) => void;
  onPick: (entry: ItemMasterEntry) => void;
  style?: StyleProp<ViewStyle>;
  /** Draws the field. */
  children: (handlers: Handlers) => ReactNode;
};

/** Offers the names that the firm uses again and again, while somebody types one. */
export function SuggestedName({ itemMasterItems, onChangeText, onPick, style, children }: Props) {
  const later = useLater();
  const [found, setFound] = useState<ItemMasterEntry[]>([]);
  const hide = () => setFound([]);
  return (
    <View style={[styles.over, style]}>
      {children({
        onChangeText(text) {
          onChangeText(text);
          const matching = text === '' ? [] : itemMasterItems.filter(({ itemName }) => containsText(itemName, text));
          // A slip of the finger leaves what was found before.
          if (text === '' || matching.length > 0) setFound(matching);
        },
        // A press on the list takes the cursor away too, and must still find its row.
        onBlur: () => later(300, hide),
      })}
      <Suggestions
        rows={found}
        text={({ itemName }) => itemName}
        height={100}
        onClose={hide}
        onPick={(entry) => {
          onPick(entry);
          later(300, hide);
        }}
      />
    </View>
  );
}

/** A list under a field covers what follows it only if each view around the field lies over the next ones. */
export const overNext = (at: number) => ({ zIndex: 1000 - at });

const styles = StyleSheet.create({ over: { zIndex: 1 } });
