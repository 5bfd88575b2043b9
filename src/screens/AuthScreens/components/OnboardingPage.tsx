/*
 * Lays out an onboarding step from top to bottom: logo, heading, scrolling fields and a bar with
 * the next button. It holds no state of its own. The caller supplies the fields and the actions
 * behind the links and buttons, while going back is handled here through the login navigation.
 */
import type { ReactNode } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { IconButton } from '@/components/buttons/IconButton';
import type { Form } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { BrandLogo } from '@/components/PoweredBy';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { colors, space, touch, type } from '@/theme';
import { useLoginNavigation } from '../navigation';
import { Link } from './Link';
import { SignInButton } from './SignInButton';

type Props = {
  title: string;
  /**
   * Left out of the layout only when undefined; an empty string would still render an empty line.
   */
  text?: string;
  /** A link with which the user postpones this step. */
  skip?: { label: string; onPress: () => void };
  /**
   * Spread into `SignInButton` as it is, so its keys must match that component's props. While
   * `busy` is true, the button ignores presses.
   */
  next: { label: string; busy: boolean; onPress: () => void };
  /**
   * Handed on to `FormScroll`; this layout neither reads nor checks it.
   */
  form?: Form;
  children: ReactNode;
};

/** The layout of a step of the first login. The fields scroll between the logo and the bar with the next button. */
export function OnboardingPage({ title, text, skip, next, form, children }: Props) {
  // Used twice: to ask whether there is a page to return to, and to return to it. On the first
  // page of the stack the arrow is missing.
  const navigation = useLoginNavigation();
  return (
    <View style={styles.page}>
      <View style={styles.top}>
        {navigation.canGoBack() && (
          <IconButton icon="arrow-left" label="Go back" color={colors.text} style={styles.back} onPress={navigation.goBack} />
        )}
        <BrandLogo />
      </View>
      <View style={styles.heading}>
        <View style={styles.words}>
          <Text accessibilityRole="header" style={type.title}>
            {title}
          </Text>
          {text !== undefined && <Text style={styles.text}>{text}</Text>}
        </View>
        {skip && <Link {...skip} />}
      </View>
      <FormScroll form={form} style={styles.fields}>{children}</FormScroll>
      <SignInButton bar {...next} />
    </View>
  );
}

/**
 * The back arrow is positioned absolutely, so the logo stays centred whether or not the arrow is
 * there. `wrapIfLargeText()` and `fillRow()` are called once, when this module loads, and not on
 * each render.
 */
const styles = StyleSheet.create({
  page: { flex: 1, backgroundColor: colors.white },
  top: { minHeight: 56, alignItems: 'center', justifyContent: 'center' },
  back: { position: 'absolute', left: space.xs },
  heading: { flexDirection: 'row', ...wrapIfLargeText(), alignItems: 'center', justifyContent: 'flex-end', columnGap: space.l, minHeight: touch, paddingHorizontal: space.l },
  words: fillRow(),
  text: { ...type.body, color: colors.textSoft },
  fields: { flex: 1 },
});
