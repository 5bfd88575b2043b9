import { configureStore, createAction, type Middleware, type Reducer } from '@reduxjs/toolkit';
import type { DeviceStorage } from '@/platform/storage';
import { latestWrite } from '@/services/latestWrite';
import { rootReducer, type RootState } from './rootReducer';
import { storeUserInfo } from './userInfo/actions';

const RECORD = 'persist:root';

const PERSISTED = [
  'homeOwnerOnboarding',
  'userInfoReducer',
  'observationReducer',
  'LoaderReducer',
  'TaskManReducer',
  'chatReducer',
] as const satisfies (keyof RootState)[];

/** The number of other users whose slices stay stored on a shared device, which has little storage. */
const MAX_OTHER_USERS = 4;

type Slices = Partial<Pick<RootState, (typeof PERSISTED)[number]>>;
type StoredRecord = Slices & {
  /** The id of the user who signed in last. It stays after a sign-out. */
  lastUser?: string;
  /** The slices of other users by user id, for their next sign-in. */
  others?: Record<string, Slices>;
};

export type Persistor = {
  /** Whether the Redux store contains the state that was saved on the device. Also true if none was saved. */
  isRestored(): boolean;
  restored: Promise<void>;
};

const replaceSlices = createAction<Partial<RootState>>('REPLACE_SLICES');

const initialState = () => rootReducer(undefined, { type: 'START' });

const kindOf = (value: unknown) => (Array.isArray(value) ? 'list' : value === null ? 'null' : typeof value);
const isRecord = (value: unknown): value is Record<string, unknown> => kindOf(value) === 'object';

function toStore(state: RootState): Slices {
  const slices = Object.fromEntries(PERSISTED.map((name) => [name, state[name]])) as Required<Slices>;
  return { ...slices, homeOwnerOnboarding: { ...slices.homeOwnerOnboarding, homeOwnerPassword: '' } };
}

/**
 * Returns the stored slices. Fields that an older version didn't store, or stored as another type, get their initial
 * values.
 */
function fromStore(stored: Slices = {}): Slices {
  const restore = (initial: object, slice: unknown) =>
    Object.fromEntries(
      Object.entries(initial).map(([field, value]) => {
        const kept = isRecord(slice) ? slice[field] : undefined;
        return [field, kindOf(kept) === kindOf(value) ? kept : value];
      }),
    );
  const initial = initialState();
  return Object.fromEntries(PERSISTED.map((name) => [name, restore(initial[name], stored[name])]));
}

async function read(storage: DeviceStorage): Promise<StoredRecord> {
  try {
    const record: unknown = JSON.parse((await storage.getItem(RECORD)) ?? '{}');
    if (!isRecord(record)) return {};
    return isRecord(record.others) ? record : { ...record, others: {} };
  } catch {
    return {};
  }
}

export function createPersistedStore(storage: DeviceStorage) {
  let lastUser: string | undefined;
  let others: Record<string, Slices> = {};

  const reducer: Reducer<RootState> = (state, action) =>
    state && replaceSlices.match(action) ? { ...state, ...action.payload } : rootReducer(state, action);

  // When another user signs in, restores that user's slices, so that nobody sees the project, counters or drafts of
  // somebody else. All users share the tree of user names.
  const restoreSlicesOfUser: Middleware<object, RootState> =
    ({ getState }) =>
    (next) =>
    (action) => {
      const user = storeUserInfo.match(action) ? action.payload.data?._id : undefined;
      if (user && lastUser && user !== lastUser) {
        const { userInfoReducer: _, ...left } = toStore(getState());
        const { [user]: own, ...rest } = others;
        others = Object.fromEntries([...Object.entries(rest), [lastUser, left]].slice(-MAX_OTHER_USERS));
        const initial = initialState();
        const PMAppReducer = { ...initial.PMAppReducer, bst: getState().PMAppReducer.bst };
        next(replaceSlices({ ...initial, ...fromStore(own), PMAppReducer }));
      }
      lastUser = user ?? lastUser;
      return next(action);
    };

  const store = configureStore({
    reducer,
    middleware: (standard) =>
      // These checks would warn of the name tree and of dates, which the store may contain.
      standard({ serializableCheck: false, immutableCheck: false }).concat(restoreSlicesOfUser),
  });

  const writeEveryChange = () => {
    const save = latestWrite(storage, RECORD);
    let written = store.getState();
    store.subscribe(() => {
      const state = store.getState();
      if (PERSISTED.every((name) => state[name] === written[name])) return;
      written = state;
      save(() => JSON.stringify({ ...toStore(store.getState()), lastUser, others } satisfies StoredRecord));
    });
  };

  let isRestored = false;
  const restored = read(storage).then((record) => {
    ({ lastUser, others = {} } = record);
    store.dispatch(replaceSlices(fromStore(record)));
    writeEveryChange();
    isRestored = true;
  });

  const persistor: Persistor = { restored, isRestored: () => isRestored };
  return { store, persistor };
}
