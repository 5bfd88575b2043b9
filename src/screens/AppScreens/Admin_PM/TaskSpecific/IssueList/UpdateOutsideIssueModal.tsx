import { useState } from 'react';
import { Pressable, StyleSheet, Text, View } from 'react-native';
import { FileViewer } from '@/components/attachments/FileViewer';
import { PhotoTile } from '@/components/attachments/PhotoTile';
import { UploadPicker } from '@/components/attachments/UploadPicker';
import { useUploading } from '@/components/attachments/useUploading';
import { Button } from '@/components/buttons/Button';
import { FormFoot } from '@/components/buttons/FormFoot';
import { notStored } from '@/components/feedback/snackbar';
import { SuccessSheet } from '@/components/feedback/SuccessSheet';
import { useScrolledTo } from '@/components/fields/form';
import { FormScroll } from '@/components/fields/FormScroll';
import { LinesField } from '@/components/fields/LinesField';
import { Icon } from '@/components/Icon';
import { FullPage } from '@/components/overlay/FullPage';
import { useSheet } from '@/components/overlay/Sheet';
import { Screen } from '@/components/Screen';
import type { ListKind } from '@/domain/issues/kinds';
import { notifySiteIssueResolved } from '@/domain/issues/notices';
import { listUpdate, pointsOf } from '@/domain/issues/points';
import { editListItems } from '@/domain/issues/requests';
import type { IssueListItem, TaskRecord } from '@/domain/tasks/types';
import { useUnsent } from '@/navigation/useLeaving';
import { useAction } from '@/services/loading';
import { card, colors, radius, space, tagColors, touch, type } from '@/theme';
import { DoneSoFar } from '../components/DoneSoFar';
import { PhotoRow } from './ViewIssueItemCard';

type Props = {
  isOpen: boolean;
  setIsOpen: (open: boolean) => void;
  data: TaskRecord;
  kind: ListKind;
  /** Results that the user has entered and not sent yet. */
  results: Results;
  setResults: (change: (results: Results) => Results) => void;
  /** Shows stored changes at once. */
  showChanges: (changes: Partial<TaskRecord>) => void;
  /** Reloads the list. */
  updateFunction: () => void;
};

/** `isResolved` is false if the user has taken the result back. Its photo and text stay in case they resolve the point again. */
type Result = Partial<Pick<IssueListItem, 'isResolved' | 'resolvedLink' | 'resolvedDescription'>>;
/** Results by the index of their point. */
export type Results = Record<number, Result>;

/** Lets the assignee resolve the points of a list. Unsent results stay, even while the modal is closed. */
export function UpdateOutsideIssueModal({ isOpen, setIsOpen, data, kind, results, setResults, showChanges, updateFunction }: Props) {
  /** Uploaded photos that the user has yet to confirm, one after the other. */
  const [photos, setPhotos] = useState<{ at: number; link: string }[]>([]);
  const [isUploading, onUploading] = useUploading();
  const success = useSheet();
  const close = () => setIsOpen(false);
  // Each card gets the same functions, so that typing in one card doesn't render the others.
  const resolveItem = (at: number, changes: Result) =>
    setResults((latest) => ({ ...latest, [at]: { ...latest[at], ...changes } }));
  const stored = pointsOf(data);
  const isResolving = (at: number) => at in results && results[at].isResolved !== false && !stored[at].isResolved;
  const points = stored.map((point, at) => (isResolving(at) ? { ...point, ...results[at], isResolved: true } : point));
  const resolved = points.filter(({ isResolved }) => isResolved).length;
  // Don't show a photo that arrives after the user has taken its result back.
  const photo = photos.find(({ at }) => isResolving(at));
  const addPhoto = (at: number, link: string) => setPhotos((latest) => [...latest, { at, link }]);
  const nextPhoto = () => setPhotos((latest) => latest.filter((one) => one !== photo));

  const [updateTask, sending] = useAction(async () => {
    const update = listUpdate(points);
    const { data: answer, error } = await editListItems(kind, data._id, update);
    if (error) {
      notStored('Error updating task : ', error);
      // The services refuse an update if a colleague has deleted the list: reload to show that.
      if (error.response) updateFunction();
      return;
    }
    const standing = answer?.images ? answer : update;
    showChanges(standing);
    if (standing.status === 2) void notifySiteIssueResolved(kind.action, data);
    success.open();
  });
  useUnsent(stored.some((_, at) => isResolving(at)), sending);

  return (
    <>
      <FullPage visible={isOpen} onDismiss={close}>
        <Screen title={`Update ${kind.title}`} onBack={close}>
          <DoneSoFar label="Total Work Done" text={`${resolved}/${points.length} Completed`} />
          <FormScroll>
            {points.map((point, at) => (
              <PointCard
                key={point._id ?? at}
                point={point}
                at={at}
                isFirstOpen={at === points.findIndex(({ isResolved }) => !isResolved)}
                isResolving={isResolving(at)}
                resolveItem={resolveItem}
                onPhoto={addPhoto}
                onUploading={onUploading}
              />
            ))}
          </FormScroll>
          <FormFoot label="Update" busy={sending} uploading={isUploading} onPress={() => void updateTask()} />
        </Screen>
        <FileViewer link={photo?.link} onClose={nextPhoto}>
          <Button
            label="Submit"
            onPress={() => {
              if (photo) resolveItem(photo.at, { resolvedLink: photo.link });
              nextPhoto();
            }}
          />
        </FileViewer>
      </FullPage>
      <SuccessSheet
        sheetRef={success}
        lines={['Task Successfully', 'Updated']}
        duration={1000}
        delay={0}
        isFunction
        next={() => {
          close();
          updateFunction();
        }}
      />
    </>
  );
}

