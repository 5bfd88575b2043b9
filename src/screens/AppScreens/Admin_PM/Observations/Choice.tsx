import { useState } from 'react';
import Dropdown from '@/components/menus/Dropdown';
import { ChoiceField } from '@/components/tasks/form/ChoiceField';
import type { Loaded } from '@/services/loading';

type Props<Row> = {
  label: string;
  value?: string;
  list: Loaded<Row[]>;
  offers?: (row: Row) => boolean;
  /** The field that holds a row's text. */
  field: keyof Row & string;
  onPick: (row: Row) => void;
};

/** A field that is filled from a list. A list that could not be loaded is asked for again when it is opened. */
export function Choice<Row extends object>({ label, value, list, offers = () => true, field, onPick }: Props<Row>) {
  const [open, setOpen] = useState(false);
  const show = () => {
    setOpen(true);
    if (list.failed) void list.reload();
  };
  return (
    <>
      <ChoiceField label={label} value={value} onPress={show} />
      <Dropdown
        // An open picker keeps to the rows that it began with.
        key={list.data ? 'loaded' : 'loading'}
        show={open}
        setShow={setOpen}
        arr={list.data?.filter(offers) ?? []}
        label={field}
        title={label}
        handleSelect={onPick}
      />
    </>
  );
}
