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

/** "3. May" and "7. May" keep their numbers. Only items that all say the same are counted. */
export function itemNumbers({ start, children }: List): number[] {
  const first = start ?? 1;
  const isCounted = children.every(({ data }) => data?.number === children[0]?.data?.number);
  return children.map(({ data }, index) => (isCounted ? undefined : data?.number) ?? first + index);
}
