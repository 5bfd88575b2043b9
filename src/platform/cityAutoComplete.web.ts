import type { cityAutoComplete as native } from './cityAutoComplete';

// React Native's types lack this value, which browsers use for a city.
export const cityAutoComplete = 'address-level2' as typeof native;
