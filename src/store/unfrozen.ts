import { setAutoFreeze } from 'immer';

// Records are handed to the store by callers that go on editing them: freezing would break those.
setAutoFreeze(false);
