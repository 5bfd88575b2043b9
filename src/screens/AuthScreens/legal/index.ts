import { lazyScreen } from '@/navigation/lazyScreen';

// Few users open these long texts, so they load separately from the sign-in.
export const TermsOfUse = lazyScreen(() => import('./TermsOfUse').then((module) => module.TermsOfUse));
export const PrivacyPolicy = lazyScreen(() => import('./PrivacyPolicy').then((module) => module.PrivacyPolicy));
