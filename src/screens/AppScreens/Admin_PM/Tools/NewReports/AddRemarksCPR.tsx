import { ProjectRemarksStep } from './components/ProjectRemarksStep';
import { useReportNavigation } from './useReportNavigation';

/** The last step of a custom progress report. */
export function AddRemarksCPR() {
  const navigation = useReportNavigation();
  const generate = () => navigation.navigate('CPR');
  return <ProjectRemarksStep title="Custom Progress Report" showsFiles onSkip={generate} onNext={generate} />;
}
