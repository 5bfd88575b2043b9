import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FeatureIcon } from '@/components/FeatureIcon';
import { isLargeText, scaledLines, wrapIfLargeText } from '@/components/textScale';
import { lookOf } from '@/domain/features';
import { markRead } from '@/domain/notifications/requests';
import { useNavigateToFeature } from '@/navigation/useNavigateToFeature';
import { useNow } from '@/services/clock';
import { capitalised } from '@/services/names';
import type { NotificationRecord } from '@/services/notifications';
import { logFailure } from '@/services/requests';
import { colors, space, type } from '@/theme';
import { noticeTime } from './noticeTime';

type Props = {
  data: NotificationRecord;
  readed: boolean;
  /** Called once the notification is marked as read, so that the list can reload. */
  refreshData?: () => void;
  featuresList?: string[];
  cameFrom?: 'activity';
};

export function NotificationScreenCard({ data, readed, refreshData, featuresList, cameFrom }: Props) {
  const navigateToFeature = useNavigateToFeature(featuresList, cameFrom === 'activity');
  const { notification, featureName, projectName, createdAt } = data;
  const { icon, ink } = lookOf(featureName);
  const feature = capitalised(featureName);
  const time = useNow((now) => noticeTime(createdAt, now));

  const open = async () => {
    const marked = markRead(data._id);
    navigateToFeature(data);
    const { error } = await marked;
    if (error) logFailure('Error while marking a notification as read : ', error);
    else refreshData?.();
  };

  return (
    <Pressable
      accessibilityRole="button"
      accessibilityLabel={[notification, feature, projectName, time, readed ? '' : 'Unread'].filter(Boolean).join(', ')}
      onPress={() => void open()}
      style={({ pressed }) => [styles.row, !readed && styles.unread, pressed && styles.pressed]}
    >
      <FeatureIcon kind={icon} />
      <View style={styles.texts}>
        <Text numberOfLines={scaledLines(2)} style={type.body}>
          {notification}
        </Text>
        <View style={[styles.about, wrapIfLargeText()]}>
          <Text style={[type.small, { color: ink }]}>{feature}</Text>
          <Text numberOfLines={scaledLines(1)} style={[type.small, styles.project, isLargeText() && styles.whole]}>
            {projectName}
          </Text>
        </View>
        {isLargeText() && <Text style={type.small}>{time}</Text>}
      </View>
      {!isLargeText() && <Text style={type.small}>{time}</Text>}
    </Pressable>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: 72,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.m,
    paddingHorizontal: space.l,
    paddingVertical: space.m,
    borderBottomWidth: 1,
    borderBottomColor: colors.line,
    backgroundColor: colors.white,
  },
  unread: { backgroundColor: '#F5F5F5' },
  pressed: { backgroundColor: colors.selected },
  texts: { flex: 1, gap: space.xs },
  about: { flexDirection: 'row', gap: space.s },
  project: { flex: 1, color: colors.ghost },
  whole: { flexBasis: 'auto' },
});
