import { useState } from 'react';
import { ScrollView, StyleSheet, Text, View } from 'react-native';
import { Button } from '@/components/buttons/Button';
import { IconButton } from '@/components/buttons/IconButton';
import { CheckPicture } from '@/components/CheckPicture';
import { Loader2 } from '@/components/feedback/Loader';
import { notStored } from '@/components/feedback/snackbar';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import { inviteClientFromProjectHome } from '@/domain/projects/requests';
import { useStaffNavigation } from '@/navigation/navigationRef';
import { useAction } from '@/services/loading';
import { useRenewedSaveId } from '@/services/saveId';
import { signedInUserId } from '@/services/signedInUser';
import { colors, space, type } from '@/theme';
import { InviteDialog } from '../components/InviteDialog';
import type { ProjectDetails } from './details';
import { Information } from './Information';
import { TeamMember } from './members';

type Props = {
  control: SheetControl;
  projectId: string;
  details: Partial<ProjectDetails>;
  startDate?: string;
  endDate?: string;
  /** Reloads the details. */
  reload: () => void;
};

/** A sheet with a project's details and team, where the user can also invite the client. */
export function ProjectInfoSheet({ control, projectId, details, startDate, endDate, reload }: Props) {
  const navigation = useStaffNavigation();
  const [view, setView] = useState<'information' | 'members' | 'invited'>('information');
  const [moreShown, setMoreShown] = useState(false);
  const [asking, setAsking] = useState(false);
  const showInformation = () => setView('information');

  const [saveId, renewSaveId] = useRenewedSaveId(projectId);
  const [invite, inviting] = useAction(async () => {
    setAsking(false);
    const { error } = await inviteClientFromProjectHome(signedInUserId() ?? '', projectId, saveId);
    if (error) return notStored('error while sending invitation to client :', error);
    renewSaveId();
    setView('invited');
    reload();
  });

  return (
    <>
      <Sheet control={control} height={view === 'invited' ? 350 : 600} onClosed={showInformation}>
        {view === 'information' && (
          <Information
            details={details}
            startDate={startDate}
            endDate={endDate}
            moreShown={moreShown}
            onMore={() => setMoreShown(!moreShown)}
            onMembers={() => setView('members')}
            onInvite={() => setAsking(true)}
            onFiles={() => {
              control.close();
              navigation.navigate('Drawings_Home', { projectId, clientId: details.clientId });
            }}
          />
        )}
        {view === 'members' && (
          <>
            <View style={styles.head}>
              <IconButton icon="arrow-left" label="Back to the project" color={colors.text} onPress={showInformation} />
              <Text accessibilityRole="header" style={type.title}>
                Team Members
              </Text>
            </View>
            <ScrollView contentContainerStyle={styles.members}>
              {details.teamMemberDetails?.map((member) => <TeamMember key={member._id} {...member} />)}
            </ScrollView>
          </>
        )}
        {view === 'invited' && (
          <View style={styles.invited}>
            <CheckPicture />
            <View>
              <Text style={styles.line}>Client  Invited</Text>
              <Text style={styles.line}>Successfully</Text>
            </View>
            <Button label="Go to Projects" onPress={showInformation} />
          </View>
        )}
      </Sheet>
      <InviteDialog
        visible={asking}
        text="Send a invite to"
        email={details.clientEmail || '-'}
        onCancel={() => setAsking(false)}
        onInvite={() => void invite()}
      />
      <Loader2 loading={inviting} />
    </>
  );
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', alignItems: 'center', gap: space.xs, paddingHorizontal: space.xs },
  members: { paddingHorizontal: space.l, paddingBottom: space.l },
  invited: { flex: 1, alignItems: 'center', justifyContent: 'center', gap: space.l, padding: space.l },
  line: { ...type.heading, textAlign: 'center' },
});
