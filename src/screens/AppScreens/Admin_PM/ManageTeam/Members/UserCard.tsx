import { StyleSheet, Text } from 'react-native';
import type { TeamMemberRecord } from '@/domain/people/types';
import { radius, space, tones, type } from '@/theme';
import { Card, Fact, Facts } from '../components/Card';

type Props = { user: TeamMemberRecord; onPress: () => void; onMenu?: () => void };

export const UserCard = ({ user, ...presses }: Props) => (
  <Card
    {...presses}
    title={user.fullName}
    beside={
      user.roleName ? (
        <Text numberOfLines={1} style={styles.role}>
          {user.roleName}
        </Text>
      ) : undefined
    }
  >
    <Fact label="Email">{user.email}</Fact>
    <Facts>
      <Fact label="Reporting to:">{user.reportTo}</Fact>
      <Fact label="Phone No.">{user.phoneNumber}</Fact>
    </Facts>
  </Card>
);

const styles = StyleSheet.create({
  role: { ...type.small, ...tones.violet, flexShrink: 1, paddingHorizontal: space.s, paddingVertical: space.xs, borderRadius: radius.pill, overflow: 'hidden' },
});
