import { useDispatch, useSelector } from 'react-redux';
import { storage } from '@/platform/storage';
import { createPersistedStore } from './persistence';
import type { RootState } from './rootReducer';

const { store, persistor } = createPersistedStore(storage);

export const getStore = () => store;
export const getPersistor = () => persistor;
/** Returns the current state. It includes an action's changes as soon as `dispatch` has returned. */
export const getState = () => store.getState();

export const useAppDispatch = useDispatch.withTypes<typeof store.dispatch>();
export const useAppSelector = useSelector.withTypes<RootState>();
