import type { ComponentProps } from 'react';
import { TextField } from '@/components/fields/TextField';
import { colors } from '@/theme';

/** The text field of the project forms. */
export const FormField = (props: ComponentProps<typeof TextField>) => (
  <TextField outline={{ color: colors.outline, focused: '#322455' }} {...props} />
);
