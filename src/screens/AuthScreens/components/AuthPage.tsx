import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import { FormScroll } from '@/components/fields/FormScroll';
import { PoweredBy } from '@/components/PoweredBy';
import { colors, space, type } from '@/theme';
import { useLoginNavigation } from '../navigation';

type Props = {
  title: string;
  text?: string;
  children: ReactNode;
  /** Shown at the bottom of the page. Default: the maker's name. */
  foot?: ReactNode;
};

/** The layout of a sign-in page: title, fields, and the brand at the bottom. */
export function AuthPage({ title, text, children, foot }: Props) {
  const navigation = useLoginNavigation();
  return (
    <FormScroll style={styles.page} contentStyle={styles.content}>
      <View style={styles.top}>
        {navigation.canGoBack() && (
          <IconButton icon="arrow-left" label="Go back" color={colors.text} onPress={navigation.goBack} />
        )}
      </View>
      <View style={styles.heading}>
        <Text accessibilityRole="header" style={type.title}>
          {title}
        </Text>
        {text !== undefined && <Text style={styles.text}>{text}</Text>}
      </View>
      {children}
      <View style={styles.foot}>{foot ?? <PoweredBy />}</View>
    </FormScroll>
  );
}

const styles = StyleSheet.create({
  page: { backgroundColor: colors.white },
  content: { flexGrow: 1, width: '100%', maxWidth: 480, alignSelf: 'center', gap: space.s },
  // This space shrinks when the keyboard opens.
  top: { flexGrow: 1, maxHeight: 104, marginLeft: -space.m, alignItems: 'flex-start' },
  heading: { gap: space.xs, paddingBottom: space.m },
  text: { ...type.body, color: colors.textSoft },
  foot: { flexGrow: 1, alignItems: 'center', justifyContent: 'flex-end', paddingTop: space.l },
});
