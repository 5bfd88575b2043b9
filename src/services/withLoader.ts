import { getStore } from '@/store';
import { setLoader } from '@/store/loader/actions';

/** Sets the store's loading flag while a request runs. */
export async function withLoader<Answer>(request: () => Promise<Answer>): Promise<Answer> {
  const { dispatch } = getStore();
  dispatch(setLoader(true));
  return request().finally(() => dispatch(setLoader(false)));
}
