import type { RequestResult } from '@/services/requests';

/** For tests of the services by the app's own requests: what was answered, or the failure. */
export async function answer<T>(request: Promise<RequestResult<T>>): Promise<T> {
  const { data, error } = await request;
  if (error) throw error;
  return data as T;
}

/** With which status a request was answered; none without an answer. */
export async function statusOf(request: Promise<RequestResult<unknown>>) {
  const { error } = await request;
  return error ? error.response?.status : 200;
}
