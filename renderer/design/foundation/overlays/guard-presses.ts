/** Two presses within it are one. */
export const DOUBLE_PRESS_MS = 500;

/** Whoever holds a mouse still moves it this far. */
const STILL_PX = 4;

/** What has lain under a resting pointer for less than this was seen by nobody who presses now. */
const REACTION_MS = 350;

/** The same for a button with `data-reading`, which agrees to what stands beside it. */
const READING_MS = 1000;

/** They come over others, and have been seen once they take presses. */
const SURFACES = "[role=dialog], [role=alertdialog], [role=menu]";

const BUTTONS = "a, button, label, [role=switch], [role=option], [role^=menuitem]";

type Press = Readonly<{ on: HTMLElement | null; at: number; x: number; y: number }>;

// For all documents, as there is one person at them.
/** The latest by pointer, and the one before that counted. */
let press: Press = { on: null, at: 0, x: 0, y: 0 };
let lastPress = press;
let isStray = false;
/** It is for a button that had slid away before it, and for nothing else. */
let isRedirected = false;
/** What lies under the pointer. It is there since `at`, or since ever if the hand went to it. */
let pointed = press;
/** What lay there until it slid away, at `at`. */
let slid = press;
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
  page.addEventListener("pointerover", notePointer, true);
  page.addEventListener("pointermove", notePointer, true);
  page.addEventListener("wheel", expectMove, { capture: true, passive: true });
  page.addEventListener("pointerdown", notePress, true);
  page.addEventListener("mousedown", checkPress, true);
  page.addEventListener("contextmenu", checkMenu, true);
  page.addEventListener("click", checkClick, true);
  page.addEventListener("keydown", expectMove, true);
  page.addEventListener("keydown", dropStrayKey, true);
  page.addEventListener("input", forgetKey, true);
}

/** For whatever an Enter does only now, since it had to wait: the next one may still be meant for the same. */
export function countKeyFromNow(): void {
  if (lastKey) lastKey = { ...lastKey, at: performance.timeOrigin + performance.now() };
}

/** The browser tells also of what comes under a pointer that rests. */
function notePointer(event: PointerEvent): void {
  // A finger rests nowhere.
  if (event.pointerType === "touch") return;
  const next = readPress(event);
  const hasMoved = next.x !== pointed.x || next.y !== pointed.y;
  if (next.on === pointed.on) pointed = { ...next, at: pointed.at };
  else if (hasMoved) pointed = { ...next, at: Number.NEGATIVE_INFINITY };
  else {
    if (next.at - pointed.at > REACTION_MS && hasSlidAway(pointed, event)) slid = { ...pointed, at: next.at };
    pointed = next;
  }
}

/** Whoever turns the wheel or types waits for what comes then. */
function expectMove(event: UIEvent): void {
  pointed = { ...pointed, at: timeOf(event) };
}

/** Also one on a button that still sleeps, of which nothing else is heard. */
function notePress(event: PointerEvent): void {
  forgetKey();
  if (!isStray) lastPress = press;
  press = readPress(event);
  const unseenMs = press.on?.matches("[data-reading]") ? READING_MS : REACTION_MS;
  isRedirected = press.at - slid.at < unseenMs && hasSlidAway(slid, event) && !isInMiddle(event);
  if (isRedirected) press = { ...press, on: slid.on };
  // A hand that stays there after its press waits for what comes next.
  pointed = { ...press, on: null };
  isStray = false;
}

function checkPress(event: MouseEvent): void {
  // The browser counts on only while the hand rests.
  isStray = event.detail > 1 && press.on !== lastPress.on && press.at - lastPress.at < DOUBLE_PRESS_MS;
  if (isStray || isForOther(event)) drop(event);
}

function checkClick(event: MouseEvent): void {
  // Keys and scripts press without a count.
  if (event.detail === 0) return;
  const isOthers = !isStray && isForOther(event);
  if (isStray || isOthers) drop(event);
  if (isOthers) passOn(event);
}

function checkMenu(event: MouseEvent): void {
  // The system's own menus open only for what the pointer is on.
  if (isForOther(event) && !passOn(event)) drop(event);
}

/** Whether the press was for a button that lies elsewhere by now. */
function isForOther(event: MouseEvent): boolean {
  return (isRedirected && !press.on?.contains(event.target as Element)) || hasSlidAway(press, event);
}

/** To the button that was pressed, with the count, for `unlessDoubleClick`. Returns false if that took it. */
function passOn(event: MouseEvent): boolean {
  const { on } = press;
  return !on || isGone(on) || !isStill(press, event) || on.dispatchEvent(new MouseEvent(event.type, event));
}

/** From under a pointer that rests. */
function hasSlidAway(press: Press, event: MouseEvent): boolean {
  const { on } = press;
  const target = event.target as Element;
  if (!on || !isStill(press, event) || isGone(on) || on.contains(target)) return false;
  const surface = target.closest(SURFACES);
  if (surface && !surface.contains(on)) return false;
  // Something may only have come over it.
  const there = on.ownerDocument.elementsFromPoint(event.clientX, event.clientY);
  return !there.some((element) => on.contains(element));
}

/** No hand meets the very middle, but tools that press for people do. They scroll there first, and mean what lies there. */
function isInMiddle({ target, clientX, clientY }: MouseEvent): boolean {
  for (let element = target as Element | null; element?.closest(BUTTONS); element = element.parentElement) {
    const { left, right, top, bottom } = element.getBoundingClientRect();
    if (Math.hypot(clientX - (left + right) / 2, clientY - (top + bottom) / 2) < 0.5) return true;
  }
  return false;
}

function isStill({ x, y }: Press, { clientX, clientY }: MouseEvent): boolean {
  return Math.hypot(clientX - x, clientY - y) <= STILL_PX;
}

function readPress(event: PointerEvent): Press {
  const { target, clientX: x, clientY: y } = event;
  return { on: (target as Element).closest<HTMLElement>(BUTTONS), at: timeOf(event), x, y };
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

function drop(event: Event): void {
  event.preventDefault();
  event.stopPropagation();
}
