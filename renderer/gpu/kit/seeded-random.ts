/** Numbers from 0 to 1 that are the same at every opening. Neighbouring seeds give unlike ones. */
export function seededRandom(seed: number): () => number {
  let state = toInteger(seed);
  return () => {
    state = (state + 0x9e3779b9) | 0;
    const mixed = Math.imul(state ^ (state >>> 16), 0x85ebca6b);
    const remixed = Math.imul(mixed ^ (mixed >>> 13), 0xc2b2ae35);
    return ((remixed ^ (remixed >>> 16)) >>> 0) / 2 ** 32;
  };
}

/** A seed folded from a long text is far beyond 2^53, where its lowest bits are all alike. */
function toInteger(seed: number): number {
  if (Object.is(seed | 0, seed)) return seed;
  const [low = 0, high = 0] = new Uint32Array(Float64Array.of(seed).buffer);
  return Math.imul(low ^ (low >>> 15), 0x2c1b3c6d) ^ high;
}

/** The same by Lehmer's rule, for pictures that were chosen with it. The seed is a whole number from 1. */
export function lehmerRandom(seed: number): () => number {
  let state = seed;
  return () => {
    state = (state * 16_807) % 2_147_483_647;
    return state / 2_147_483_647;
  };
}
