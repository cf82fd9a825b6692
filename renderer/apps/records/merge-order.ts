/** Brings the ids of `part` into its order. The others keep their places. */
export function mergeOrder(all: readonly string[], part: readonly string[]): string[] {
  const moved = new Set(part.filter((id) => all.includes(id)));
  const next = moved.values();
  return all.map((id) => (moved.has(id) ? (next.next().value ?? id) : id));
}
