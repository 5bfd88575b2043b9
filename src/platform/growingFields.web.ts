// Safari and Firefox don't know the style `field-sizing` (see public/index.html). There, this module gives each field with
// several lines as many rows as its text has.

const fitted = new WeakMap<HTMLTextAreaElement, string>();

function fit(field: HTMLTextAreaElement) {
  const { marginBottom } = field.style;
  // Measure the text in a field of one row. The space below keeps the page as long as it was: a shorter one would scroll.
  field.style.marginBottom = `${field.offsetHeight}px`;
  field.rows = 1;
  const { lineHeight, paddingTop, paddingBottom } = getComputedStyle(field);
  const textHeight = field.scrollHeight - parseFloat(paddingTop) - parseFloat(paddingBottom);
  if (field.scrollHeight > field.clientHeight) field.rows = Math.round(textHeight / parseFloat(lineHeight));
  field.style.marginBottom = marginBottom;
}

// React also writes a changed text into the element's content, so this notices new fields and changed texts.
const watcher = new MutationObserver(() => {
  for (const field of document.getElementsByTagName('textarea')) {
    if (fitted.get(field) === field.value || field.offsetHeight === 0) continue;
    fitted.set(field, field.value);
    fit(field);
  }
});
if (!CSS.supports('field-sizing', 'content')) watcher.observe(document.body, { childList: true, subtree: true });
