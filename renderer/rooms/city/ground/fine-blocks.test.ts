/*
 * Runs the fine blocks with a renderer that does nothing and a clock that moves when a chunk is
 * painted. The first test checks how much a frame paints and where it begins, the second how
 * layers pass from block to block as the camera moves between distant places.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { createFineBlocks, FINE_BLOCK_COUNT } from "./fine-blocks";
import { FINE_GRID } from "./fine-grid";

/**
 * 33 units in, at two units to a chunk, is the middle of chunk 16, 16.
 */
const MIDDLE = new Vector3(FINE_GRID.x0 + 33, 0, FINE_GRID.z0 + 33);

/** Fine ground everywhere, of which each chunk takes so long to paint. */
function paintedBlocks(chunkMs: number) {
  const painted: (readonly [column: number, row: number])[] = [];
  let time = 0;
  const blocks = createFineBlocks({
    renderer: { copyTextureToTexture() {} },
    paintChunk(column, row) {
      painted.push([column, row]);
      time += chunkMs;
    },
    hasFineGround: () => true,
    heightAt: () => 0,
    now: () => time,
  });
  const layers = blocks.uniforms.fineChunks.value.image.data as Uint8Array;
  return {
    ...blocks,
    painted,
    layerOf: (column: number, row: number) => layers[row * FINE_GRID.across + column],
  };
}

test("a frame paints the nearest chunks for as long as it has time, from zoom 1.5 on", () => {
  for (const [chunkMs, zoom, count] of [
    [1, 1.49, 0],
    [1, 1.5, 3],
    [10, 4, 1],
  ] as const) {
    const { paintNear, painted, uniforms } = paintedBlocks(chunkMs);
    paintNear(MIDDLE, zoom);
    // At 1 ms a chunk, the 3 ms spent after three chunks and another 1 would pass the frame's 3.
    // At 10 ms the first is painted all the same and nothing after it.
    expect(painted).toHaveLength(count);
    expect(uniforms.fineShown.value).toBe(count > 0 ? 1 : 0);
    if (count > 0) expect(painted[0]).toEqual([16, 16]);
    // What is painted stays, and the next frame goes on.
    paintNear(MIDDLE, zoom);
    expect(new Set(painted.map(String)).size).toBe(2 * count);
  }
});

test("far blocks make room for near ones, and no layer ever holds two", () => {
  // Time stands still, so one call goes on until everything in reach is painted or no layer is
  // left.
  const { paintNear, layerOf, painted } = paintedBlocks(0);
  const places = [
    [4, 4],
    [60, 4],
    [60, 60],
    [4, 60],
  ] as const;
  for (const [x, z] of places) {
    const before = painted.length;
    paintNear(new Vector3(FINE_GRID.x0 + x, 0, FINE_GRID.z0 + z), 2);
    expect(painted.length).toBeGreaterThan(before);
    expect(layerOf(x / 2, z / 2)).toBeGreaterThan(0);

    const holders = new Map<number, string>();
    for (let row = 0; row < FINE_GRID.down; row++) {
      for (let column = 0; column < FINE_GRID.across; column++) {
        const layer = layerOf(column, row) ?? 0;
        // Chunks 30 and 31 both halve to 15: a layer may be shared by the four chunks of a block
        // and no others.
        const block = `${column >> 1} ${row >> 1}`;
        if (layer > 0) expect(holders.get(layer) ?? block).toBe(block);
        if (layer > 0) holders.set(layer, block);
      }
    }
    expect(Math.max(...holders.keys())).toBeLessThanOrEqual(FINE_BLOCK_COUNT);
  }
  // The first place has lost its layer, and its chunk is back at 0.
  expect(layerOf(2, 2)).toBe(0);
});
