import { Pressable, StyleSheet, Text } from 'react-native';
import type { ReactNode } from 'react';
import { BottomBar } from '@/components/feedback/BottomBar';
import { Icon } from '@/components/Icon';
import { isLargeText } from '@/components/textScale';
import { colors, fonts, radius, space, type } from '@/theme';

type Props = { /** Number of comments. */ comments?: number; onComments: () => void; /** Shown beside "Comments". */ children?: ReactNode };

/** Bar at the bottom of a task's screen, with its buttons. */
export const TaskFoot = ({ comments = 0, onComments, children }: Props) => (
  <BottomBar style={styles.foot}>
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={comments > 0 ? `Comments, ${comments}` : 'Comments'}
      style={({ pressed }) => [styles.comments, pressed && styles.pressed]}
      onPress={onComments}
    >
      {/* Large text takes the icon's place. */}
      {!isLargeText() && <Icon name="message-outline" size={20} color={colors.primary} />}
      <Text maxFontSizeMultiplier={1.5} style={styles.label}>Comments</Text>
      {comments > 0 && <Text maxFontSizeMultiplier={1.5} style={styles.badge}>{comments > 99 ? '99+' : comments}</Text>}
    </Pressable>
    {children}
  </BottomBar>
);

const styles = StyleSheet.create({
  foot: {
    flexDirection: 'row',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderTopWidth: 1,
    borderColor: colors.line,
    backgroundColor: colors.white,
  },
  comments: {
    flex: 1,
    minHeight: 48,
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.s,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  pressed: { backgroundColor: colors.selected },
  label: { ...type.label, color: colors.primary },
  badge: {
    fontFamily: fonts.medium,
    fontSize: 12,
    lineHeight: 20,
    minWidth: 20,
    paddingHorizontal: 5,
    textAlign: 'center',
    borderRadius: 10,
    overflow: 'hidden',
    color: colors.white,
    backgroundColor: colors.primary,
  },
});
