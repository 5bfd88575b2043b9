import { useState } from 'react';
import { useSheet } from '@/components/overlay/Sheet';
import type { FileRecord } from '@/domain/files/types';
import { ProjectFiles } from './components/ProjectFiles';
import { RemarksStep } from './components/RemarksStep';
import { useReportNavigation } from './useReportNavigation';

/** The last step of a custom report. */
export function AddRemarksCPR() {
  const navigation = useReportNavigation();
  const sources = useSheet();
  const [typed, setTyped] = useState(false);
  const [selectedFiles, setSelectedFiles] = useState<FileRecord[]>([]);
  const generate = () => navigation.navigate('CPR');
  return (
    <RemarksStep
      title="Custom Progress Report"
      onType={() => setTyped(true)}
      files={selectedFiles.map(({ fileLink }) => fileLink)}
      onAttach={sources.open}
      back={{ label: 'Skip & Generate', onPress: generate }}
      next={{ label: 'Next', disabled: !typed, onPress: generate }}
    >
      <ProjectFiles control={sources} selectedFiles={selectedFiles} setSelectedFiles={setSelectedFiles} />
    </RemarksStep>
  );
}
