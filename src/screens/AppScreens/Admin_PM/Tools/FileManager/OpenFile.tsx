import { StyleSheet } from 'react-native';
import { Screen } from '@/components/Screen';
import { WebPage } from '@/platform/WebPage';
import { firmSite } from '@/services/constants';

/** Placeholder for a page about one file: shows a page of the firm's website. */
export const OpenFile = () => (
  <Screen title="File">
    <WebPage address={`${firmSite}/about-us/`} style={styles.page} />
  </Screen>
);

const styles = StyleSheet.create({ page: { width: 200, height: 200 } });
