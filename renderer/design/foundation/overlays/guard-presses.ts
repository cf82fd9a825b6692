/** Two presses within it are one. */
export const DOUBLE_PRESS_MS = 500;

const STILL_PX = 4;

/** What a menu or a list of choices lays over the page. Nobody sees it, and a press there only closes them. */
const BACKDROP = "[data-base-ui-inert]:has(+ [data-side])";

export const BUTTONS = "a, button, label, [role=switch], [role=option], [role^=menuitem]";

export type Place = Pick<MouseEvent, "clientX" | "clientY">;
type Press = Place & Readonly<{ on: HTMLElement | null; at: number; hasClosedMenu?: boolean }>;

// For all documents, as there is one person at them.
/** The latest by pointer, and the one before that counted. */
let press: Press = { on: null, at: 0, clientX: 0, clientY: 0 };
let lastPress = press;
let isStray = false;
/** Of the browser's count: the presses up to one that only closed a menu. */
let uncounted = 0;
let lastKey: Readonly<{ on: Element; at: number }> | undefined;

/**
 * A press is for what lies there as it begins. Only the second of a double one is for what took the first: by then a row may
 * have left, a dialog closed or a page opened, and there is something else under the pointer or with the focus, which nobody
 * has meant. Every document has this from its start, so that no list has to think of it.
 *
 * What comes by itself has `ARRIVAL_STYLES`, a list that moves by itself `loseHastyPresses`, and a button that changes needs
 * `unlessDoubleClick` still.
 */
export function guardPresses(page: Document): void {
  page.addEventListener("pointerdown", notePress, true);
  page.addEventListener("mousedown", checkPress, true);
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
  const { clientX, clientY } = event;
  const target = event.target as Element;
  const on = target.closest<HTMLElement>(BUTTONS);
  press = { on, at: timeOf(event), clientX, clientY, hasClosedMenu: target.matches(BACKDROP) };
  isStray = false;
}

function checkPress(event: MouseEvent): void {
  // The browser counts on only while the hand rests.
  if (event.detail === 1) uncounted = 0;
  else if (lastPress.hasClosedMenu) uncounted = event.detail - 1;
  recount(event);
  isStray = event.detail > 1 && press.on !== lastPress.on && press.at - lastPress.at < DOUBLE_PRESS_MS;
  if (isStray) drop(event);
}

function checkClick(event: MouseEvent): void {
  // Keys and scripts press without a count.
  if (event.detail === 0) return;
  recount(event);
  if (isStray) drop(event);
  else if (press.on && hasSlidAway(press.on, event)) {
    drop(event);
    press.on.dispatchEvent(new MouseEvent(event.type, event));
  }
}

function recount(event: MouseEvent): void {
  if (uncounted > 0) Object.defineProperty(event, "detail", { value: event.detail - uncounted });
}

/** From under the hand that holds it. */
function hasSlidAway(button: HTMLElement, event: MouseEvent): boolean {
  if (button.contains(event.target as Element) || isGone(button)) return false;
  return isStill(press, event) && !liesAt(button, event);
}

/** Whether a hand rests, which moves the mouse a little all the same. */
export function isStill(from: Place, to: Place): boolean {
  return Math.hypot(to.clientX - from.clientX, to.clientY - from.clientY) <= STILL_PX;
}

/** Something may have come over it since, as a menu that it opens. */
export function liesAt(button: Element, { clientX, clientY }: Place): boolean {
  const there = button.ownerDocument.elementsFromPoint(clientX, clientY);
  return there.some((element) => button.contains(element));
}

function dropStrayKey(event: KeyboardEvent): void {
  const press = { on: event.target as Element, at: timeOf(event) };
  const isField = press.on.matches(":read-write");
  if (event.key !== "Enter" && (event.key !== " " || isField)) {
    forgetKey();
    return;
  }
  const isSecond =
    lastKey &&
    press.at - lastKey.at < DOUBLE_PRESS_MS &&
    // From a button that is still there the focus has moved on purpose.
    (isField || (lastKey.on.matches(BUTTONS) && isGone(lastKey.on)));
  if (lastKey && press.on !== lastKey.on && (event.repeat || isSecond)) drop(event);
  else lastKey = press;
}

function isGone(element: Element): boolean {
  return !element.checkVisibility() || element.closest("[inert]") !== null;
}

/** Whoever has pressed another key since, or the mouse, or has written, knows where they are. */
function forgetKey(): void {
  lastKey = undefined;
}

/** Each window counts from its own beginning. */
function timeOf({ view, timeStamp }: UIEvent): number {
  return (view?.performance.timeOrigin ?? 0) + timeStamp;
}

export function drop(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
