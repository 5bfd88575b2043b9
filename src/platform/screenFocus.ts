/** For browsers alone: phones tell screen readers by themselves that another screen shows. */
export const followScreens = () => {};
