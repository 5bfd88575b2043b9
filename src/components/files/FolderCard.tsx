import type { FileContainer } from '@/domain/drawings/types';
import { convertDateToDayMonthYear } from '@/services/dates';
import { shortened } from '@/services/names';
import { EntryLine, type Sign } from './EntryLine';

export const folderSign: Sign = { icon: 'folder', color: '#F2B007' };

type Props = { folderObj: FileContainer; onOpen: () => void; onMenu: () => void };

export const FolderCard = ({ folderObj: { folderName = '', updatedAt }, ...presses }: Props) => (
  <EntryLine
    {...presses}
    name={folderName}
    shown={shortened(folderName, 15)}
    detail={`Created on : ${convertDateToDayMonthYear(updatedAt)}`}
    sign={folderSign}
  />
);
