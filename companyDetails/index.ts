import type { ImageSourcePropType } from 'react-native';

/** The brand that this build shows. To build the app for another firm, replace this folder. */
type CompanyDetails = { name: string; logo: ImageSourcePropType; proLogo: ImageSourcePropType };

export const companyDetails: CompanyDetails = {
  name: 'Korvane',
  logo: require('./comp_logo.png'),
  proLogo: require('./prolo.png'),
};
