import { DefaultTheme, configureFonts } from 'react-native-paper';

// Every colour, distance and text size that a screen may use.
export const colors = {
  primary: '#4F378B',
  primaryLight: '#6750A4',
  selected: '#E8DEF8',
  onSelected: '#1D192B',
  white: '#FFFFFF',
  surface: '#FAF8FD',
  line: '#E0DDE6',
  outline: '#79747E',
  text: '#212121',
  textSoft: '#49454F',
  textFaint: '#6F6A74',
  person: '#2A5BC7',
  error: '#B3261E',
  success: '#1A5D1A',
  high: '#EF4C45',
  medium: '#FF9900',
  low: '#6076FF',
  backdrop: 'rgba(29,25,43,0.5)',
} as const;

export const space = { xs: 4, s: 8, m: 12, l: 16, xl: 24, xxl: 32 } as const;
export const radius = { field: 8, card: 8, sheet: 16, pill: 999 } as const;
export const touch = 44;

export const fonts = {
  regular: 'Roboto_400Regular',
  medium: 'Roboto_500Medium',
  bold: 'Roboto_700Bold',
} as const;

export const type = {
  figure: { fontFamily: fonts.medium, fontSize: 28, lineHeight: 36, color: colors.text },
  title: { fontFamily: fonts.medium, fontSize: 20, lineHeight: 28, color: colors.text },
  heading: { fontFamily: fonts.medium, fontSize: 16, lineHeight: 24, color: colors.text },
  body: { fontFamily: fonts.regular, fontSize: 14, lineHeight: 20, color: colors.text },
  label: { fontFamily: fonts.medium, fontSize: 14, lineHeight: 20, color: colors.text },
  small: { fontFamily: fonts.regular, fontSize: 12, lineHeight: 16, color: colors.textSoft },
} as const;

// Each weight is a font of its own, which a weight beside it would thicken once more.
const ownFont = <Font extends { fontWeight?: unknown }>(font: Font) => ({
  ...font,
  fontFamily: font.fontWeight === '500' ? fonts.medium : fonts.regular,
  fontWeight: 'normal' as const,
});
const { default: plain, ...sizes } = configureFonts();
const paperFonts = Object.fromEntries(Object.entries(sizes).map(([name, font]) => [name, ownFont(font)])) as typeof sizes;

export const theme = {
  ...DefaultTheme,
  roundness: 2,
  colors: { ...DefaultTheme.colors, primary: colors.primary, secondary: '#FFFFFF' },
  fonts: { ...paperFonts, default: ownFont(plain) },
};
