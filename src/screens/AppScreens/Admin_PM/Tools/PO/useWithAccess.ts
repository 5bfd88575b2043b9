import { getOrderAccess } from '@/domain/orders/requests';
import type { PoAccess } from '@/domain/orders/types';
import { useLoaded } from '@/services/loading';
import { readAnswer, type RequestResult } from '@/services/requests';

type WithAccess<T> = { found: T; access: PoAccess };

/**
 * Loads orders together with the user's right to see prices. If the right arrived after the orders, the user could see
 * prices that should be hidden.
 */
export function useWithAccess<Body, T>(
  question: string,
  request: () => Promise<RequestResult<Body>>,
  read: (body: Body) => T | undefined,
  options?: { atOnce?: boolean },
) {
  const ask = async (): Promise<RequestResult<WithAccess<T>>> => {
    const [answer, rights] = await Promise.all([request(), getOrderAccess()]);
    const access = readAnswer(rights, ({ data }: { data: PoAccess }) => data);
    const found = readAnswer(answer, read);
    if (access.error) return access;
    return found.error ? found : { ...found, data: { found: found.data, access: access.data } };
  };
  const { data, ...state } = useLoaded(question, ask, (both: WithAccess<T>) => both, options);
  return { loaded: { data: data?.found, ...state }, access: data?.access };
}
