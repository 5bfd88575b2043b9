import type { ReactNode } from 'react';
import { phoneDigits } from '@/services/inputChecks';
import { type Details, accepts } from './details';
import { FormField } from './FormField';

type Field = { label: string; maxLength?: number };

type Props = {
  fields: Record<keyof Details, Field>;
  values: Details;
  onChange: (field: keyof Details, text: string) => void;
  onFocus?: () => void;
  /** The required fields that are still empty. */
  missing: readonly string[];
  /** Another project already has this name. */
  nameTaken?: boolean;
  /** Makes the e-mail address read-only: it identifies the client's account. */
  fixedEmail?: boolean;
  /** Drawn between the project's name and its address. */
  children?: ReactNode;
};

export function DetailsFields({ fields, values, onChange, onFocus, missing, nameTaken, fixedEmail, children }: Props) {
  const field = (name: keyof Details) => ({
    ...fields[name],
    value: values[name],
    missing: missing.includes(name),
    onFocus,
    onChangeText: (text: string) => accepts(name, text, values[name]) && onChange(name, text),
  });
  return (
    <>
      <FormField {...field('firstName')} autoCapitalize="words" />
      <FormField {...field('lastName')} autoCapitalize="words" />
      <FormField
        {...field('projectName')}
        error={nameTaken}
        // A name that another project has counts as missing: the user must enter another one.
        missing={nameTaken || missing.includes('projectName')}
        message={nameTaken ? 'Project Name Already Exist' : undefined}
      />
      {children}
      <FormField {...field('location')} multiline />
      <FormField {...field('city')} autoCapitalize="words" />
      <FormField {...field('pinCode')} keyboardType="number-pad" />
      <FormField
        {...field('phoneNumber')}
        keyboardType="number-pad"
        onChangeText={(text) => onChange('phoneNumber', phoneDigits(text) ?? values.phoneNumber)}
      />
      <FormField {...field('email')} keyboardType="email-address" autoCapitalize="none" editable={!fixedEmail} />
    </>
  );
}
