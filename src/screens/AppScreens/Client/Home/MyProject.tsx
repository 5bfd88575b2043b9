import { Pressable, ScrollView, StyleSheet, Text, View } from 'react-native';
import { Icon, type IconName } from '@/components/Icon';
import { Screen } from '@/components/Screen';
import { useClientNavigation } from '@/navigation/navigationRef';
import { colors, radius, space, type } from '@/theme';
import { type CurrentProject, OfProject } from '@/components/portal/OfProject';

type Tile = {
  title: string;
  text: string;
  tint: string;
  icon: IconName;
  ink: string;
  opens: 'Drawings' | 'Mom' | 'Quotation' | 'Timelines';
};

const tiles: Tile[] = [
  { title: 'My Drawing', text: 'View all your project drawings and approve them', tint: '#FEF8E6', icon: 'floor-plan', ink: '#B98900', opens: 'Drawings' },
  { title: 'Minutes of Meeting', text: 'View all your important point of your meeting', tint: '#EEECF8', icon: 'account-group', ink: '#5B4FB0', opens: 'Mom' },
  { title: 'My Quotation', text: 'Access all your project quotations.', tint: '#D6EAF8', icon: 'file-document-edit', ink: '#21618C', opens: 'Quotation' },
  { title: 'Timeline', text: 'Access all your project timelines', tint: '#EAFAF1', icon: 'chart-gantt', ink: '#1E8449', opens: 'Timelines' },
];

/** Opens the drawings, minutes, quotations and timelines of the client's project. */
export const MyProject = ({ project }: { project: CurrentProject }) => (
  <Screen title="My Project">
    <OfProject project={project}>{(projectId) => <Tiles projectId={projectId} />}</OfProject>
  </Screen>
);

function Tiles({ projectId }: { projectId: string }) {
  const navigation = useClientNavigation();
  return (
    <ScrollView contentContainerStyle={styles.tiles}>
      {tiles.map(({ title, text, tint, icon, ink, opens }) => (
        <Pressable
          key={title}
          accessibilityRole="button"
          accessibilityLabel={`${title}. ${text}`}
          style={({ pressed }) => [styles.tile, { backgroundColor: tint }, pressed && styles.pressed]}
          onPress={() => navigation.navigate('Client_Stack', { screen: opens, params: { projectId } })}
        >
          <View style={styles.picture}>
            <Icon name={icon} size={40} color={ink} />
          </View>
          <View style={styles.texts}>
            <Text style={type.heading}>{title}</Text>
            <Text style={type.body}>{text}</Text>
          </View>
        </Pressable>
      ))}
    </ScrollView>
  );
}

const styles = StyleSheet.create({
  tiles: { gap: space.l, padding: space.l },
  tile: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.l,
    minHeight: 112,
    padding: space.l,
    borderRadius: radius.sheet,
    boxShadow: '0 1px 4px rgba(0,0,0,0.15)',
  },
  pressed: { opacity: 0.7 },
  picture: { width: 72, height: 72, alignItems: 'center', justifyContent: 'center', borderRadius: radius.pill, backgroundColor: colors.white },
  texts: { flex: 1, gap: space.xs },
});
