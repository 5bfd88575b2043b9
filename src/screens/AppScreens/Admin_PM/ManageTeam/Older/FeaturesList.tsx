import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { Switch } from 'react-native-paper';
import { Icon } from '@/components/Icon';
import type { RightsMap } from '@/domain/people/rights';
import { card, colors, space, touch, type } from '@/theme';
import { nameOfFeature, nameOfFlag } from './rights';

type Handler = { handleEditAccess: (feature: string, flag: string, on: boolean) => void };

/** A card for each feature. One of them is open. */
export function FeaturesList({ editAccessControlObj, handleEditAccess }: Handler & { editAccessControlObj: RightsMap }) {
  const [selectedIndex, setSelectedIndex] = useState(0);
  return Object.entries(editAccessControlObj).map(([featureName, accessObj], index) => (
    <FeatureCard
      key={featureName}
      featureName={featureName}
      accessObj={accessObj}
      isOpen={index === selectedIndex}
      // Closing a card opens the first one.
      onPress={() => setSelectedIndex(index === selectedIndex ? 0 : index)}
      handleEditAccess={handleEditAccess}
    />
  ));
}

type CardProps = Handler & { featureName: string; accessObj: Record<string, boolean>; isOpen: boolean; onPress: () => void };

const FeatureCard = ({ featureName, accessObj, isOpen, onPress, handleEditAccess }: CardProps) => (
  <View style={styles.card}>
    <Pressable accessibilityRole="button" accessibilityLabel={nameOfFeature(featureName)} aria-expanded={isOpen} style={styles.row} onPress={onPress}>
      <Text style={[type.label, styles.name]}>{nameOfFeature(featureName)}</Text>
      <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} />
    </Pressable>
    {isOpen &&
      Object.entries(accessObj).map(([option, isEnabled]) => (
        <SwitchButtonsCard
          key={option}
          label={nameOfFlag(option)}
          isEnabled={isEnabled}
          onChange={() => handleEditAccess(featureName, option, !isEnabled)}
        />
      ))}
  </View>
);

type SwitchProps = { label: string; isEnabled: boolean; onChange: () => void };

const SwitchButtonsCard = ({ label, isEnabled, onChange }: SwitchProps) => (
  <View style={styles.row}>
    <Text style={[type.body, styles.name]}>{label}</Text>
    <Switch accessibilityLabel={label} value={isEnabled === true} color={colors.primaryLight} onValueChange={onChange} />
  </View>
);

const styles = StyleSheet.create({
  card: { ...card, backgroundColor: colors.white },
  row: { flexDirection: 'row', alignItems: 'center', minHeight: touch, paddingHorizontal: space.m },
  name: { flex: 1 },
});
