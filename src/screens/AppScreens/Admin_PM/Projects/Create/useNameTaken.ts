import { useEffect, useRef, useState } from 'react';
import { checkProjectName } from '@/domain/projects/requests';
import { logFailure } from '@/services/requests';
import { signedInUserId } from '@/services/signedInUser';
import { after } from '@/services/timing';

/**
 * Tells whether another project has this name, as the services last answered. Asks them at once, then after each pause in
 * typing.
 */
export function useNameTaken(name: string): boolean {
  const [taken, setTaken] = useState(false);
  const typing = useRef(false);

  useEffect(() => {
    let late = false;
    const ask = async () => {
      const { data, error } = await checkProjectName(signedInUserId() ?? '', name);
      if (error) logFailure('Error while checking a project name : ', error);
      if (!late && (data?.status === 0 || data?.status === 1)) setTaken(data.status === 1);
    };
    const cancel = after(typing.current ? 500 : 0, () => void ask());
    typing.current = true;
    return () => {
      late = true;
      cancel();
    };
  }, [name]);

  return taken;
}
