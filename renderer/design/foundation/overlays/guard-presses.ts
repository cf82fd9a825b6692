/** Two presses within it are one. */
export const DOUBLE_PRESS_MS = 500;

const BUTTONS = "a, button, label, [role=switch], [role=option], [role^=menuitem]";

type Press = Readonly<{ on: Element | null; at: number }>;
const NONE: Press = { on: null, at: 0 };

// For all documents, as there is one person at them.
/** The latest by pointer, and the latest that counted. */
let press = NONE;
let counted = NONE;
/** The latest Enter, until something else is pressed or written. */
let enter = NONE;

/**
 * The second press of a double one is for what took the first: by then a row may have left, a dialog closed or a page opened,
 * and there is something else under the pointer or with the focus, which nobody has meant. Every document has this from its
 * start, so that no list has to think of it.
 *
 * What comes by itself has `ARRIVAL_STYLES`, and a button that changes needs `unlessDoubleClick` still.
 */
export function guardPresses(page: Document): void {
  page.addEventListener("pointerdown", notePress, true);
  page.addEventListener("mousedown", checkPress, true);
  page.addEventListener("click", checkPress, true);
  page.addEventListener("keydown", checkEnter, true);
  page.addEventListener("input", forgetEnter, true);
}

/** For whatever an Enter does only now, since it had to wait: the next one may still be meant for the same. */
export function countEnterFromNow(): void {
  enter = { ...enter, at: performance.timeOrigin + performance.now() };
}

function notePress(event: PointerEvent): void {
  forgetEnter();
  press = { on: (event.target as Element).closest(BUTTONS), at: timeOf(event) };
}

/** Where the `pointerdown` is prevented, as on an option, no `mousedown` comes before the click. */
function checkPress(event: MouseEvent): void {
  const isStray = event.detail > 1 && press.on !== counted.on && press.at - counted.at < DOUBLE_PRESS_MS;
  if (isStray) {
    drop(event);
    return;
  }
  // A press beside an open menu lands on its backdrop, which is inert by now, and only closes it: the next is a first one.
  if ((event.target as Element).matches("[inert]")) press = NONE;
  counted = press;
}

/** One that is held, or pressed twice, has led from a search to a chat where a message waits half-written. */
function checkEnter(event: KeyboardEvent): void {
  const next = { on: event.target as Element, at: timeOf(event) };
  const isSecond = next.on.matches(":read-write") && next.at - enter.at < DOUBLE_PRESS_MS;
  if (event.key !== "Enter") forgetEnter();
  else if (enter.on && next.on !== enter.on && (event.repeat || isSecond)) drop(event);
  else enter = next;
}

function forgetEnter(): void {
  enter = NONE;
}

/** Each window counts from its own beginning. */
function timeOf({ view, timeStamp }: UIEvent): number {
  return (view?.performance.timeOrigin ?? 0) + timeStamp;
}

function drop(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
