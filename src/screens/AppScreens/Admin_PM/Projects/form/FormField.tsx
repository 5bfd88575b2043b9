import type { ComponentProps } from 'react';
import { TextField } from '@/components/fields/TextField';

/** The field of the project forms. */
export const FormField = (props: ComponentProps<typeof TextField>) => (
  <TextField outline={{ color: '#E6E6E6', focused: '#322455' }} {...props} />
);
