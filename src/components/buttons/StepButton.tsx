import { type ComponentProps, useEffect, useRef, useState } from 'react';
import { every } from '@/services/timing';
import { IconButton } from './IconButton';

/** Takes one step at a press, and goes on stepping while it is held. */
export function StepButton({ onPress, ...props }: ComponentProps<typeof IconButton>) {
  const [held, setHeld] = useState(false);
  // The last step takes the press away without an end.
  if (held && props.disabled) setHeld(false);
  const step = useRef(onPress);
  useEffect(() => {
    step.current = onPress;
  });
  useEffect(() => (held ? every(80, () => step.current()) : undefined), [held]);
  return <IconButton {...props} onPress={onPress} onLongPress={() => setHeld(true)} onPressOut={() => setHeld(false)} />;
}
