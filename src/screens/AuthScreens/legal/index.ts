import { lazyScreen } from '@/navigation/lazyScreen';

// Long texts that few people open: the sign-in doesn't wait for them.
export const TermsOfUse = lazyScreen(() => import('./TermsOfUse').then((module) => module.TermsOfUse));
export const PrivacyPolicy = lazyScreen(() => import('./PrivacyPolicy').then((module) => module.PrivacyPolicy));
