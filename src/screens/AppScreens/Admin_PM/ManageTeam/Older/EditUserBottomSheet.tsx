import { useEffect, useEffectEvent, useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon } from '@/components/Icon';
import { LoadingSpinner } from '@/components/lists/ListStates';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { RightsMap } from '@/domain/people/rights';
import { editUserAccess } from '@/domain/people/team';
import type { RoleOption, TeamMemberRecord } from '@/domain/people/types';
import { useAction, useLatest } from '@/services/loading';
import { colors, radius, space, touch, type } from '@/theme';
import { FeaturesList } from './FeaturesList';
import { loadAccess } from './memberAccess';
import { setFlag } from './rights';
import { SheetFoot } from '../components/SheetFoot';

type Props = {
  editUserBottomSheetRef: SheetControl;
  user: Pick<TeamMemberRecord, '_id' | 'roleName'>;
  rolesArr: RoleOption[];
  /**
   * The member's rights, as the user has switched them. The parent component holds them, so that they stay while the sheet
   * is closed.
   */
  editAccessControlObj: RightsMap;
  setEditAccessControlObj: (map: RightsMap) => void;
  selectedRole: string;
  setSelectedRole: (name: string) => void;
  /** Reloads the members. */
  fetchData: () => void;
};

/** Changes a member's role and each of their rights. No screen opens this sheet. */
export function EditUserBottomSheet({ editUserBottomSheetRef, user, rolesArr, fetchData, ...held }: Props) {
  const { editAccessControlObj, setEditAccessControlObj, selectedRole, setSelectedRole } = held;
  const [isPicking, setIsPicking] = useState(false);
  // Whether the member's rights are loaded. Until then the switches and "Save" are disabled: the loaded rights would undo
  // the user's changes, and saving would switch off all rights.
  const [isLoaded, setIsLoaded] = useState(false);
  const ask = useLatest();
  const load = async () => {
    const current = ask();
    setIsLoaded(false);
    const map = await loadAccess(user._id);
    if (!current()) return;
    setEditAccessControlObj(map);
    setIsLoaded(true);
  };
  const loadUser = useEffectEvent(load);
  useEffect(() => void loadUser(), [user._id]);

  const [saveUserAccessControls, saving] = useAction(async () => {
    const role = selectedRole === user.roleName ? {} : { roleName: selectedRole };
    const { error } = await editUserAccess({ rolesAssigned: editAccessControlObj, teamMemberId: user._id, ...role });
    if (error) return notStoredWithReason('Error while saving access : ', error);
    editUserBottomSheetRef.close();
    void load();
    fetchData();
  });

  return (
    <Sheet control={editUserBottomSheetRef} height={475} title="Edit User" handle={false}>
      <FormScroll style={styles.fill}>
        <Pressable accessibilityRole="button" accessibilityLabel={`Role ${selectedRole}`.trim()} style={styles.role} onPress={() => setIsPicking(!isPicking)}>
          <Text style={styles.name}>{selectedRole || 'Enter a role name'}</Text>
          <Icon name="chevron-down" />
        </Pressable>
        {isPicking && (
          <View>
            {rolesArr.map(({ id, name }) => (
              <Pressable
                key={id}
                accessibilityRole="button"
                style={styles.option}
                onPress={() => {
                  setSelectedRole(name);
                  setIsPicking(false);
                }}
              >
                <Text style={type.body}>{name}</Text>
              </Pressable>
            ))}
          </View>
        )}
        {isLoaded ? (
          <FeaturesList
            editAccessControlObj={editAccessControlObj}
            handleEditAccess={(feature, flag, on) => setEditAccessControlObj(setFlag(editAccessControlObj, feature, flag, on))}
          />
        ) : (
          <LoadingSpinner />
        )}
      </FormScroll>
      <SheetFoot action="Save" busy={saving || !isLoaded} onCancel={() => editUserBottomSheetRef.close()} onSave={() => void saveUserAccessControls()} />
    </Sheet>
  );
}

const styles = StyleSheet.create({
  fill: { flex: 1 },
  role: {
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingHorizontal: space.m,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  name: { ...type.body, flex: 1 },
  option: { minHeight: touch, justifyContent: 'center', paddingHorizontal: space.m },
});
