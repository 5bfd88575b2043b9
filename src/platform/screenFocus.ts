/** Does nothing on phones, which tell screen readers themselves that another screen is shown. */
export const followScreens = () => {};
