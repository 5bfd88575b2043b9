import { useState } from 'react';
import { useSheet } from '@/components/overlay/Sheet';
import type { FileRecord } from '@/domain/files/types';
import { ProjectFiles } from './components/ProjectFiles';
import { RemarksStep } from './components/RemarksStep';
import { useReportNavigation } from './useReportNavigation';

/** The one step of a weekly report. */
export function AddRemarksWPR() {
  const navigation = useReportNavigation();
  const sources = useSheet();
  const [typed, setTyped] = useState(false);
  const [selectedFiles, setSelectedFiles] = useState<FileRecord[]>([]);
  return (
    <RemarksStep
      title="Weekly progress report"
      onType={() => setTyped(true)}
      onAttach={sources.open}
      back={{ label: 'Skip & Generate', onPress: () => navigation.goBack() }}
      next={{ label: 'Next', disabled: !typed, onPress: () => {} }}
    >
      <ProjectFiles control={sources} selectedFiles={selectedFiles} setSelectedFiles={setSelectedFiles} />
    </RemarksStep>
  );
}
