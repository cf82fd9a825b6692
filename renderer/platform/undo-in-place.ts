/**
 * The browser has one history for all fields of a page. An Undo too many would go on in another one, such as the message
 * behind a dialog, delete what stands there and take the keys along. Every document has this from its start.
 */
export function keepUndoInPlace(page: Document): void {
  let latest: EventTarget | null = null;
  /** Fields with texts that lie in the history below those of others. */
  const covered = new WeakSet<EventTarget>();

  page.addEventListener(
    "input",
    ({ target }) => {
      if (latest && latest !== target) covered.add(latest);
      latest = target;
    },
    true,
  );
  page.addEventListener(
    "beforeinput",
    (event) => {
      const field = event.target as HTMLElement;
      const focused = page.activeElement;
      if (!event.inputType.startsWith("history") || field.contains(focused)) return;
      event.preventDefault();
      // The next Undo then gets to what was written here.
      if (focused && covered.has(focused)) forgetHistory(field);
    },
    true,
  );
}

/**
 * The browser's history outlives a text that was set, and Undo would lay what was written before into the new one. A moved
 * element has none, while it keeps the focus and the caret.
 */
export function forgetHistory(element: HTMLElement): void {
  element.parentElement?.moveBefore(element, element.nextSibling);
}
