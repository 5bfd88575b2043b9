/** Returns whether the user has left a text field when its `onBlur` is called. On phones, this is always so. */
export const hasLeftField = () => true;
