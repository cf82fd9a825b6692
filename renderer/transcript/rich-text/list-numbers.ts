import type { List } from "mdast";

declare module "mdast" {
  interface ListItemData {
    /** As it was written. */
    number?: number;
    /** What follows the number. */
    sign?: string;
  }
}

/** Of an item that begins with its number. */
export function itemData(source: string): List["children"][number]["data"] {
  const [, number, sign] = /^\s*(\d{1,9})([.)])/.exec(source) ?? [];
  return number === undefined ? undefined : { number: Number(number), sign };
}

/** "3. May" and "7. May" keep their numbers. Only items that all say 1 are counted. */
export function itemNumbers({ start, children }: List): number[] {
  let next = start ?? 1;
  return children.map(({ data }, index) => {
    const number = index > 0 && data?.number !== undefined && data.number > 1 ? data.number : next;
    next = number + 1;
    return number;
  });
}
