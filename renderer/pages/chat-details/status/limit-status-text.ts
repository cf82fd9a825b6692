/** In code points, as the service counts. */
export const STATUS_TEXT_LIMIT = 30;

const segmenter = /* @__PURE__ */ new Intl.Segmenter();

/** Cuts a text to the length that a status may have, and never in the middle of an emoji or an accented letter. */
export function limitStatusText(text: string): string {
  if (lengthOf(text) <= STATUS_TEXT_LIMIT) return text;
  let limited = "";
  for (const { segment } of segmenter.segment(text)) {
    if (lengthOf(limited + segment) > STATUS_TEXT_LIMIT) break;
    limited += segment;
  }
  return limited;
}

export function lengthOf(text: string): number {
  return [...text].length;
}
