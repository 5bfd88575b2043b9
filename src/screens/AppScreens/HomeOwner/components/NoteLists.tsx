import { LinearGradient } from 'expo-linear-gradient';
import { type ReactNode, useState } from 'react';
import { Animated, Pressable, StyleSheet, Text, View } from 'react-native';
import { Icon } from '@/components/Icon';
import { Plane } from '@/components/overlay/Plane';
import { createSlide } from '@/components/slide';
import { colors, fonts, space, type } from '@/theme';
import { type HomeOwnerNote, type HomeOwnerTodo, notes, todos } from '../samples';
import { useFooterHeight } from './HomeOwnerFooter';
import { FloatingButton, ink } from './kit';
import { PortalScroll } from './PortalPage';

const ground = ['#dbf0f5', '#d8dfeb'] as const;

/** The background of all views about notes. */
export const NotesGround = ({ children }: { children: ReactNode }) => (
  <LinearGradient colors={ground} start={{ x: 0, y: 0 }} end={{ x: 1, y: 0 }} style={styles.page}>
    {children}
  </LinearGradient>
);

const Add = ({ label }: { label: string }) => <FloatingButton icon="plus" label={label} above={useFooterHeight()} />;

const Cards = ({ add, children }: { add: string; children: ReactNode }) => (
  <NotesGround>
    <PortalScroll inset={20}>{children}</PortalScroll>
    <Add label={add} />
  </NotesGround>
);

export const NotesHome = () => <Cards add="Add note">{notes.map((note, at) => <NotesCard key={at} note={note} />)}</Cards>;
export const Todos = () => <Cards add="Add to-do">{todos.map((todo, at) => <TodoCard key={at} todoItem={todo} />)}</Cards>;

const NotesCard = ({ note: { title, description, createdAt } }: { note: HomeOwnerNote }) => (
  <SwipeCard title={title} createdAt={createdAt}>
    <Text numberOfLines={2} style={styles.soft}>
      {description}
    </Text>
  </SwipeCard>
);

const TodoCard = ({ todoItem: { title, createdAt, todoTasks, completedTasks } }: { todoItem: HomeOwnerTodo }) => (
  <SwipeCard title={title} createdAt={createdAt}>
    <Text style={styles.soft}>{`${todoTasks} Check list item`}</Text>
    <Text style={styles.soft}>{`${completedTasks} checked item`}</Text>
  </SwipeCard>
);

type SwipeProps = { title: string; createdAt: string; children: ReactNode };

/** A card that the user swipes to the left to reveal its delete button. */
function SwipeCard({ title, createdAt, children }: SwipeProps) {
  const [isOpen, setOpen] = useState(false);
  const [slide] = useState(() => createSlide({ width: ACTION, onChange: setOpen }));
  return (
    <View style={styles.place}>
      <Plane covered={!isOpen} style={styles.action}>
        <Pressable accessibilityRole="button" style={styles.delete}>
          <Text style={styles.deleteText}>Delete Note</Text>
          <Icon name="delete-outline" color={RED} />
        </Pressable>
      </Plane>
      <Animated.View {...slide.panHandlers} style={[styles.card, slide.style]}>
        <View style={styles.top}>
          <Text style={styles.title}>{title}</Text>
          <Text style={styles.time}>{createdAt}</Text>
        </View>
        {children}
      </Animated.View>
    </View>
  );
}

type BlankProps = { heading: string; pieces: readonly [string, string, string]; add: string };

const Blank = ({ heading, pieces: [before, word, after], add }: BlankProps) => (
  <NotesGround>
    <View style={styles.blank}>
      <Text accessibilityRole="header" style={type.title}>
        {heading}
      </Text>
      <Text style={styles.soft}>
        {`${before} `}
        <Text style={styles.word}>{word}</Text>
        {` ${after}`}
      </Text>
      <Icon name="arrow-bottom-right" size={48} color={ink} />
    </View>
    <Add label={add} />
  </NotesGround>
);

export const NotesBlank = () => (
  <Blank heading="Start Taking Notes" pieces={['Note your idea and', 'start', 'your journey!']} add="Add note" />
);
export const TodosBlank = () => <Blank heading="Manage your Task" pieces={['Get organised and', 'become', 'focused!']} add="Add to-do" />;

const ACTION = 110;
const RED = '#BD3207';

const styles = StyleSheet.create({
  page: { flex: 1 },
  place: { marginBottom: 20, overflow: 'hidden', borderRadius: 4 },
  action: { position: 'absolute', top: 0, bottom: 0, right: 0, width: ACTION },
  delete: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.xs },
  deleteText: { ...type.body, color: RED },
  card: { gap: space.xs, padding: space.m, borderRadius: 4, backgroundColor: colors.white, userSelect: 'none' },
  top: { flexDirection: 'row', alignItems: 'baseline', gap: space.s },
  title: { ...type.heading, flex: 1 },
  time: type.small,
  soft: { ...type.body, color: colors.textSoft },
  blank: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.s, padding: space.l },
  word: { fontFamily: fonts.bold, color: ink },
});
