/** Two presses within it are one. */
export const DOUBLE_PRESS_MS = 500;

/** Whoever holds a mouse still moves it this far. */
const STILL_PX = 4;

const BUTTONS = "a, button, [role=option], [role^=menuitem]";

type Press<On> = Readonly<{ on: On; at: number }>;
type Held = Readonly<{ button: HTMLElement; clientX: number; clientY: number }>;

// For all documents, as there is one person at them.
/** The latest one by pointer, and the one before that counted. */
let press: Press<Element | null> | undefined;
let lastPress: typeof press;
let isStray = false;
let lastKey: Press<Element> | undefined;
let held: Held | undefined;

/**
 * A press is for what the person saw. Every document has this from its start, so that no list has to think of it.
 *
 * A button that slides away under a resting pointer, as “Leave call” does while others come beside it, is pressed all the
 * same. And the second press of a double one is for what took the first: by then a row may have left, a dialog closed or
 * a page opened, and there is something else under the pointer or with the focus, which nobody has meant. A button that
 * changes needs `unlessDoubleClick` still.
 */
export function guardPresses(page: Document): void {
  page.addEventListener("pointerdown", notePress, true);
  page.addEventListener("mousedown", holdButton, true);
  page.addEventListener("click", pressHeldButton, true);
  for (const type of ["mousedown", "click"] as const) page.addEventListener(type, dropStrayPress, true);
  page.addEventListener("keydown", dropStrayKey, true);
  page.addEventListener("input", forgetKey, true);
}

function holdButton({ target, button, clientX, clientY }: MouseEvent): void {
  const pressed = button === 0 && (target as Element).closest<HTMLElement>(BUTTONS);
  held = pressed ? { button: pressed, clientX, clientY } : undefined;
}

function pressHeldButton(event: MouseEvent): void {
  const press = held;
  // The button's own click comes through here, too.
  held = undefined;
  if (!press?.button.isConnected || press.button.contains(event.target as Element)) return;
  const { button, clientX: x, clientY: y } = press;
  const { left, right, top, bottom } = button.getBoundingClientRect();
  const isStill = Math.hypot(event.clientX - x, event.clientY - y) <= STILL_PX;
  const hasMoved = x < left || x > right || y < top || y > bottom;
  if (!isStill || !hasMoved) return;
  drop(event);
  button.click();
}

/** Also one on a button that still sleeps, of which nothing else is heard. */
function notePress(event: PointerEvent): void {
  forgetKey();
  if (!isStray) lastPress = press;
  press = { on: (event.target as Element).closest(BUTTONS), at: timeOf(event) };
  isStray = false;
}

function dropStrayPress(event: MouseEvent): void {
  const { type, detail } = event;
  // The browser counts on only while the hand rests. Keys and scripts press without a count.
  if (type === "mousedown" && press && lastPress)
    isStray = detail > 1 && press.on !== lastPress.on && press.at - lastPress.at < DOUBLE_PRESS_MS;
  if (isStray && detail > 0) drop(event);
}

function dropStrayKey(event: KeyboardEvent): void {
  const press = { on: event.target as Element, at: timeOf(event) };
  const isField = press.on.matches(":read-write");
  if (event.key !== "Enter" && (event.key !== " " || isField)) {
    forgetKey();
    return;
  }
  const isSecond =
    lastKey && press.at - lastKey.at < DOUBLE_PRESS_MS && (isField || isGoneButton(lastKey.on));
  if (lastKey && press.on !== lastKey.on && (event.repeat || isSecond)) drop(event);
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
