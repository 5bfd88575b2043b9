import { type ComponentProps, useEffect, useRef, useState } from 'react';
import { every } from '@/services/timing';
import { IconButton } from './IconButton';

/** Calls `onPress` once per press, and repeatedly while the button is held. */
export function StepButton({ onPress, ...props }: ComponentProps<typeof IconButton>) {
  const [held, setHeld] = useState(false);
  // When the last step disables the held button, `onPressOut` never fires.
  if (held && props.disabled) setHeld(false);
  const step = useRef(onPress);
  useEffect(() => {
    step.current = onPress;
  });
  useEffect(() => (held ? every(80, () => step.current()) : undefined), [held]);
  return <IconButton {...props} onPress={onPress} onLongPress={() => setHeld(true)} onPressOut={() => setHeld(false)} />;
}
