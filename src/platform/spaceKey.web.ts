const PRESSED_BY_SPACE = 'div:is([role=checkbox], [role=radio], [role=tab])';

// React Native for the web lets the space bar press only buttons: the page would scroll instead. Keyboard users also tick a box,
// choose a date and open a tab with it.
document.addEventListener('keydown', (event) => {
  const { key, target, repeat } = event;
  if (key !== ' ' || !(target instanceof HTMLElement) || !target.matches(PRESSED_BY_SPACE)) return;
  event.preventDefault();
  if (!repeat) target.click();
});
