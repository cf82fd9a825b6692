/*
 * Checks how many chunks a frame paints, in what order and how far out, without a graphics card.
 * `paintedMap` pairs a renderer that does nothing with a clock that moves only when a chunk is
 * painted, so the counts follow from the given numbers alone. The `painted` list keeps the order
 * of painting.
 */
import { Vector3 } from "three";
import { expect, test } from "vitest";
import { createPixelCamera } from "@/renderer/rooms/city/view/pixel-camera";
import { FINE_GRID } from "./fine-grid";
import { createFineMap } from "./fine-map";

/** Fine ground everywhere, of which each chunk takes so long to paint, seen from above its middle. */
function paintedMap(chunkMs: number, { zoom = 4, width = 1280, height = 800 } = {}) {
  const painted: string[] = [];
  let time = 0;
  const { paintSeen, uniforms } = createFineMap({
    renderer: { copyTextureToTexture() {} },
    paintChunk(column, row) {
      painted.push(`${column} ${row}`);
      time += chunkMs;
    },
    hasFineGround: () => true,
    heightAt: () => 0,
    now: () => time,
  });
  const view = createPixelCamera();
  view.frame(width, height, { top: 0, bottom: 0 });
  // Chunk 16 has its middle (16 + 0.5) * 2 = 33 map units from the grid's edge, so "16 16" is the
  // nearest.
  view.look(new Vector3(FINE_GRID.x0 + 33, 0, FINE_GRID.z0 + 33), zoom);
  return { painted, uniforms, view, paint: () => paintSeen(view) };
}

test("a frame paints the nearest chunks for as long as it has time, from zoom 1.5 on", () => {
  // At 1 ms a chunk, time spent plus the average makes 2, 3, then 4 ms against a limit of 3: three
  // chunks. At 10 ms the first one overruns, but is painted regardless.
  for (const [chunkMs, zoom, count] of [
    [1, 1.49, 0],
    [1, 1.5, 3],
    [10, 4, 1],
  ] as const) {
    const { paint, painted, uniforms } = paintedMap(chunkMs, { zoom });
    paint();
    expect(painted).toHaveLength(count);
    expect(uniforms.fineShown.value).toBe(count > 0 ? 1 : 0);
    if (count > 0) expect(painted[0]).toBe("16 16");
    // What is painted stays, and the next frame goes on.
    paint();
    expect(new Set(painted).size).toBe(2 * count);
  }
});

test("a screen of any size is painted up to its corners, and little beyond", () => {
  for (const [width, height, most] of [
    [480, 800, 200],
    [2560, 1440, 600],
  ] as const) {
    // Chunks that take no time never reach the limit, so one call paints until none within reach
    // is left.
    const { paint, painted, view } = paintedMap(0, { width, height });
    paint();
    const corner = new Vector3();
    for (const [x, y] of [
      [0, 0],
      [width, 0],
      [0, height],
      [width, height],
    ] as const) {
      view.groundAt(x, y, 0, corner);
      const chunk = [corner.x - FINE_GRID.x0, corner.z - FINE_GRID.z0].map((way) => Math.floor(way / 2));
      expect(painted).toContain(chunk.join(" "));
    }
    expect(painted.length).toBeLessThan(most);
  }
});
