import { LegalText } from './LegalText';

export const PrivacyPolicy = () => <LegalText sections={[]} />;
