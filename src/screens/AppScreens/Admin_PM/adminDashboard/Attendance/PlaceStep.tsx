import { useState } from 'react';
import { ActivityIndicator, FlatList, Pressable, StyleSheet, Text, View } from 'react-native';
import { SearchBar2 } from '@/components/fields/searchBars';
import { Icon } from '@/components/Icon';
import { EmptyState, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import { scaledLines } from '@/components/textScale';
import type { CompanyLocation } from '@/domain/company/types';
import type { ActiveProject } from '@/domain/projects/types';
import type { Loaded } from '@/services/loading';
import { containsText } from '@/services/textFilter';
import { card, colors, space, type } from '@/theme';
import { PositionLine } from './PositionLine';
import { StatusLine } from './StatusLine';
import type { Fix } from './usePosition';

type Props = {
  /** Hides the step without unmounting it, so that it keeps its search and scroll position. */
  hidden: boolean;
  action: 'Clock In' | 'Clock Out';
  fix: Fix;
  /** Whether the last clock-in or clock-out failed. */
  failed: boolean;
  projects: Loaded<ActiveProject[]>;
  locations: CompanyLocation[];
  recentProjectId: string | undefined;
  /** The id of the project whose coordinates are being loaded. */
  measuring: string | undefined;
  onProject: (project: ActiveProject) => void;
  onLocation: (location: CompanyLocation) => void;
  onElsewhere: () => void;
};

/** The first step: the user chooses the project or location where they are. */
export function PlaceStep({ hidden, action, fix, failed, projects, locations, recentProjectId, measuring, ...press }: Props) {
  const [text, setText] = useState('');
  const { data } = projects;
  const recent = data?.find(({ _id }) => _id === recentProjectId);
  const shown = data?.filter(({ name }) => containsText(name, text));

  const drawProject = (project: ActiveProject, isRecent = false) => (
    <PlaceRow
      name={project.name}
      location={project.location}
      isRecent={isRecent}
      busy={measuring === project._id}
      onPress={() => press.onProject(project)}
    />
  );

  return (
    <View style={[styles.step, hidden && styles.hidden]}>
      <Text accessibilityRole="header" style={styles.title}>
        {`Select Project for ${action}`}
      </Text>
      {data && (data.length > 0 || action === 'Clock Out') ? (
        <>
          <View style={styles.head}>
            {failed ? (
              <StatusLine icon="alert-circle-outline" kind="error" text={`${action} was not confirmed. Please try again.`} />
            ) : (
              <PositionLine state={fix.state} />
            )}
            <SearchBar2 placeholder="Project Name" searchFunction={setText} />
          </View>
          <FlatList
            data={shown}
            keyExtractor={({ _id }) => _id}
            renderItem={({ item }) => drawProject(item)}
            keyboardShouldPersistTaps="handled"
            contentContainerStyle={styles.list}
            ListHeaderComponent={
              <View style={styles.rows}>
                {recent && (
                  <>
                    <Text style={styles.heading}>Recents</Text>
                    {drawProject(recent, true)}
                  </>
                )}
                <Text style={styles.heading}>All Locations</Text>
                {locations.map((one) => (
                  <PlaceRow
                    key={one._id}
                    name={one.locationName}
                    location={one.location}
                    onPress={() => press.onLocation(one)}
                  />
                ))}
                {/* The project where the user clocked in may be completed by now, and the firm may have no location. */}
                {data.length === 0 && <PlaceRow name="Elsewhere" location="Give a reason" onPress={press.onElsewhere} />}
              </View>
            }
            ListEmptyComponent={<Text style={styles.none}>No Projects to show</Text>}
          />
        </>
      ) : data ? (
        <EmptyState
          icon="map-marker-off-outline"
          title="You have not been added to any project"
          text="Please contact admin"
        />
      ) : projects.failed ? (
        <FailedState onRetry={() => void projects.reload()} />
      ) : (
        <LoadingSpinner />
      )}
    </View>
  );
}

type RowProps = { name: string; location: string; isRecent?: boolean; busy?: boolean; onPress: () => void };

const PlaceRow = ({ name, location, isRecent = false, busy = false, onPress }: RowProps) => (
  <Pressable
    accessibilityRole="button"
    aria-busy={busy}
    onPress={onPress}
    style={({ pressed }) => [styles.row, isRecent && styles.recent, pressed && styles.pressed]}
  >
    <View style={styles.texts}>
      <Text numberOfLines={scaledLines(1)} style={type.label}>
        {name}
      </Text>
      <Text numberOfLines={scaledLines(1)} style={styles.location}>
        {location}
      </Text>
    </View>
    {busy ? <ActivityIndicator size={20} color={colors.primary} /> : <Icon name="chevron-right" size={20} />}
  </Pressable>
);

const styles = StyleSheet.create({
  step: { height: 600, flexShrink: 1 },
  hidden: { display: 'none' },
  title: { ...type.title, paddingHorizontal: space.l },
  head: { gap: space.s, paddingHorizontal: space.l, paddingVertical: space.s },
  list: { gap: space.s, paddingHorizontal: space.l, paddingBottom: space.l },
  rows: { gap: space.s },
  heading: { ...type.label, color: colors.textSoft, paddingTop: space.xs },
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.s,
    minHeight: 56,
    paddingHorizontal: space.m,
    paddingVertical: space.s,
    ...card,
  },
  recent: { borderColor: colors.primaryLight },
  pressed: { backgroundColor: colors.selected },
  texts: { flex: 1 },
  location: { ...type.small },
  none: { ...type.body, color: colors.textSoft, textAlign: 'center', padding: space.l },
});
