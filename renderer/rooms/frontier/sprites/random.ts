/**
 * Numbers from 0 to 1 that are the same at every opening. The landscape's seeds were chosen for what they draw with this
 * very generator (Mulberry32), so another one would draw another landscape.
 */
export function mulberry32(seed: number): () => number {
  let state = seed >>> 0;
  return () => {
    state = (state + 0x6d2b79f5) >>> 0;
    let mixed = Math.imul(state ^ (state >>> 15), state | 1);
    mixed ^= mixed + Math.imul(mixed ^ (mixed >>> 7), mixed | 61);
    return ((mixed ^ (mixed >>> 14)) >>> 0) / 2 ** 32;
  };
}

/** One of `count` choices, always the same for a text. */
export function keyPick(text: string, seed: number, count: number): number {
  let hash = seed >>> 0;
  for (let index = 0; index < text.length; index++) {
    hash = (Math.imul(hash ^ text.charCodeAt(index), 16777619) + seed) >>> 0;
  }
  return (hash >>> 3) % count;
}
