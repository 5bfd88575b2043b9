import { StyleSheet, Text } from 'react-native';
import { Fact } from '@/components/Fact';
import { scaledLines, textScale } from '@/components/textScale';
import type { TeamMemberRecord } from '@/domain/people/types';
import { space, tag, tagColors } from '@/theme';
import { Card, Facts } from '../components/Card';

type Props = { user: TeamMemberRecord; onPress: () => void; onMenu?: () => void };

export const UserCard = ({ user, ...presses }: Props) => (
  <Card
    {...presses}
    title={user.fullName}
    beside={
      user.roleName ? (
        <Text numberOfLines={scaledLines(1)} style={styles.role}>
          {user.roleName}
        </Text>
      ) : undefined
    }
  >
    <Fact numberOfLines={1} label="Email" text={user.email} />
    <Facts>
      <Fact numberOfLines={1} label="Reporting to:" text={user.reportTo || '-'} />
      <Fact numberOfLines={1} label="Phone No." text={user.phoneNumber} />
    </Facts>
  </Card>
);

const styles = StyleSheet.create({
  // The member's name shrinks instead of the role: a short role would be cut to its first letter.
  role: {
    ...tag,
    ...tagColors.violet,
    flexShrink: 0,
    maxWidth: textScale() > 1 ? '100%' : '50%',
    paddingVertical: space.xs,
  },
});
