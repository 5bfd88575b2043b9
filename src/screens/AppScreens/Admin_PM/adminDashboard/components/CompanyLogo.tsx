import { StyleSheet } from 'react-native';
import { Picture } from '@/components/Picture';

export const CompanyLogo = ({ uri }: { uri?: string }) => (
  <Picture uri={uri} label="Company logo" fit="contain" style={styles.logo} />
);

const styles = StyleSheet.create({ logo: { width: 100, height: 35, backgroundColor: 'transparent' } });
