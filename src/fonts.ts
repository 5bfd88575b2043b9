import { Roboto_400Regular } from '@expo-google-fonts/roboto/400Regular';
import { Roboto_500Medium } from '@expo-google-fonts/roboto/500Medium';
import { Roboto_700Bold } from '@expo-google-fonts/roboto/700Bold';
import MaterialCommunityIcons from '@expo/vector-icons/MaterialCommunityIcons';

/** The fonts that `useFonts` loads at the start. Each weight has its own import: the package's main entry ships all. */
export const appFonts = { Roboto_400Regular, Roboto_500Medium, Roboto_700Bold, ...MaterialCommunityIcons.font };
