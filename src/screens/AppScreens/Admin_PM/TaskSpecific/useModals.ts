import { useState } from 'react';

/**
 * Keeps which of a screen's modals is open. If a modal closes late, after an answer, it doesn't close another one that the
 * user has opened.
 */
export function useModals<Name extends string>() {
  const [opened, open] = useState<Name>();
  const modal = (name: Name) => ({
    isOpen: opened === name,
    setIsOpen: (isOpen: boolean) => open((now) => (isOpen ? name : now === name ? undefined : now)),
  });
  return { open, modal };
}
