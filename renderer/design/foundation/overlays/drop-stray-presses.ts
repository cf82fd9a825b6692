const DOUBLE_PRESS_MS = 500;

const BUTTONS = "a, button, [role=option]";

type Press<On> = Readonly<{ on: On; at: number }>;

// For all documents, as there is one person at them.
let lastClick: Press<Element | null> | undefined;
let lastKey: Press<Element> | undefined;

/**
 * The second press of a double one is for what took the first. By then a row may have left, a dialog closed or a page
 * opened, and there is something else under the pointer or with the focus, which nobody has meant. Every document has
 * this from its start, so that no list has to think of it. A button that changes needs `unlessDoubleClick` still.
 */
export function dropStrayPresses(page: Document): void {
  for (const type of ["mousedown", "click"] as const) page.addEventListener(type, dropStrayClick, true);
  page.addEventListener("keydown", dropStrayKey, true);
  page.addEventListener("input", forgetKey, true);
}

function dropStrayClick(event: MouseEvent): void {
  const { type, detail } = event;
  const press = { on: (event.target as Element).closest(BUTTONS), at: timeOf(event) };
  const isPressed = type === "mousedown";
  if (isPressed) forgetKey();
  // Whoever goes on pressing in one place means what has come there since.
  const goesOn = isPressed && detail > 2 && press.at - (lastClick?.at ?? 0) > DOUBLE_PRESS_MS;
  if (detail === 1 || goesOn) lastClick = press;
  else if (detail > 1 && press.on !== lastClick?.on) drop(event);
}

function dropStrayKey(event: KeyboardEvent): void {
  const press = { on: event.target as Element, at: timeOf(event) };
  const isField = press.on.matches(":read-write");
  if (event.key !== "Enter" && (event.key !== " " || isField)) {
    forgetKey();
    return;
  }
  const hasMoved = lastKey && press.on !== lastKey.on && (isField || press.on.matches(BUTTONS));
  const isSecond =
    lastKey && press.at - lastKey.at < DOUBLE_PRESS_MS && (isField || isGoneButton(lastKey.on));
  if (hasMoved && (event.repeat || isSecond)) drop(event);
  else lastKey = press;
}

/** From one that is still there the focus has moved on purpose. */
function isGoneButton(element: Element): boolean {
  return element.matches(BUTTONS) && (!element.checkVisibility() || element.closest("[inert]") !== null);
}

/** Whoever has pressed another key since, or the mouse, or has written, knows where they are. */
function forgetKey(): void {
  lastKey = undefined;
}

/** Each window counts from its own beginning. */
function timeOf({ view, timeStamp }: UIEvent): number {
  return (view?.performance.timeOrigin ?? 0) + timeStamp;
}

function drop(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
