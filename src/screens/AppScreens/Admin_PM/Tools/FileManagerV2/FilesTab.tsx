import { type RouteProp, useRoute } from '@react-navigation/native';
import { createNativeStackNavigator } from '@react-navigation/native-stack';
import { StyleSheet, View } from 'react-native';
import type { ProjectTabProps } from '@/domain/projects/types';
import type { FilesRoutes, StaffRoutes } from '@/navigation/routes';
import { RunningUploads } from '@/components/files/RunningUploads';
import { InsideFolderScreen } from './InsideFolderScreen';
import { MainStack } from './MainStack';
import { SiteIssueSpecific } from './SiteIssueSpecific';

const Stack = createNativeStackNavigator<FilesRoutes>();

type Props = { /** Set in a project's tab. Otherwise the route names the project. */ projId?: string };

/** Shows a project's files. A stack of its own lets folders open within the project's tab too. */
export function FilesTab({ projId }: Props) {
  const { params } = useRoute<RouteProp<StaffRoutes, 'Files_Home'>>();
  const projectId = projId ?? params.projectId;
  return (
    <View style={styles.page}>
      <Stack.Navigator initialRouteName="Main Stack" screenOptions={{ headerShown: false }}>
        <Stack.Screen name="Main Stack">
          {() => <MainStack projectId={projectId} isTab={projId !== undefined} initial={params?.tab} />}
        </Stack.Screen>
        <Stack.Screen name="Inside Folder" component={InsideFolderScreen} />
        <Stack.Screen name="Inside Folder 2" component={InsideFolderScreen} />
        <Stack.Screen name="Inside Folder 3" component={InsideFolderScreen} />
        <Stack.Screen name="Site Issue Specific" component={SiteIssueSpecific} />
      </Stack.Navigator>
      <RunningUploads />
    </View>
  );
}

export const Files = ({ projectId }: ProjectTabProps) => <FilesTab projId={projectId} />;

const styles = StyleSheet.create({ page: { flex: 1 } });
