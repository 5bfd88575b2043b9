import type { MaterialPart } from '@/domain/material/types';
import type { MaterialItem, PartEdit, SelectedItem } from './types';

export const blankPart = (): MaterialPart => ({ partName: '', quantity: '', unit: '', costPrice: '0' });

/** Returns the index of a work-order item in the picker's selection, or -1 if it isn't selected. */
export const positionInSelection = (selection: SelectedItem[], workOrderItemId: string) =>
  selection.findIndex((entry) => entry._id === workOrderItemId || entry.itemId === workOrderItemId);

/**
 * Returns the items of a request after the user has confirmed the selection. Items that were confirmed before keep what the
 * user has typed.
 */
export const confirmSelection = (selection: SelectedItem[], confirmed: MaterialItem[]): MaterialItem[] =>
  selection.map((entry) => {
    if (entry._id === undefined) return entry;
    return (
      confirmed.find((item) => item.itemId === entry._id) ?? {
        itemId: entry._id,
        itemUid: entry.itemUid,
        itemName: entry.itemdesc ?? '',
        itemdesc: '',
        costPrice: entry.price || '0',
        part: [blankPart(), blankPart()],
      }
    );
  });

/** Changes the item in place. */
export function editPart(item: MaterialItem, edit: PartEdit) {
  if (edit.key === 'removeMaterial') item.part.splice(edit.childIndex, 1);
  else item.part[edit.childIndex][edit.key] = edit.value;
}
