import { StyleSheet, Text, View } from 'react-native';
import { HtmlView } from '@/components/html/HtmlView';
import { Icon } from '@/components/Icon';
import { MomFrame } from '@/components/minutes/MomFrame';
import { TemplateChip } from '@/components/minutes/TemplateChip';
import { PersonBadge } from '@/components/PersonBadge';
import { scaledLines, textScale } from '@/components/textScale';
import { UnseenText } from '@/components/UnseenText';
import { isSelection } from '@/domain/minutes/material';
import { pointsHtml } from '@/domain/minutes/points';
import type { MomRecord } from '@/domain/minutes/types';
import { formatDate } from '@/services/dates';
import { capitalised } from '@/services/names';
import { colors, personColors, space, type } from '@/theme';

type Props = { data: MomRecord; onPress: () => void };

export function MomCard({ data, onPress }: Props) {
  const { title, date, template, points, shareWith = [], commentsCount } = data;
  return (
    <MomFrame isNew={data.new} style={styles.content} onPress={onPress}>
      <View style={styles.row}>
        <Text numberOfLines={scaledLines(1)} style={styles.title}>
          {capitalised(title)}
        </Text>
        <AttendeeBadges addresses={shareWith} />
      </View>
      {!isSelection(template) && points !== '' && (
        <View style={styles.preview}>
          <HtmlView tight html={pointsHtml(data)} style={styles.points} />
        </View>
      )}
      <View style={styles.row}>
        <Text style={styles.date}>{formatDate(date, "DD MMMM, 'YY")}</Text>
        <TemplateChip template={template} />
        <Icon name="message-text-outline" size={20} color={colors.client} />
        {commentsCount > 0 && (
          <>
            <Text style={type.small}>{` + ${commentsCount}`}</Text>
            <UnseenText>comments</UnseenText>
          </>
        )}
      </View>
    </MomFrame>
  );
}

const SHOWN = 3;

/** Shows the first people who got the minutes, by the first letter of their e-mail address. */
function AttendeeBadges({ addresses }: { addresses: string[] }) {
  const given = addresses.filter(Boolean);
  const badges = given.slice(0, SHOWN).map((address, at) => ({ letters: address.charAt(0).toUpperCase(), color: personColors[at] as string }));
  const more = given.length - SHOWN;
  return (
    <View style={styles.badges}>
      {badges.map((badge, at) => (
        <View key={at} style={[{ zIndex: badges.length - at }, at > 0 && styles.overlapping]}>
          <PersonBadge size={28} {...badge} />
        </View>
      ))}
      {more > 0 && (
        <View style={[styles.overlapping, styles.more]}>
          <PersonBadge size={28} letters={`+${more}`} color={colors.text} />
        </View>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: space.s },
  row: { flexDirection: 'row', alignItems: 'center', gap: space.s },
  title: { ...type.heading, flex: 1 },
  preview: { height: 30 * textScale(), overflow: 'hidden' },
  points: { ...type.small, lineHeight: 15 },
  date: { ...type.small, flex: 1 },
  badges: { flexDirection: 'row' },
  overlapping: { marginLeft: -space.s },
  // Lies over the badge before it, which would cover the plus.
  more: { zIndex: SHOWN + 1 },
});
