/** Two presses within it are one. */
export const DOUBLE_PRESS_MS = 500;

/** Whoever holds a mouse still moves it this far. */
const STILL_PX = 4;

const BUTTONS = "a, button, [role=option], [role^=menuitem]";

type Press = Readonly<{ on: HTMLElement | null; at: number; x: number; y: number }>;

// For all documents, as there is one person at them.
/** The latest by pointer, and the one before that counted. */
let press: Press = { on: null, at: 0, x: 0, y: 0 };
let lastPress = press;
let isStray = false;
let lastKey: Readonly<{ on: Element; at: number }> | undefined;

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
  page.addEventListener("mousedown", dropStrayPress, true);
  page.addEventListener("click", checkClick, true);
  page.addEventListener("keydown", dropStrayKey, true);
  page.addEventListener("input", forgetKey, true);
}

/** For whatever an Enter does only now, since it had to wait: the next one may still be meant for the same. */
export function countKeyFromNow(): void {
  if (lastKey) lastKey = { ...lastKey, at: performance.timeOrigin + performance.now() };
}

/** Also one on a button that still sleeps, of which nothing else is heard. */
function notePress(event: PointerEvent): void {
  forgetKey();
  if (!isStray) lastPress = press;
  const { target, clientX: x, clientY: y } = event;
  press = { on: (target as Element).closest<HTMLElement>(BUTTONS), at: timeOf(event), x, y };
  isStray = false;
}

function dropStrayPress(event: MouseEvent): void {
  // The browser counts on only while the hand rests.
  isStray = event.detail > 1 && press.on !== lastPress.on && press.at - lastPress.at < DOUBLE_PRESS_MS;
  if (isStray) drop(event);
}

function checkClick(event: MouseEvent): void {
  // Keys and scripts press without a count.
  if (event.detail === 0) return;
  const slidAway = !isStray && hasSlidAway(event);
  if (isStray || slidAway) drop(event);
  // With its count, for `unlessDoubleClick`.
  if (slidAway) press.on?.dispatchEvent(new MouseEvent("click", event));
}

function hasSlidAway({ target, clientX, clientY }: MouseEvent): boolean {
  const { on, x, y } = press;
  if (!on?.isConnected || on.contains(target as Element)) return false;
  const { left, right, top, bottom } = on.getBoundingClientRect();
  const isThere = x >= left && x <= right && y >= top && y <= bottom;
  return !isThere && Math.hypot(clientX - x, clientY - y) <= STILL_PX;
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
