/*
 * Frames its children as a scrolling page with an optional corner element on top and the logo
 * under it. It keeps no state, so the question and its buttons belong to the caller.
 */
import type { ReactNode } from 'react';
import { Image, StyleSheet, View } from 'react-native';
import { companyDetails } from '@/companyDetails';
import { FormScroll } from '@/components/fields/FormScroll';
import { colors, space } from '@/theme';

/** The layout of a page of the two-step sign-in: the firm's logo above one question. */
export const BrandPage = ({ corner, children }: { corner?: ReactNode; children: ReactNode }) => (
  <FormScroll style={styles.page} contentStyle={styles.content}>
    <View style={styles.corner}>{corner}</View>
    <Image source={companyDetails.proLogo} accessibilityLabel={companyDetails.name} resizeMode="contain" style={styles.logo} />
    {children}
  </FormScroll>
);

/**
 * The corner keeps its 52 points even when nothing is passed for it, so the logo stands at the
 * same height with and without a corner element. On wide screens the content stops growing at 480
 * and is centred.
 */
const styles = StyleSheet.create({
  page: { backgroundColor: colors.white },
  content: { flexGrow: 1, width: '100%', maxWidth: 480, alignSelf: 'center' },
  corner: { minHeight: 52, alignItems: 'flex-start' },
  logo: { width: 248, height: 48, alignSelf: 'center', marginVertical: space.xxl },
});
