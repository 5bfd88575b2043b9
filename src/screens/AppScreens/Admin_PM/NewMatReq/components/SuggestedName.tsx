import { type ReactNode, useState } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { raised, Suggestions } from '@/components/fields/Suggestions';
import type { ItemMasterEntry } from '@/domain/material/types';
import { containsText } from '@/services/textFilter';
import { useLater } from '@/services/timing';

type Handlers = { onChangeText: (text: string) => void; onBlur: () => void };

type Props = {
  itemMasterItems: readonly ItemMasterEntry[];
  onChangeText: (text: string) => void;
  onPick: (entry: ItemMasterEntry) => void;
  style?: StyleProp<ViewStyle>;
  /** Renders the text field. */
  children: (handlers: Handlers) => ReactNode;
};

/** Suggests names from the item master while the user types one. */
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
          // If nothing matches, keep the last suggestions: the user may have mistyped.
          if (text === '' || matching.length > 0) setFound(matching);
        },
        // Tapping a suggestion blurs the field first: keep the list long enough for the tap to reach its row.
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

/**
 * Style that puts a view above the views after it. Each view around the field needs this style, or the next views would
 * cover the suggestions.
 */
export const stackedAboveNext = (at: number) => raised(1000 - at);

const styles = StyleSheet.create({ over: raised() });
