/** A whole number from 0 that is the same for the same text and seed, as for `seededRandom` or a choice out of a list. */
export function hashText(text: string, seed = 0): number {
  let hash = foldText(text, seed);
  hash = Math.imul(hash ^ (hash >>> 16), 0x85ebca6b);
  hash = Math.imul(hash ^ (hash >>> 13), 0xc2b2ae35);
  return (hash ^ (hash >>> 16)) >>> 0;
}

/** As `hashText`, but the last letters only reach its lowest bits. */
export function foldText(text: string, seed: number): number {
  let hash = seed ^ 0x811c9dc5;
  for (let index = 0; index < text.length; index++) {
    hash = Math.imul(hash ^ text.charCodeAt(index), 0x01000193);
  }
  return hash;
}
