import { useState } from 'react';

/** Which of a screen's modals is open. One that closes late, after an answer, closes no other. */
export function useModals<Name extends string>() {
  const [opened, open] = useState<Name>();
  const modal = (name: Name) => ({
    isOpen: opened === name,
    setIsOpen: (isOpen: boolean) => open((now) => (isOpen ? name : now === name ? undefined : now)),
  });
  return { open, modal };
}
