import { useState } from 'react';
import { ChoiceField } from '@/components/fields/ChoiceField';
import { EmptyState, FailedState, LoadingSpinner } from '@/components/lists/ListStates';
import Dropdown from '@/components/menus/Dropdown';
import type { Loaded } from '@/services/loading';

type Props<Row> = {
  label: string;
  value?: string;
  list: Loaded<Row[]>;
  offers?: (row: Row) => boolean;
  /** Name of the field that holds a row's text. */
  field: keyof Row & string;
  /** Shown if there is nothing to choose from. */
  emptyText: string;
  onPick: (row: Row) => void;
};

/** A required field, which the user fills from a list. */
export function Choice<Row extends object>({ label, value, list, offers = () => true, field, emptyText, onPick }: Props<Row>) {
  const [open, setOpen] = useState(false);
  return (
    <>
      <ChoiceField label={label} value={value} missing={value === undefined} onPress={() => setOpen(true)} />
      <Dropdown
        // An open `Dropdown` keeps the rows that it opened with. The new key mounts it again once the rows are loaded.
        key={list.data ? 'loaded' : 'loading'}
        show={open}
        setShow={setOpen}
        arr={list.data?.filter(offers) ?? []}
        label={field}
        title={label}
        missing={list.failed ? <FailedState onRetry={list.reload} /> : list.loading ? <LoadingSpinner /> : <EmptyState title={emptyText} />}
        handleSelect={onPick}
      />
    </>
  );
}
