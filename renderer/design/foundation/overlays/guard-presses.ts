/** Two presses within it are one. */
export const DOUBLE_PRESS_MS = 500;

/** Whoever holds a mouse still moves it this far. */
const STILL_PX = 4;

const BUTTONS = "a, button, [role=option]";

type Press<On> = Readonly<{ on: On; at: number }>;
type Held = Readonly<{ button: HTMLElement; clientX: number; clientY: number }>;

// For all documents, as there is one person at them.
let lastClick: Press<Element | null> | undefined;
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
  page.addEventListener("mousedown", holdButton, true);
  page.addEventListener("click", pressHeldButton, true);
  for (const type of ["mousedown", "click"] as const) page.addEventListener(type, dropStrayClick, true);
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
