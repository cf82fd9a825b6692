/** A CSS time, or a token such as `DURATIONS.move`, as the element sees it. At 0, skip the animation. */
export function readDurationMs(element: Element, time: string): number {
  const property = /^var\(\s*(--[\w-]+)\s*\)$/.exec(time.trim())?.[1];
  const text = (property ? getComputedStyle(element).getPropertyValue(property) : time).trim();
  const amount = Number.parseFloat(text);
  if (!Number.isFinite(amount)) return 0;
  return text.endsWith("ms") ? amount : amount * 1000;
}
