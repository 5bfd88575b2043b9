import { useState } from 'react';
import { View } from 'react-native';
import { projectIdOf } from '@/domain/tasks/standing';
import { itemsOf } from '@/domain/tasks/tree';
import type { TaskRecord } from '@/domain/tasks/types';
import { AddEntryForm } from './AddEntryForm';
import type { AddTarget } from './addTargets';
import { ClosedRow } from './ClosedRow';
import { OpenCard } from './OpenCard';
import { useOpenCard } from './useOpenCard';

type Props = {
  mainTaskObj: TaskRecord;
  /** Whose card is open at first; without it all are closed. */
  mainTaskId?: string;
  /** Of the task list that is loaded anew after an addition. */
  selectedTab?: number;
  /** Loads the task again. */
  fetchData?: () => void;
  onUploading?: (running: boolean) => void;
};

/** A task with its issues, its subtasks and theirs, one of which is open. */
export function MainTask({ mainTaskObj, mainTaskId, selectedTab, fetchData, ...props }: Props) {
  const { openId, openCard, onUploading } = useOpenCard(props.onUploading, mainTaskId);
  // Completed items on which somebody stepped on, until they are loaded again.
  const [reopened, setReopened] = useState<{ of: TaskRecord; ids: string[] }>({ of: mainTaskObj, ids: [] });
  const [target, setTarget] = useState<AddTarget>();
  const reopenedIds = reopened.of === mainTaskObj ? reopened.ids : [];

  return (
    <View>
      {itemsOf(mainTaskObj).map((item) => {
        const id = item.record._id;
        const shown = { item, reopened: reopenedIds.includes(id) };
        return id === openId ? (
          <OpenCard
            key={id}
            {...shown}
            onStepOn={() => setReopened({ of: mainTaskObj, ids: [...reopenedIds, id] })}
            onAdd={setTarget}
            onUploading={onUploading}
          />
        ) : (
          <ClosedRow key={id} {...shown} onOpen={() => openCard(id)} />
        );
      })}
      <AddEntryForm
        target={target}
        projectId={projectIdOf(mainTaskObj)}
        selectedTab={selectedTab}
        fetchData={fetchData}
        onClose={() => setTarget(undefined)}
      />
    </View>
  );
}
