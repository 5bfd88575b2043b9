import { type RouteProp, useNavigation, useRoute } from '@react-navigation/native';
import { useState } from 'react';
import { StyleSheet, Text, View } from 'react-native';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { useForm } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { Screen } from '@/components/Screen';
import { ApproverNameCard } from '@/components/SelectFiles';
import { wrapIfLargeText } from '@/components/textScale';
import type { FilePerson } from '@/domain/drawings/types';
import { useFilePeople } from '@/domain/drawings/useFilePeople';
import { createReview } from '@/domain/files/requests';
import { type ApproverType, approverTypes, mostApprovers } from '@/domain/files/reviews';
import { useKept, useKeptForm, useKeptSaveId } from '@/navigation/keptForm';
import type { StaffRoutes } from '@/navigation/routes';
import { useLeaving } from '@/navigation/useLeaving';
import { useMoveOn } from '@/navigation/useMoveOn';
import { today } from '@/services/days';
import { useAction } from '@/services/loading';
import { colors, space, touch, type } from '@/theme';
import { ChosenFiles } from './components/ChosenFiles';
import { DueDateField, FormField } from './components/FormField';
import { PeopleField, usePeople } from './components/PeopleField';

/** The form in which the user asks people to approve files. */
export function ApprovalRequest() {
  const { projectId, fileDetails } = useRoute<RouteProp<StaffRoutes, 'Approval_Request'>>().params;
  const navigation = useNavigation();
  const moveOn = useMoveOn();
  const [sent, setSent] = useState(false);
  const kept = useKeptForm(`approval of files ${projectId} ${fileDetails?.id ?? ''}`, sent);
  const saveId = useKeptSaveId(kept);
  const form = useForm();
  const everybody = useFilePeople(projectId);
  const able = { ...everybody, data: everybody.data?.filter(({ approval }) => approval !== false) };
  const approvers = usePeople(able, useKept<FilePerson[]>(kept, 'approvers', []));
  const watchers = usePeople(everybody, useKept<FilePerson[]>(kept, 'watchers', []));
  const [reviewName, setReviewName] = useKept(kept, 'reviewName', '');
  const [opened] = useState(today);
  const [picked, setDueDate] = useKept<Date | undefined>(kept, 'dueDate', undefined);
  const dueDate = picked ?? opened;
  const [approverType, setApproverType] = useKept<ApproverType>(kept, 'approverType', 'Hierarchy Approval');
  const [files, setFiles] = useKept(kept, 'files', fileDetails ? [fileDetails] : []);

  const chooseType = (chosen: ApproverType) => {
    setApproverType(chosen);
    approvers.remove(approvers.chosen);
  };
  const [createApproval, sending] = useAction(async () => {
    if (!form.check()) return;
    const { error } = await createReview(
      {
        reviewName,
        fileIds: files.map(({ id }) => id),
        description: '',
        dueDate: dueDate.toISOString(),
        approvers: approvers.ids.map((userId, at) => ({ userId, sequence: at + 1, approverType })),
        watchers: watchers.ids,
        projectId,
      },
      saveId,
    );
    if (error) return notStoredWithReason('Error while asking for approval : ', error);
    setSent(true);
    moveOn(() => navigation.goBack());
  });

  const isBegun = reviewName !== '' || approvers.ids.length > 0 || watchers.ids.length > 0 || files.length > (fileDetails ? 1 : 0);
  const leave = useLeaving(isBegun && !sent, { sending });
  return (
    <Screen title="Approval Request Form" onBack={leave}>
      <FormScroll form={form}>
        <FormField label="Review Name" value={reviewName} missing={reviewName === ''} setValue={setReviewName} />
        <DueDateField value={dueDate} onPick={setDueDate} />
        <ChosenFiles
          multiple
          title="Upload Files"
          add="Add Files"
          more="+ Add More"
          projectId={projectId}
          files={files}
          setFiles={setFiles}
        />
        <View style={styles.head}>
          <Text style={styles.title}>
            Approvers<Text style={styles.star}> *</Text>
          </Text>
          <FloatingList
            rows={approverTypes}
            text={(one) => one}
            isSelected={(one) => one === approverType}
            onPick={chooseType}
            edge="right"
            width={200}
            buttonLabel={approverType}
            buttonStyle={styles.kind}
            button={(isOpen) => (
              <>
                <Text style={styles.kindName}>{approverType}</Text>
                <Icon name={isOpen ? 'chevron-up' : 'chevron-down'} size={20} color={colors.primary} />
              </>
            )}
          />
        </View>
        <PeopleField
          label="Select Approvers"
          people={approvers}
          most={mostApprovers[approverType]}
          missing={approvers.ids.length === 0}
          drawChip={(person, at, remove) => (
            <ApproverNameCard key={person._id} data={person} sequence={at} approvalType={approverType} removeApprover={remove} />
          )}
        />
        <Text style={styles.title}>
          Watchers<Text style={styles.star}> *</Text>
        </Text>
        <PeopleField label="Select Watchers" people={watchers} missing={watchers.ids.length === 0} />
      </FormScroll>
      <FormFoot label="Create" busy={sending} disabled={sent} onPress={() => void createApproval()} />
    </Screen>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', justifyContent: 'space-between', ...wrapIfLargeText() },
  title: type.label,
  star: { color: colors.error },
  kind: { flexDirection: 'row', alignItems: 'center', gap: space.xs, minHeight: touch },
  kindName: { ...type.label, color: colors.primary },
});
