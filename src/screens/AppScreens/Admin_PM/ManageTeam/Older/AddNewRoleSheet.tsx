import { useState } from 'react';
import { StyleSheet } from 'react-native';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { Checkbox } from '@/components/fields/Checkbox';
import { FormScroll } from '@/components/fields/FormScroll';
import { TextField } from '@/components/fields/TextField';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { addRole } from '@/domain/people/team';
import { useAction } from '@/services/loading';
import { useRenewedSaveId } from '@/services/saveId';
import { useLater } from '@/services/timing';
import { FeaturesList } from './FeaturesList';
import { olderTemplate, setLinkedFlag } from './rights';
import { SheetFoot } from '../components/SheetFoot';

type Props = { addNewRoleSheet: SheetControl; getRoles: () => void; newRoleConfirmationSheetRef: SheetControl };

/** Creates a role with the rights listed in `rights.ts`. The fields keep their content for the next role. No screen opens it. */
export function AddNewRoleSheet({ addNewRoleSheet, getRoles, newRoleConfirmationSheetRef }: Props) {
  const later = useLater();
  const [saveId, renewSaveId] = useRenewedSaveId();
  const [roleName, setRoleName] = useState('');
  const [isAddedInAllProjects, setIsAddedInAllProjects] = useState(false);
  const [features, setFeatures] = useState(olderTemplate);
  const [submit, saving] = useAction(async () => {
    const { error } = await addRole({ roleName, features, isAddedInAllProjects }, saveId);
    if (error) return notStoredWithReason('Error while adding a role : ', error);
    renewSaveId();
    addNewRoleSheet.close();
    getRoles();
    later(500, newRoleConfirmationSheetRef.open);
  });
  return (
    <Sheet control={addNewRoleSheet} height={600} title="Add New Role" handle={false}>
      <FormScroll style={styles.fill}>
        <TextField label="Enter role name..." value={roleName} onChangeText={setRoleName} />
        <Checkbox
          label="User to be added in all projects"
          checked={isAddedInAllProjects}
          onPress={() => setIsAddedInAllProjects(!isAddedInAllProjects)}
        />
        <FeaturesList
          editAccessControlObj={features}
          handleEditAccess={(feature, flag, on) => setFeatures(setLinkedFlag(features, feature, flag, on))}
        />
      </FormScroll>
      <SheetFoot action="Save" busy={saving} onCancel={() => addNewRoleSheet.close()} onSave={() => void submit()} />
    </Sheet>
  );
}

const styles = StyleSheet.create({ fill: { flex: 1 } });
