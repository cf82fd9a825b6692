import type { EmojiCategory, PickerEmoji } from "./emoji-data";

export const EMOJI_PICKER_COLUMNS = 8;
export const EMOJI_ROW_PX = 36;
export const EMOJI_HEADER_PX = 28;

/** `index` counts the rows of all sections; `top` is measured from the top of the grid. */
export type EmojiRow = Readonly<{ index: number; top: number; emojis: readonly PickerEmoji[] }>;

type EmojiSection = Readonly<{
  heading: EmojiCategory["heading"];
  top: number;
  height: number;
  rows: readonly EmojiRow[];
}>;

/** Where everything stands, known without drawing it. */
export type EmojiLayout = Readonly<{ sections: readonly EmojiSection[]; rows: readonly EmojiRow[] }>;

export type EmojiPlace = Readonly<{ row: number; column: number }>;

export function layOutEmoji(categories: readonly EmojiCategory[]): EmojiLayout {
  const rows: EmojiRow[] = [];
  let bottom = 0;
  const sections = categories.map(({ heading, emojis }) => {
    const top = bottom;
    const firstRow = rows.length;
    bottom += EMOJI_HEADER_PX;
    for (let start = 0; start < emojis.length; start += EMOJI_PICKER_COLUMNS) {
      rows.push({
        index: rows.length,
        top: bottom,
        emojis: emojis.slice(start, start + EMOJI_PICKER_COLUMNS),
      });
      bottom += EMOJI_ROW_PX;
    }
    return { heading, top, height: bottom - top, rows: rows.slice(firstRow) };
  });
  return { sections, rows };
}

/** One cell on or back in reading order. It stays at either end. */
export function placeBeside({ rows }: EmojiLayout, place: EmojiPlace, step: number): EmojiPlace {
  const column = place.column + step;
  if (rows[place.row]?.emojis[column]) return { row: place.row, column };
  const next = rows[place.row + step];
  return next ? { row: next.index, column: step > 0 ? 0 : next.emojis.length - 1 } : place;
}

/** Some rows down or up, as near to its column as that row allows. */
export function placeBelow({ rows }: EmojiLayout, place: EmojiPlace, step: number): EmojiPlace {
  const next = rows[Math.min(Math.max(place.row + step, 0), rows.length - 1)];
  return next ? { row: next.index, column: Math.min(place.column, next.emojis.length - 1) } : place;
}
