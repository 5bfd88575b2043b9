import { useState } from 'react';
import { useWindowDimensions } from 'react-native';
import { FilterPanes } from '@/components/lists/FilterPanes';
import { Sheet, type SheetControl } from '@/components/overlay/Sheet';
import type { LeadRecord } from '@/domain/leads/types';
import { applyFilter, type Choices, type GroupKey, groupOf, isFiltering, keys, optionsOf, type PriceRange, type Span, withOption } from './filters';
import { PricePane } from './PricePane';
import { SpanPane } from './SpanPane';

type Props = {
  leadsFilterRef: SheetControl;
  /** All loaded leads. */
  leadsArrToShow2?: LeadRecord[];
  setleadsArrToShow: (leads: LeadRecord[]) => void;
};

/** Filters the list of leads. */
export function LeadsFilter({ leadsFilterRef, ...props }: Props) {
  const { height } = useWindowDimensions();
  return (
    <Sheet control={leadsFilterRef} height={Math.max(620, height * 0.8)} title="Filters">
      <Panes {...props} close={() => leadsFilterRef.close()} />
    </Sheet>
  );
}

/** Mounted only while the sheet is open, so that each opening starts with an empty filter. */
function Panes({ leadsArrToShow2 = [], setleadsArrToShow, close }: Omit<Props, 'leadsFilterRef'> & { close: () => void }) {
  const [choices, setChoices] = useState<Choices>({});
  const [filterSelected, setFilterSelected] = useState<GroupKey>('date');
  const group = groupOf(filterSelected);
  const choice = choices[filterSelected];
  const choose = (chosen: Choices[GroupKey]) => setChoices((before) => ({ ...before, [filterSelected]: chosen }));
  const values = group.kind === 'list' ? ((choice as string[] | undefined) ?? []) : [];
  return (
    <FilterPanes
      groups={keys.map((key) => ({
        name: groupOf(key).name,
        narrowed: isFiltering(key, choices),
        isOpen: key === filterSelected,
        open: () => setFilterSelected(key),
      }))}
      options={optionsOf(filterSelected, leadsArrToShow2)}
      isChosen={(value) => values.includes(value)}
      onTap={(value) => choose(withOption(values, value))}
      note={
        group.kind === 'price' ? (
          <PricePane key={filterSelected} step={group.step} range={choice as PriceRange | undefined} onChange={choose} />
        ) : (
          group.kind !== 'list' && <SpanPane kind={group.kind} span={choice as Span | undefined} onChange={choose} />
        )
      }
      onClose={close}
      onApply={() => {
        setleadsArrToShow(applyFilter(leadsArrToShow2, choices));
        close();
      }}
    />
  );
}
