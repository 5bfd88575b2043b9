import { StyleSheet, View } from 'react-native';
import { FilePage } from '@/components/attachments/FileViewer';
import { LoadingSpinner } from '@/components/lists/ListStates';
import type { ChatAttachment } from '@/domain/chat/types';
import { kindOf } from '@/domain/files/kinds';
import { settings } from '@/platform/settings';
import { WebPage } from '@/platform/WebPage';
import { colors } from '@/theme';

/** Returns whether a message shows the linked file as a picture. */
export const isPicture = (link: string) => /\.(jpg|jpeg|png|webp|avif|gif|svg|JPG)$/.test(link);

const isDocument = (link: string) => ['pdf', 'closed'].includes(kindOf(link));

/** Shows a file of a channel. Documents open in the online viewer, if one is configured. */
export const ChatFile = ({ file: { link, name } }: { file: ChatAttachment }) =>
  settings.documentViewerPrefix && isDocument(link) ? (
    <View style={styles.page}>
      {/* The web page covers the spinner as soon as it has something to show. */}
      <View style={StyleSheet.absoluteFill}>
        <LoadingSpinner />
      </View>
      <WebPage address={`${settings.documentViewerPrefix}${link}`} style={styles.fill} />
    </View>
  ) : (
    <View style={styles.page}>
      <FilePage link={link} name={name} />
    </View>
  );

const styles = StyleSheet.create({ page: { flex: 1, backgroundColor: colors.white }, fill: { flex: 1 } });
