import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FormScroll } from '@/components/fields/FormScroll';
import { LinesField } from '@/components/fields/LinesField';
import { Icon } from '@/components/Icon';
import { space, touch, type } from '@/theme';
import { checklist } from '../samples';
import { CheckBox } from './CheckBox';
import { Field } from './kit';
import { NotesGround } from './NoteLists';

const Head = ({ title }: { title: string }) => (
  <View style={styles.row}>
    <Icon name="arrow-left" size={20} />
    <Text accessibilityRole="header" style={type.title}>
      {title}
    </Text>
  </View>
);

const TitleLine = () => (
  <View style={styles.row}>
    <Text style={[type.label, styles.fill]}>Title</Text>
    <Text style={type.small}>Today 6:10 pm</Text>
  </View>
);

/** The form for a note. No screen opens it, nor the one for a to-do below. */
export function NoteInputs() {
  const [title, setTitle] = useState('');
  const [description, setDescription] = useState('');
  return (
    <NotesGround>
      <FormScroll>
        <Head title="Add Notes" />
        <TitleLine />
        <Field label="Title" value={title} onChangeText={setTitle} />
        <Text style={type.label}>Description</Text>
        <LinesField label="Description" value={description} onChangeText={setDescription} style={styles.lines} />
      </FormScroll>
    </NotesGround>
  );
}

export function TodosInput() {
  const [isShown, setShown] = useState(false);
  return (
    <NotesGround>
      <FormScroll>
        <Head title="Add To-do" />
        <TitleLine />
        <Field label="Title" />
        <Text style={type.label}>Check List</Text>
        {checklist.map((task) => (
          <TodoItem key={task} task={task} isCompleted={false} />
        ))}
        <View style={styles.row}>
          <Icon name="plus" />
          <Text style={type.body}>List item</Text>
        </View>
        <Pressable
          accessibilityRole="button"
          accessibilityLabel="Checked Item"
          aria-expanded={isShown}
          style={[styles.row, styles.expander]}
          onPress={() => setShown(!isShown)}
        >
          <Icon name={isShown ? 'chevron-down' : 'chevron-right'} />
          <Text style={type.body}>Checked Item</Text>
        </Pressable>
        {isShown && checklist.map((task) => <TodoItem key={task} task={task} isCompleted />)}
      </FormScroll>
    </NotesGround>
  );
}

const TodoItem = ({ task, isCompleted }: { task: string; isCompleted: boolean }) => (
  <View style={styles.row}>
    <View style={styles.item}>
      {isCompleted ? <View style={styles.gap} /> : <Icon name="drag-horizontal-variant" />}
      <CheckBox size={20} value={isCompleted} disabled={isCompleted} label={task} />
      <Text style={isCompleted ? styles.done : styles.open}>{task}</Text>
    </View>
    <Icon name="delete-outline" size={20} />
  </View>
);

const styles = StyleSheet.create({
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  fill: { flex: 1 },
  lines: { height: 250 },
  expander: { minHeight: touch },
  item: { width: 300, flexShrink: 1, marginRight: 'auto', flexDirection: 'row', alignItems: 'center', gap: space.s },
  gap: { width: 4 },
  open: { ...type.heading, flex: 1, color: '#333333' },
  done: { ...type.body, fontSize: 16, flex: 1, color: '#bfbfbf', textDecorationLine: 'line-through' },
});
