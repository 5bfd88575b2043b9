import { useState } from 'react';
import { FlatList, Pressable, StyleSheet, Text, TextInput, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Sheet, useSheet } from '@/components/overlay/Sheet';
import { phoneDigits } from '@/services/inputChecks';
import { callingCode, countries, type CountryCode, findCountries, isValidPhone, type Phone } from '@/services/phone';
import { colors, fonts, radius, space, touch, type } from '@/theme';
import { BorderLabel, outlinedStyles } from './BorderLabel';
import { SearchBar2 } from './searchBars';

type Props = {
  value: Phone;
  onChange: (phone: Phone) => void;
  /** Draws the frame red, and the text too if the number is empty or invalid. */
  error?: boolean;
};

const LABEL = 'Phone Number';
const MOST_DIGITS = 15;

/** A country and a phone number. The text is red while the number isn't valid in that country. */
export function PhoneInput({ value, onChange, error = false }: Props) {
  const picker = useSheet();
  const ink = (value.number !== '' || error) && !isValidPhone(value) ? colors.error : colors.field;
  const { country, number } = value;
  return (
    <View style={[outlinedStyles.box, error && styles.wrong]}>
      <BorderLabel text={LABEL} style={[outlinedStyles.label, error && styles.wrongLabel]} />
      <Pressable
        accessibilityRole="button"
        accessibilityLabel={`Country ${country} ${callingCode(country)}`}
        style={({ pressed }) => [styles.country, pressed && styles.pressed]}
        onPress={picker.open}
      >
        <Text style={[styles.text, { color: ink }]}>{`${country} ${callingCode(country)}`}</Text>
        <Icon name="menu-down" size={20} />
      </Pressable>
      <TextInput
        accessibilityLabel={LABEL}
        keyboardType="phone-pad"
        autoComplete="tel-national"
        value={number}
        onChangeText={(text) => onChange({ country, number: phoneDigits(text, MOST_DIGITS, callingCode(country)) ?? number })}
        style={[styles.text, styles.number, { color: ink }]}
      />
      <Sheet control={picker} height={500} title="Select your country">
        <Countries
          selected={country}
          onPick={(picked) => {
            picker.close();
            onChange({ country: picked, number });
          }}
        />
      </Sheet>
    </View>
  );
}

const ROW_HEIGHT = 48;

function Countries({ selected, onPick }: { selected: CountryCode; onPick: (country: CountryCode) => void }) {
  const [typed, setTyped] = useState('');
  return (
    <>
      <View style={styles.search}>
        <SearchBar2 placeholder="Search country or code" searchFunction={setTyped} />
      </View>
      <FlatList
        style={styles.list}
        data={findCountries(typed)}
        initialScrollIndex={countries.findIndex(({ code }) => code === selected)}
        keyExtractor={({ code }) => code}
        keyboardShouldPersistTaps="handled"
        getItemLayout={(_, index) => ({ length: ROW_HEIGHT, offset: ROW_HEIGHT * index, index })}
        ListEmptyComponent={<Text style={styles.empty}>No country found</Text>}
        renderItem={({ item }) => (
          <Pressable
            accessibilityRole="radio"
            aria-checked={item.code === selected}
            style={({ pressed }) => [styles.row, (pressed || item.code === selected) && styles.pressed]}
            onPress={() => onPick(item.code)}
          >
            <Text numberOfLines={1} style={styles.name}>
              {item.name}
            </Text>
            <Text style={styles.code}>{item.callingCode}</Text>
          </Pressable>
        )}
      />
    </>
  );
}

const styles = StyleSheet.create({
  wrong: { borderColor: colors.error },
  wrongLabel: { color: colors.error },
  country: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: touch,
    marginLeft: space.xs,
    paddingLeft: space.m,
    borderRadius: radius.field,
  },
  text: { fontFamily: fonts.regular, fontSize: 16 },
  number: { flex: 1, minWidth: 0, height: '100%', paddingHorizontal: space.s },
  search: { paddingHorizontal: space.l, paddingBottom: space.s },
  list: { flex: 1 },
  row: { flexDirection: 'row', alignItems: 'center', height: ROW_HEIGHT, gap: space.s, paddingHorizontal: space.l },
  pressed: { backgroundColor: colors.selected },
  name: { ...type.body, flex: 1 },
  code: { ...type.body, color: colors.textSoft },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.l },
});
