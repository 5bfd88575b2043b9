import type { cityAutoComplete as native } from './cityAutoComplete';

// React Native doesn't know the name that browsers use.
export const cityAutoComplete = 'address-level2' as typeof native;