type CardProps = {
  point: IssueListItem;
  at: number;
  isFirstOpen: boolean;
  isResolving: boolean;
  resolveItem: (at: number, changes: Result) => void;
  onPhoto: (at: number, link: string) => void;
  onUploading: (running: boolean) => void;
};

function PointCard({ point, at, isFirstOpen, isResolving, resolveItem, onPhoto, onUploading }: CardProps) {
  const { link, description, isResolved, resolvedLink, resolvedDescription } = point;
  const isStored = isResolved && !isResolving;
  return (
    <View ref={useScrolledTo(isFirstOpen)} style={styles.card}>
      <PhotoRow link={link} text={description} />
      {isStored && <PhotoRow link={resolvedLink} text={resolvedDescription} />}
      {isResolving && (
        <View style={styles.row}>
          <UploadPicker
            photosOnly
            title="Select Photo From"
            onUploading={onUploading}
            onStored={(stored, _, hasWaited) => (hasWaited ? resolveItem(at, { resolvedLink: stored }) : onPhoto(at, stored))}
          >
            {(open, uploading) => (
              <PhotoTile
                link={resolvedLink}
                size={60}
                label={`Photo for point ${at + 1}`}
                busy={uploading}
                onPress={open}
              />
            )}
          </UploadPicker>
          <LinesField
            label={`Result of point ${at + 1}`}
            placeholder="Type Here"
            value={resolvedDescription}
            onChangeText={(text) => resolveItem(at, { resolvedDescription: text })}
            style={styles.field}
          />
        </View>
      )}
      {isResolving ? (
        <Button
          kind="text"
          label="Cancel"
          spoken={`Cancel resolving point ${at + 1}`}
          style={styles.cancel}
          onPress={() => resolveItem(at, { isResolved: false })}
        />
      ) : isStored ? (
        <Text style={[styles.pill, styles.done]}>Resolved</Text>
      ) : (
        <Pressable
          accessibilityRole="button"
          accessibilityLabel={`Resolve point ${at + 1}`}
          style={({ pressed }) => [styles.resolve, pressed && styles.pressed]}
          onPress={() => resolveItem(at, { isResolved: true })}
        >
          <Text style={styles.pill}>Resolve</Text>
          <Icon name="arrow-right" size={18} color={colors.primary} />
        </Pressable>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  card: { gap: space.m, padding: space.m, ...card },
  row: { flexDirection: 'row', gap: space.m },
  field: { flex: 1 },
  cancel: { alignSelf: 'flex-end' },
  pill: { ...type.label, color: colors.primary },
  done: {
    ...tagColors.green,
    alignSelf: 'flex-end',
    paddingHorizontal: space.m,
    paddingVertical: space.xs,
    borderRadius: radius.sheet,
    overflow: 'hidden',
  },
  resolve: {
    flexDirection: 'row',
    alignItems: 'center',
    alignSelf: 'flex-end',
    gap: space.xs,
    minHeight: touch,
    paddingHorizontal: space.l,
    borderRadius: radius.pill,
    backgroundColor: tagColors.violet.backgroundColor,
  },
  pressed: { backgroundColor: colors.selected },
});
