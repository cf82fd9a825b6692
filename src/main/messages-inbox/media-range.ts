/** The first and the last byte. Of an empty file, the last one comes before the first. */
export type MediaRange = Readonly<{ start: number; end: number }>;

/** What a request's "Range" header asks of a file, or nothing when the file can't give it. */
export function mediaRange(header: string | null, size: number): MediaRange | undefined {
  const last = size - 1;
  if (header === null) return { start: 0, end: last };
  const [, from = "", to = ""] = /^bytes=(\d*)-(\d*)$/.exec(header) ?? [];
  if (from === "" && to === "") return undefined;
  const range =
    from === ""
      ? { start: Math.max(size - Number(to), 0), end: last }
      : { start: Number(from), end: to === "" ? last : Math.min(Number(to), last) };
  return range.start <= range.end ? range : undefined;
}
