import { StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { notStoredWithReason } from '@/components/feedback/snackbar';
import { TextField } from '@/components/fields/TextField';
import { Icon } from '@/components/Icon';
import { FloatingList } from '@/components/overlay/FloatingList';
import { fillRow, wrapIfLargeText } from '@/components/textScale';
import { addTeamMembers, type Invitation } from '@/domain/people/requests';
import { replaceStack } from '@/navigation/navigationRef';
import { useMoveOn } from '@/navigation/useMoveOn';
import { useAction } from '@/services/loading';
import { card, colors, radius, space, type } from '@/theme';
import { OnboardingPage } from './components/OnboardingPage';
import { useLoginParams } from './navigation';
import { useTyped } from './typed';

const roles = ['Intern', 'Admin', 'Lead'];
const designations = ['Create Junior Designer', 'Design Lead', 'Quotation Lead'];
const nobody: Invitation = { firstName: '', lastName: '', email: '', role: '', designation: '' };

const openStaffApp = () => replaceStack('Admin_PMStack');

export function AddOnboardUsersByAdmin() {
  const { userDetails } = useLoginParams<'AddOnboardUsersByAdmin'>();
  const moveOn = useMoveOn();
  const [teamMembers, setTeamMembers] = useTyped(userDetails._id, 'team', [nobody]);

  const inputHandler = (field: keyof Invitation, at: number, value: string) =>
    setTeamMembers((before) => before.map((member, index) => (index === at ? { ...member, [field]: value } : member)));

  const [invite, sending] = useAction(async () => {
    const { error } = await addTeamMembers(userDetails._id, teamMembers);
    if (error) return notStoredWithReason('Team not invited', error, 'Try again later!!!');
    moveOn(openStaffApp);
  });

  return (
    <OnboardingPage
      title="Get your team onboard"
      text="Invite your team mates and collaborate"
      skip={{ label: 'Add Later', onPress: openStaffApp }}
      next={{ label: 'INVITE', busy: sending, onPress: invite }}
    >
      {teamMembers.map((member, at) => (
        <MemberCard key={at} member={member} onChange={(field, value) => inputHandler(field, at, value)} />
      ))}
      <Button
        kind="text"
        icon="plus-circle-outline"
        label="Add Another"
        onPress={() => setTeamMembers((before) => [...before, nobody])}
      />
    </OnboardingPage>
  );
}

type CardProps = { member: Invitation; onChange: (field: keyof Invitation, value: string) => void };

function MemberCard({ member, onChange }: CardProps) {
  return (
    <View style={styles.card}>
      <View style={styles.pair}>
        <TextField
          label="First Name"
          value={member.firstName}
          style={styles.half}
          onChangeText={(text) => onChange('firstName', text)}
        />
        <TextField
          label="Last Name"
          value={member.lastName}
          style={styles.half}
          onChangeText={(text) => onChange('lastName', text)}
        />
      </View>
      <TextField label="Enter Email" value={member.email} autoCapitalize="none" onChangeText={(text) => onChange('email', text)} />
      <View style={styles.pair}>
        <Choice label="Role" shown={`${member.role || 'Role'} `} choices={roles} chosen={member.role} onChoose={(role) => onChange('role', role)} />
        <Choice
          label="Designation"
          shown={member.designation || 'Designation'}
          choices={designations}
          chosen={member.designation}
          onChoose={(designation) => onChange('designation', designation)}
        />
      </View>
    </View>
  );
}

type ChoiceProps = { label: string; shown: string; choices: string[]; chosen: string; onChoose: (choice: string) => void };

const Choice = ({ label, shown, choices, chosen, onChoose }: ChoiceProps) => (
  <FloatingList
    rows={choices}
    text={(choice) => choice}
    isSelected={(choice) => choice === chosen}
    onPick={onChoose}
    width={208}
    buttonLabel={`${label} ${chosen}`.trim()}
    buttonStyle={styles.choice}
    button={() => (
      <>
        <Text numberOfLines={1} style={[styles.chosen, chosen === '' && styles.notChosen]}>{shown}</Text>
        <Icon name="chevron-down" size={20} />
      </>
    )}
  />
);

const styles = StyleSheet.create({
  card: {
    gap: space.m,
    padding: space.m,
    ...card,
    backgroundColor: colors.white,
  },
  pair: { flexDirection: 'row', ...wrapIfLargeText(), gap: space.m },
  half: fillRow(),
  choice: {
    ...fillRow(),
    flexDirection: 'row',
    alignItems: 'center',
    minHeight: 48,
    paddingLeft: space.l,
    paddingRight: space.s,
    borderWidth: 1,
    borderColor: colors.outline,
    borderRadius: radius.field,
  },
  chosen: { ...type.body, flex: 1 },
  notChosen: { color: colors.textSoft },
});
