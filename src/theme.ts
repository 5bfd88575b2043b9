import { configureFonts, DefaultTheme } from 'react-native-paper';

// All colours, distances and text sizes that several screens share. A colour that only one place uses is defined there.
export const colors = {
  primary: '#4F378B',
  primaryLight: '#6750A4',
  selected: '#E8DEF8',
  onSelected: '#1D192B',
  /** The main colour of the client portal. */
  client: '#4598BD',
  /** A darker `client` for small text, which would otherwise be too pale to read in the sun. */
  clientInk: '#2C7797',
  clientSoft: '#DDECF3',
  white: '#FFFFFF',
  black: '#000000',
  surface: '#FAF8FD',
  /** The background of rows, tracks and pictures that shouldn't stand out. */
  quiet: '#F1F1F1',
  line: '#E0DDE6',
  outline: '#79747E',
  text: '#212121',
  textSoft: '#49454F',
  textFaint: '#6F6A74',
  /** The outline and text of form fields. */
  field: '#4D4D4D',
  grey: '#888888',
  lightGrey: '#D3D3D3',
  /** Text beside a more important text. */
  ghost: '#00000050',
  blue: '#0084EF',
  person: '#2A5BC7',
  error: '#B3261E',
  late: '#B40000',
  badge: '#DC143C',
  success: '#1A5D1A',
  high: '#EF4C45',
  medium: '#FF9900',
  low: '#6076FF',
  chartBlue: '#4D81E7',
  chartGreen: '#31B099',
  backdrop: 'rgba(0,0,0,0.3)',
} as const;

export const statusColors = { notStarted: colors.outline, inProgress: '#317BC8', completed: '#388E3C' } as const;
export const priorityColors = { none: colors.primary, low: colors.low, medium: colors.medium, high: colors.high } as const;

/** The text and background colours of a `tag`: a count, a state or a warning. */
export const tagColors = {
  red: { color: '#8C1D18', backgroundColor: '#FCEAE8' },
  green: { color: colors.success, backgroundColor: '#DDEFDD' },
  violet: { color: colors.primary, backgroundColor: '#F1EBFF' },
  grey: { color: colors.textSoft, backgroundColor: colors.quiet },
} as const;

/** The background colours for people's initials. */
export const personColors = ['#0B666A', '#9E1946', '#0077B6', '#9A5B1E'] as const;

/** The shadow of everything that floats above a screen. */
export const shadow = '0 2px 8px rgba(0,0,0,0.2)';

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

// Each weight is a font of its own. A `fontWeight` beside it would make the text bolder still.
const ownFont = <Font extends { fontWeight?: unknown }>(font: Font) => ({
  ...font,
  fontFamily: font.fontWeight === '500' ? fonts.medium : fonts.regular,
  fontWeight: 'normal' as const,
});
const { default: plain, ...sizes } = configureFonts();
const paperFonts = Object.fromEntries(Object.entries(sizes).map(([name, font]) => [name, ownFont(font)])) as typeof sizes;

/** A thin frame around a separate part of a list or form. */
export const card = { borderWidth: 1, borderColor: colors.line, borderRadius: radius.card } as const;

/** A short text with a coloured background, such as a state or a role. Combine it with one of the `tagColors`. */
export const tag = { ...type.small, paddingHorizontal: space.s, borderRadius: radius.pill, overflow: 'hidden' } as const;

export const theme = {
  ...DefaultTheme,
  roundness: 2,
  colors: { ...DefaultTheme.colors, primary: colors.primary, secondary: '#FFFFFF' },
  fonts: { ...paperFonts, default: ownFont(plain) },
};
