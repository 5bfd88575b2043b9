import { getOrderAccess } from '@/domain/orders/requests';
import type { PoAccess } from '@/domain/orders/types';
import { type RequestResult, readAnswer } from '@/services/requests';

export type WithAccess<T> = { found: T; access: PoAccess };

/** Orders come with what the user may see of them: a price that was shown can't be taken back. */
export async function withAccess<T>(request: Promise<RequestResult<T>>): Promise<RequestResult<WithAccess<T>>> {
  const [answer, rights] = await Promise.all([request, getOrderAccess()]);
  const access = readAnswer(rights, ({ data }: { data: PoAccess }) => data);
  if (access.error) return access;
  return readAnswer(answer, (found: T) => ({ found, access: access.data }));
}
