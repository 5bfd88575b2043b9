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
  /** The id of the item whose card is open at first. Without it all cards are closed. */
  mainTaskId?: string;
  /** The tab of the task list that the app reloads after an addition. */
  selectedTab?: number;
  /** Reloads the task. */
  fetchData?: () => void;
  onUploading?: (running: boolean) => void;
};

/** Shows a task with its subtasks and the issues of each. One of these items can be open for editing. */
export function MainTask({ mainTaskObj, mainTaskId, selectedTab, fetchData, ...props }: Props) {
  const { openId, openCard, onUploading } = useOpenCard(props.onUploading, mainTaskId);
  // The ids of completed items whose progress the user has stepped up. They count as started again until the task reloads.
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
