import { ProjectRemarksStep } from './components/ProjectRemarksStep';
import { useReportNavigation } from './useReportNavigation';

/** The only step of a weekly progress report. */
export function AddRemarksWPR() {
  const navigation = useReportNavigation();
  return <ProjectRemarksStep title="Weekly progress report" onSkip={() => navigation.goBack()} onNext={() => {}} />;
}
