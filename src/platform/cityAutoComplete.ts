import type { TextInputProps } from 'react-native';

/** The `autoComplete` of a field for a city. */
export const cityAutoComplete: TextInputProps['autoComplete'] = 'postal-address-locality';
