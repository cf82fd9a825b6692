import { CITY_BOUNDS, type CityBox } from "@/renderer/rooms/city/city-places";

/** Texels per map unit of the ground seen from close by. */
export const FINE_TEXELS = 64;
/** Map units a side. A chunk is painted as one. */
export const CHUNK_UNITS = 2;
export const CHUNK_TEXELS = CHUNK_UNITS * FINE_TEXELS;

/** What can be seen from close by, in map units, and how many chunks and texels that makes. */
export const FINE_GRID = gridAround(CITY_BOUNDS);
export const CHUNK_COUNT = FINE_GRID.across * FINE_GRID.down;

/** Names each chunk that a box, in map units, touches. */
export function visitChunks(box: CityBox, visit: (chunk: number) => void): void {
  const first = Math.max(0, Math.floor((box.x0 - FINE_GRID.x0) / CHUNK_UNITS));
  const last = Math.min(FINE_GRID.across - 1, Math.floor((box.x1 - FINE_GRID.x0) / CHUNK_UNITS));
  const bottom = Math.min(FINE_GRID.down - 1, Math.floor((box.z1 - FINE_GRID.z0) / CHUNK_UNITS));
  for (let row = Math.max(0, Math.floor((box.z0 - FINE_GRID.z0) / CHUNK_UNITS)); row <= bottom; row++) {
    for (let column = first; column <= last; column++) visit(row * FINE_GRID.across + column);
  }
}

/** Which of many things touch a chunk: their numbers, in order. */
export type ChunkLists = (chunk: number) => Uint32Array;

/** Sorts things into the chunks that their boxes touch. One without a box is nowhere. */
export function listByChunk(count: number, boxOf: (item: number) => CityBox | undefined): ChunkLists {
  const ends = new Uint32Array(CHUNK_COUNT + 1);
  const visitAll = (visit: (chunk: number, item: number) => void): void => {
    for (let item = 0; item < count; item++) {
      const box = boxOf(item);
      if (box) visitChunks(box, (chunk) => visit(chunk, item));
    }
  };
  visitAll((chunk) => {
    ends[chunk + 1] = (ends[chunk + 1] ?? 0) + 1;
  });
  for (let chunk = 0; chunk < CHUNK_COUNT; chunk++) {
    ends[chunk + 1] = (ends[chunk + 1] ?? 0) + (ends[chunk] ?? 0);
  }
  const items = new Uint32Array(ends[CHUNK_COUNT] ?? 0);
  const next = ends.slice();
  visitAll((chunk, item) => {
    const place = next[chunk] ?? 0;
    items[place] = item;
    next[chunk] = place + 1;
  });
  return (chunk) => items.subarray(ends[chunk], ends[chunk + 1]);
}

/** A whole number of chunks that leaves at least a map unit around the box. */
function gridAround(box: CityBox) {
  const [x0, z0] = [Math.floor(box.x0) - 1, Math.floor(box.z0) - 1];
  const across = Math.ceil((Math.ceil(box.x1) + 1 - x0) / CHUNK_UNITS);
  const down = Math.ceil((Math.ceil(box.z1) + 1 - z0) / CHUNK_UNITS);
  return {
    x0,
    z0,
    x1: x0 + across * CHUNK_UNITS,
    z1: z0 + down * CHUNK_UNITS,
    across,
    down,
    columns: across * CHUNK_TEXELS,
    rows: down * CHUNK_TEXELS,
  } as const;
}
