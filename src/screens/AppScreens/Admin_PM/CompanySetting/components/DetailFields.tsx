import { TaskField } from '@/components/fields/TaskField';
import { THREE_LINES } from '@/components/fields/TextField';
import type { FieldRule } from '@/domain/company/forms';

type Props<Name extends string> = {
  names: readonly Name[];
  rules: Record<Name, FieldRule>;
  details: Record<Name, string>;
  onChange: (changes: Partial<Record<Name, string>>) => void;
  /** Names of the fields that must be filled. */
  needed: readonly string[];
  editable?: boolean;
  prefix?: string;
};

/** Draws text fields for a company's details, one below the other. */
export const DetailFields = <Name extends string>({ names, rules, details, onChange, needed, editable = true, prefix }: Props<Name>) =>
  names.map((name) => {
    const { label, spoken, most, read, kind, isComplete } = rules[name];
    return (
      <TaskField
        key={name}
        label={label}
        spoken={spoken}
        value={details[name]}
        missing={needed.includes(name) && !(isComplete?.(details[name]) ?? details[name] !== '')}
        maxLength={most}
        multiline={kind === 'lines'}
        height={kind === 'lines' ? THREE_LINES : undefined}
        keyboardType={kind === 'digits' ? 'number-pad' : undefined}
        editable={editable}
        prefix={prefix}
        testID={name}
        onChangeText={(text) => {
          const typed = read ? read(text) : text;
          if (typed !== undefined) onChange({ [name]: typed } as Partial<Record<Name, string>>);
        }}
      />
    );
  });
