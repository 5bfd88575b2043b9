import type { ComponentProps } from 'react';
import { accent } from '@/components/accent';
import { TextField } from '@/components/fields/TextField';
import { colors } from '@/theme';

/** The look of `TaskField`, also for the picker fields beside it. */
export const taskLook = { outline: { color: colors.outline, focused: colors.primary }, color: colors.text } as const;

/** The text field of forms about tasks, issues and questions. */
export const TaskField = (props: ComponentProps<typeof TextField>) => (
  <TextField {...taskLook} outline={{ ...taskLook.outline, focused: accent().ink }} {...props} />
);
