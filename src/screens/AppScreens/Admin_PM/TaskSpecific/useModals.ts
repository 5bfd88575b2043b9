import { useState } from 'react';

/** Keeps which of a screen's modals is open. A modal that closes late, after an answer, leaves a newly opened one open. */
export function useModals<Name extends string>() {
  const [opened, open] = useState<Name>();
  const modal = (name: Name) => ({
    isOpen: opened === name,
    setIsOpen: (isOpen: boolean) => open((now) => (isOpen ? name : now === name ? undefined : now)),
  });
  return { open, modal };
}
