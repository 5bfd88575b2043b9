import { PlainPage } from '@/navigation/PlainPage';

export const InsideFolderScreen = () => <PlainPage />;
export const InsideFolderScreen2 = () => <PlainPage />;
export const InsideFolderScreen3 = () => <PlainPage />;
