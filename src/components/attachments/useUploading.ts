import { useState } from 'react';

/** Tells whether files of a form are still uploading. Pass `onUploading` to all pickers of the form. */
export function useUploading(): [isUploading: boolean, onUploading: (running: boolean) => void] {
  const [count, setCount] = useState(0);
  return [count > 0, (running) => setCount((latest) => latest + (running ? 1 : -1))];
}
