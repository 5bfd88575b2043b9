import { NavigationRouteContext } from '@react-navigation/native';
import { useContext, useSyncExternalStore } from 'react';
import { type StyleProp, StyleSheet, Text, type TextStyle } from 'react-native';
import type { ClientProject } from '@/domain/portal/types';
import { navigationRef } from '@/navigation/navigationRef';
import { colors, fonts, type } from '@/theme';
import { useClientProjects } from './clientProjects';
import { projectOfScreen, type ScreenState } from './openProject';

type Props = { style?: StyleProp<TextStyle> };

/** Tells a client with several projects which of them the screen shows. Draws nothing for others. */
export function ProjectName(props: Props) {
  const projects = useClientProjects();
  return projects.length > 1 && <NameOfSeveral projects={projects} {...props} />;
}

const followScreens = (listener: () => void) => navigationRef.addListener('state', listener);

function NameOfSeveral({ projects, style }: Props & { projects: readonly ClientProject[] }) {
  const key = useContext(NavigationRouteContext)?.key;
  const shown = () => key && projectOfScreen(navigationRef.getRootState() as ScreenState, key, projects[0]._id);
  const id = useSyncExternalStore(followScreens, shown, shown);
  const name = projects.find(({ _id }) => _id === id)?.name;
  return (
    name && (
      <Text numberOfLines={2} maxFontSizeMultiplier={1.5} accessibilityLabel={`Project: ${name}`} style={[styles.name, style]}>
        {name}
      </Text>
    )
  );
}

const styles = StyleSheet.create({ name: { ...type.small, fontFamily: fonts.medium, color: colors.clientInk } });
