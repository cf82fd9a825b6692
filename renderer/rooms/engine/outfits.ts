const OUTFITS = ["#D56B4C", "#7FA65A", "#E3A83A", "#6E9FC7", "#A96F98", "#4F9A94", "#E8836A", "#B9773F"];

/** The warm trim that all outfits go with. */
export const OUTFIT_HIGHLIGHT = "#FFC96E";

export function outfitColor(key: string): string {
  return OUTFITS[hashKey(key) % OUTFITS.length] as string;
}

/** What a person's key chooses with. */
export function hashKey(key: string): number {
  let hash = 0;
  for (let index = 0; index < key.length; index++) hash = (hash * 31 + key.charCodeAt(index)) >>> 0;
  return hash;
}
