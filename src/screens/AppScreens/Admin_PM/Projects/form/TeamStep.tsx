import { useFocusEffect } from '@react-navigation/native';
import { useEffect, useEffectEvent, useState } from 'react';
import { FlatList, StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { BorderLabel, outlinedStyles } from '@/components/fields/BorderLabel';
import { SearchField } from '@/components/fields/SearchField';
import { Icon } from '@/components/Icon';
import { FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { FloatingList } from '@/components/overlay/FloatingList';
import { getTeamMembers } from '@/domain/projects/requests';
import type { TeamMemberEntry } from '@/domain/projects/types';
import { useKeyboardOpen } from '@/platform/keyboard';
import { listInData, useLoaded } from '@/services/loading';
import { useSignedInUserId } from '@/services/signedInUser';
import { containsText } from '@/services/textFilter';
import { useLater } from '@/services/timing';
import { colors, radius, space, type } from '@/theme';
import { MemberRow } from '@/components/MemberRow';

export const TEAM_MISSING = 'Please Select Admin & Members !!!';

type Props = {
  /** The user id of the project's admin; empty until one is picked. */
  adminId: string;
  /** The text on the button that picks the admin. */
  adminText: string;
  onAdmin: (admin: TeamMemberEntry) => void;
  /** User ids, in the order in which the user added them. */
  members: string[];
  onMembers: (members: string[]) => void;
  searchText: string;
  emptyText?: string;
  /** Called when the user presses "Finish". `isComplete` tells whether the team has everyone that it needs. */
  onFinish: (isComplete: boolean) => void;
};

/** Lets the user pick a project's admin and the other members of its team. */
export function TeamStep({ adminId, adminText, onAdmin, members, onMembers, searchText, emptyText, onFinish }: Props) {
  const userId = useSignedInUserId();
  const admins = useLoaded('admins', () => getTeamMembers(userId), listInData<TeamMemberEntry>, { atOnce: false });
  const team = useLoaded('team', () => getTeamMembers(adminId), listInData<TeamMemberEntry>, { atOnce: false });
  const { reload: loadAdmins } = admins;
  const { reload: loadTeam } = team;
  const [text, setText] = useState('');
  const [searching, setSearching] = useState(false);
  const crowded = useKeyboardOpen() && searching;
  const later = useLater();

  useFocusEffect(() => void loadAdmins());
  const loadTeamOfAdmin = useEffectEvent(loadTeam);
  useEffect(() => {
    if (adminId) void loadTeamOfAdmin();
  }, [adminId]);

  const rows = (team.data ?? []).filter(
    ({ memberId, memberName }) => memberId !== adminId && containsText(memberName, text),
  );
  // In a firm of one person there is nobody else to pick, so the team needs no members.
  const isAlone = team.data?.every(({ memberId }) => memberId === adminId) ?? false;
  const mayBeAlone = adminId !== '' && members.length === 0 && team.loading;
  const asked = adminId ? team : admins;
  // Both lists hold the whole firm: use one if the other can't be loaded.
  const people = admins.data ?? team.data;

  return (
    <View style={styles.page}>
      <View style={styles.content}>
        {!crowded && (
          <>
            <Text accessibilityRole="header" style={type.heading}>
              Add Team
            </Text>
            <FloatingList
              search
              rows={people ?? []}
              emptyText={people ? undefined : admins.failed ? 'This could not be loaded' : 'Loading…'}
              text={({ memberName }) => memberName}
              isSelected={({ memberId }) => memberId === adminId}
              buttonLabel={adminText === '-' ? 'Project Admin' : adminText}
              buttonStyle={styles.admin}
              button={() => (
                <>
                  <Text numberOfLines={1} style={styles.adminText}>
                    {adminText}
                  </Text>
                  <Icon name="menu-down" />
                  {adminId !== '' && <BorderLabel text="Project Admin" style={outlinedStyles.label} />}
                </>
              )}
              onPick={(admin) => {
                setText('');
                onAdmin(admin);
              }}
            />
          </>
        )}
        <SearchField
          placeholder={searchText}
          right="chevron-down"
          value={text}
          onChangeText={setText}
          onFocus={() => setSearching(true)}
          // Wait until a press on a row has ended: otherwise the row would move away under the finger.
          onBlur={() => later(300, () => setSearching(false))}
        />
      </View>
      <FlatList
        data={rows}
        keyExtractor={({ memberId }) => memberId}
        keyboardShouldPersistTaps="handled"
        style={styles.list}
        contentContainerStyle={styles.rows}
        renderItem={({ item }) => {
          const { memberId } = item;
          const added = members.includes(memberId);
          const others = members.filter((id) => id !== memberId);
          return <MemberRow member={item} added={added} onPress={() => onMembers(added ? others : [...members, memberId])} />;
        }}
        ListEmptyComponent={
          asked.data ? (
            <Text style={styles.empty}>{isAlone ? 'Nobody else is in your team yet' : emptyText}</Text>
          ) : asked.failed ? (
            <FailedState onRetry={() => void asked.reload()} />
          ) : (
            <LoadingSpinner />
          )
        }
      />
      <FormFoot label="Finish" busy={mayBeAlone} onPress={() => onFinish(adminId !== '' && (members.length > 0 || isAlone))} />
    </View>
  );
}

const styles = StyleSheet.create({
  page: { flex: 1 },
  content: { gap: space.m, padding: space.l, paddingBottom: space.s },
  admin: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  adminText: { ...type.body, flex: 1 },
  list: { flex: 1 },
  rows: { flexGrow: 1 },
  empty: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.xl },
});
