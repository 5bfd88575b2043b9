export { PlainPage as Drawings } from '@/navigation/PlainPage';
