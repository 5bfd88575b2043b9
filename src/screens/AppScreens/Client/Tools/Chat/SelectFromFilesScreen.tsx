export { PlainPage as SelectFromFilesScreen } from '@/navigation/PlainPage';
