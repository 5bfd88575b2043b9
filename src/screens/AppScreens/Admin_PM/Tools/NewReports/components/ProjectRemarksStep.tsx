import { useState } from 'react';
import { useSheet } from '@/components/overlay/Sheet';
import type { FileRecord } from '@/domain/files/types';
import { ProjectFiles } from './ProjectFiles';
import { RemarksStep } from './RemarksStep';

type Props = { title: string; showsFiles?: boolean; onSkip: () => void; onNext: () => void };

/** The step for remarks and files of projects. "Next" stays disabled until the user types something. */
export function ProjectRemarksStep({ title, showsFiles = false, onSkip, onNext }: Props) {
  const sources = useSheet();
  const [typed, setTyped] = useState(false);
  const [selectedFiles, setSelectedFiles] = useState<FileRecord[]>([]);
  return (
    <RemarksStep
      title={title}
      onType={() => setTyped(true)}
      files={showsFiles ? selectedFiles.map(({ fileLink }) => fileLink) : []}
      onAttach={sources.open}
      back={{ label: 'Skip & Generate', onPress: onSkip }}
      next={{ label: 'Next', disabled: !typed, onPress: onNext }}
    >
      <ProjectFiles control={sources} selectedFiles={selectedFiles} setSelectedFiles={setSelectedFiles} />
    </RemarksStep>
  );
}
