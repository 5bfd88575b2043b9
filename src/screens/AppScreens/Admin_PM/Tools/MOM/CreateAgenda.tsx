import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { DateField, TimeField } from '@/components/fields/PickerFields';
import { TextField } from '@/components/fields/TextField';
import { dateText, hourFrom } from '@/domain/minutes/writing';
import { asSentence } from '@/services/names';
import { space, type } from '@/theme';
import { ShareWithField } from './components/ShareWithField';
import type { EditorProps } from './editor';

/** The editor for the agenda of a future meeting, with its date, hours and place. */
export function CreateAgenda({ momDetails, setMomDetails, set, membersOfProject, form, missing }: EditorProps) {
  const [suggesting, setSuggesting] = useState(false);
  const { date, time, location, title, points } = momDetails;
  return (
    <FormScroll form={form} listOpen={suggesting}>
      <DateField label="Date" value={date} min="today" onPick={(day) => set({ date: dateText(day) })} />
      <View style={styles.hours}>
        <Text style={type.label}>Agenda</Text>
        <View style={styles.times}>
          <TimeField label="From : " value={time?.startTime} style={styles.time} onPick={(start) => set({ time: hourFrom(start) })} />
          <TimeField
            label="To : "
            value={time?.endTime}
            style={styles.time}
            onPick={(end) => set({ time: { startTime: time?.startTime ?? '', endTime: end.toISOString() } })}
          />
        </View>
      </View>
      <TextField label="Location" value={location} missing={missing.location} onChangeText={(place) => set({ location: place })} />
      <ShareWithField {...{ momDetails, setMomDetails, membersOfProject, missing }} onSuggesting={setSuggesting} />
      <TextField label="Title" value={title} missing={missing.title} onChangeText={(text) => set({ title: asSentence(text) })} />
      <TextField
        label="Enter Agenda"
        multiline
        height={200}
        value={points}
        missing={missing.points}
        onChangeText={(text) => set({ points: text })}
      />
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  hours: { gap: space.xs },
  times: { flexDirection: 'row', gap: space.m },
  time: { flex: 1 },
});
