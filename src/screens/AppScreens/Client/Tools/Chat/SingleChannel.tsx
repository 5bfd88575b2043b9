export { PlainPage as SingleChannel } from '@/navigation/PlainPage';
