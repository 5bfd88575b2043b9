import type { ImageSourcePropType } from 'react-native';

/** The brand of a build. A firm's own build replaces this folder. */
type CompanyDetails = { name: string; logo: ImageSourcePropType; proLogo: ImageSourcePropType };

export const companyDetails: CompanyDetails = {
  name: 'Korvane',
  logo: require('./comp_logo.png'),
  proLogo: require('./prolo.png'),
};
