import type { RequestResult } from '@/services/requests';

/** Returns the answer to one of the app's own requests, or throws its error. For tests of the services. */
export async function answer<T>(request: Promise<RequestResult<T>>): Promise<T> {
  const { data, error } = await request;
  if (error) throw error;
  return data as T;
}

/** Returns the HTTP status of the answer, or undefined if none came. */
export async function statusOf(request: Promise<RequestResult<unknown>>) {
  const { error } = await request;
  return error ? error.response?.status : 200;
}
