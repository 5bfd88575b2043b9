import { setAutoFreeze } from 'immer';

// Callers go on editing the records that they have put into the store, and frozen records would break them.
setAutoFreeze(false);
