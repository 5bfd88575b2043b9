import { useState } from 'react';

/** Whether files of a form are on their way, as its pickers say by `onUploading`. */
export function useUploading(): [isUploading: boolean, onUploading: (running: boolean) => void] {
  const [count, setCount] = useState(0);
  return [count > 0, (running) => setCount((latest) => latest + (running ? 1 : -1))];
}
