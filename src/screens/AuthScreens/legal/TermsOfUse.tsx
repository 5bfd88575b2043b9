import { LegalText } from './LegalText';

export const TermsOfUse = () => <LegalText sections={[]} />;
