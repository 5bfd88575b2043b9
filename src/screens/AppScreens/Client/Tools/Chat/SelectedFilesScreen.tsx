export { PlainPage as SelectedFilesScreen } from '@/navigation/PlainPage';
