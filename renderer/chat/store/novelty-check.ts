import { dropOldest } from "@/renderer/platform/state/drop-oldest";

/** Tells whether a key comes with another value than last time, remembering the `limit` latest keys. */
export function createNoveltyCheck(limit: number): (key: string, value: string | number) => boolean {
  const seen = new Map<string, string | number>();
  return (key, value) => {
    if (seen.get(key) === value) return false;
    seen.set(key, value);
    dropOldest(seen, limit);
    return true;
  };
}
