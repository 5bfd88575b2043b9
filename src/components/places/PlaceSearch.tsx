import { useEffect, useState } from 'react';
import { Keyboard, StyleSheet, View } from 'react-native';
import { SearchField } from '@/components/fields/SearchField';
import { suggestPlaces } from '@/services/places';
import { after } from '@/services/timing';
import { raised, Suggestions } from '@/components/fields/Suggestions';

const ENOUGH = 4;

export function PlaceSearch({ onPick }: { onPick: (place: string) => void }) {
  const [text, setText] = useState('');
  /** The text for which suggestions load; empty while none are wanted. */
  const [wanted, setWanted] = useState('');
  const [places, setPlaces] = useState<string[]>([]);

  useEffect(() => {
    if (!wanted) return undefined;
    let late = false;
    const cancel = after(200, () => void suggestPlaces(wanted).then((found) => late || setPlaces(found)));
    return () => {
      late = true;
      cancel();
    };
  }, [wanted]);

  const show = (next: string, search: boolean) => {
    setText(next);
    setWanted(search ? next : '');
    if (!search) setPlaces([]);
  };

  return (
    <View style={styles.over}>
      <SearchField
        placeholder="Search Address Here"
        left="magnify"
        value={text}
        onChangeText={(next) => show(next, next.length >= ENOUGH)}
        onClear={text === '' ? undefined : () => show('', false)}
      />
      <Suggestions
        rows={places}
        text={(place) => place}
        onPick={(place) => {
          Keyboard.dismiss();
          show(place, false);
          onPick(place);
        }}
      />
    </View>
  );
}

const styles = StyleSheet.create({ over: raised() });
