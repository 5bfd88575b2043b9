import type { ComponentProps } from 'react';
import { TextField } from '@/components/fields/TextField';
import { colors } from '@/theme';

/** The text field of forms about work: tasks, issues, questions. */
export const TaskField = (props: ComponentProps<typeof TextField>) => (
  <TextField outline={{ color: colors.outline, focused: colors.primary }} color={colors.text} {...props} />
);
