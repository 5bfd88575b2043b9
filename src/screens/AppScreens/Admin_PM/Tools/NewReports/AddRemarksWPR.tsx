import { ProjectRemarksStep } from './components/ProjectRemarksStep';
import { useReportNavigation } from './useReportNavigation';

/** The one step of a weekly report. */
export function AddRemarksWPR() {
  const navigation = useReportNavigation();
  return <ProjectRemarksStep title="Weekly progress report" onSkip={() => navigation.goBack()} onNext={() => {}} />;
}
