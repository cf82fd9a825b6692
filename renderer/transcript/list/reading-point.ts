import { firstIndexWhere } from "@/renderer/platform/first-index-where";

/** Answers how far what is read has moved down inside its row since the last time it was asked. */
export type ReadingPoint = () => number;

const FEW_CHILDREN = 16;
const NEAR_PX = 40;

/**
 * Marks the first character or picture under `line`, for a row so tall that keeping its top in place isn't enough:
 * its text wraps anew, or something loads further up in it.
 */
export function markReadingPoint(row: Element, line: number): ReadingPoint | undefined {
  const first = firstUnder(row, line);
  if (!first) return undefined;
  let point = first;
  let rowBox = row.getBoundingClientRect();
  let offset = point.getBoundingClientRect().top - rowBox.top;
  let belowLine = rowBox.top + offset - line;

  /** What lay between the line and the point may have been a part of a long text that was yet to be drawn. */
  function moveNearer(pointTop: number) {
    point = firstUnder(row, pointTop - belowLine) ?? point;
    const nearer = pointTop - point.getBoundingClientRect().top;
    offset -= nearer;
    belowLine -= nearer;
  }

  return () => {
    const before = { offset, height: rowBox.height };
    const box = point.getBoundingClientRect();
    rowBox = row.getBoundingClientRect();
    // Its content was drawn anew.
    if (box.height === 0) return 0;
    offset = box.top - rowBox.top;
    // While the row keeps its height, the point only plays an animation, or scrolls in a box of its own.
    if (Math.abs(rowBox.height - before.height) < 0.5) return 0;
    const moved = offset - before.offset;
    if (belowLine > NEAR_PX) moveNearer(box.top);
    return moved;
  };
}

const TEXT = "[data-message-text]";
/** What a long text is still to draw. */
const UNDRAWN = ":is([data-section], tr):empty";

/** The first letter under `line` in a row's text: how many come before it, and how far under the line it stands. */
export function letterUnder(
  row: Element,
  line: number,
): Readonly<{ letter: number; top: number }> | undefined {
  const text = row.querySelector(TEXT);
  const first = text && !text.querySelector(UNDRAWN) && firstUnder(text, line);
  if (!first) return undefined;
  const above = new Range();
  above.setStart(text, 0);
  if (first instanceof Range) above.setEnd(first.startContainer, first.startOffset);
  else above.setEndBefore(first);
  const letter = above.toString().length;
  const found = findLetter(row, letter);
  return found && { letter, top: found.getBoundingClientRect().top - line };
}

/** Finds it again however the text wraps by then. */
export function findLetter(row: Element, letter: number): Range | undefined {
  const texts = document.createTreeWalker(row.querySelector(TEXT) ?? row, NodeFilter.SHOW_TEXT);
  let start = 0;
  for (let text = texts.nextNode(); text instanceof Text; text = texts.nextNode()) {
    const from = Math.max(0, letter - start);
    const gap = text.data.slice(from).search(/\S/);
    start += text.length;
    if (gap < 0) continue;
    const found = new Range();
    found.setStart(text, from + gap);
    found.setEnd(text, from + gap + 1);
    return found;
  }
  return undefined;
}

function firstUnder(parent: Node, line: number): Element | Range | undefined {
  for (let child = skipAbove(parent, line); child; child = child.nextSibling) {
    if (child instanceof Text) {
      const character = firstCharacterUnder(child, line);
      if (character) return character;
    } else if (child instanceof Element) {
      const box = child.getBoundingClientRect();
      if (box.height > 0 && box.bottom <= line) continue;
      const { position } = getComputedStyle(child);
      if (position !== "static" && position !== "relative") continue;
      const point = firstUnder(child, line) ?? (box.height > 0 && box.top >= line ? child : undefined);
      if (point) return point;
    }
  }
  return undefined;
}

/** A long table or piece of code has thousands of children. They follow each other downwards, so halving finds it. */
function skipAbove({ childNodes }: Node, line: number): ChildNode | null {
  const range = new Range();
  let low = 0;
  let high = childNodes.length;
  while (high - low > FEW_CHILDREN) {
    const middle = Math.floor((low + high) / 2);
    range.setStartBefore(childNodes.item(middle));
    range.setEndAfter(childNodes.item(middle + 1));
    const box = range.getBoundingClientRect();
    if (box.height > 0 && box.bottom <= line) low = middle;
    else high = middle;
  }
  return childNodes.item(low);
}

function firstCharacterUnder(text: Text, line: number): Range | undefined {
  const range = new Range();
  const end = text.data.trimEnd().length;
  const isUnderFrom = (start: number) => {
    range.setStart(text, start);
    range.setEnd(text, end);
    const box = range.getBoundingClientRect();
    return box.height > 0 && box.top >= line;
  };
  if (end === 0 || !isUnderFrom(end - 1)) return undefined;
  const first = firstIndexWhere(end - 1, isUnderFrom);
  // The space at which a line breaks belongs to neither line.
  const start = first + text.data.slice(first).search(/\S/);
  range.setStart(text, start);
  range.setEnd(text, start + 1);
  return range;
}
