/*
 * Compares two values part by part and hands back the former object for each part that is equal,
 * going down through plain objects, arrays and dates. `share` does the recursive work, and `holds`
 * asks it whether laying `wanted` over a value would change anything.
 */
import { areSameItems } from "@/renderer/platform/state/shallow-equality";

/** `next`, built from the objects of `previous` wherever the two are equal. Screens compare by identity. */
export function keepUnchanged<Value>(previous: Value | undefined, next: Value): Value {
  return share(previous, next) as Value;
}

/** Whether `value` says already what is wanted of it. */
export function holds<Value extends object>(value: Value, wanted: Partial<Value>): boolean {
  return keepUnchanged(value, { ...value, ...wanted }) === value;
}

function share(previous: unknown, next: unknown): unknown {
  if (previous === next) return next;
  if (previous instanceof Date && next instanceof Date) return +previous === +next ? previous : next;
  if (Array.isArray(previous) && Array.isArray(next)) {
    const items = next.map((item, index) => share(previous[index], item));
    return areSameItems(previous, items) ? previous : items;
  }
  if (!isRecord(previous) || !isRecord(next)) return next;
  const members = { ...next };
  let isSame = true;
  for (const key in next) {
    members[key] = share(previous[key], next[key]);
    isSame &&= members[key] === previous[key];
  }
  // Catches members that `next` lacks. From { a: 1, b: 2 } to { a: 1 } the result is a new object,
  // but a lost member that was undefined counts as no change.
  for (const key in previous) isSame &&= key in next || previous[key] === undefined;
  return isSame ? previous : members;
}

function isRecord(value: unknown): value is Record<string, unknown> {
  // Maps, sets and class instances fail this, so they are kept only when identical.
  return typeof value === "object" && value !== null && Object.getPrototypeOf(value) === Object.prototype;
}
