import type { FileContainer } from '@/domain/drawings/types';
import { convertDateToDayMonthYear } from '@/services/dates';
import { shortened } from '@/services/names';
import { isClient } from '@/services/signedInUser';
import { EntryLine, type Sign } from './EntryLine';

export const folderSign: Sign = { icon: 'folder', color: '#F2B007' };

type Props = { folderObj: FileContainer; onOpen: () => void; onMenu: () => void };

/** Returns the name as the user sees it: whole for clients, shortened for staff. */
export const folderTitle = (folderName: string) => (isClient() ? folderName : shortened(folderName, 15));

export const FolderCard = ({ folderObj: { folderName = '', updatedAt }, ...presses }: Props) => (
  <EntryLine
    {...presses}
    name={folderName}
    shown={folderTitle(folderName)}
    detail={`${isClient() ? '' : 'Created on : '}${convertDateToDayMonthYear(updatedAt)}`}
    sign={folderSign}
  />
);
