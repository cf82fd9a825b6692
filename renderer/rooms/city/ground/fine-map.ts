import {
  DataTexture,
  type IUniform,
  type OrthographicCamera,
  RedFormat,
  UnsignedByteType,
  Vector3,
  type WebGLRenderer,
} from "three";
import {
  type PixelCamera,
  SCREEN_RIGHT,
  SCREEN_UP,
  worldHeight,
} from "@/renderer/rooms/city/view/pixel-camera";
import { CHUNK_COUNT, CHUNK_TEXELS, CHUNK_UNITS, FINE_GRID } from "./fine-grid";
import type { ChunkPainter } from "./paint-chunk";

/** The ground from close by, which is painted where the camera looks and then stays on the graphics card. */
export type FineMap = Readonly<{
  uniforms: Readonly<{
    /** In colour numbers of the palette. */
    fineMap: IUniform<DataTexture>;
    /** A texel for each chunk: 0 until it's painted. */
    fineChunks: IUniform<DataTexture>;
    fineShown: IUniform<number>;
  }>;
  /** Goes on painting for a few milliseconds. */
  paintSeen(view: GroundView): void;
  dispose(): void;
}>;

export type GroundView = Pick<PixelCamera, "camera" | "zoom">;

type Needs = Readonly<{
  renderer: Pick<WebGLRenderer, "copyTextureToTexture">;
  paintChunk: ChunkPainter;
  hasFineGround(column: number, row: number): boolean;
  heightAt(x: number, z: number): number;
  /** In milliseconds. */
  now?(): number;
}>;

/** From there on, a texel of the whole city's map would show as a block of several pixels. */
const LEAST_ZOOM = 1.5;
const FRAME_MS = 3;

export function createFineMap({
  renderer,
  paintChunk,
  hasFineGround,
  heightAt,
  now = () => performance.now(),
}: Needs): FineMap {
  const fineMap = new DataTexture(null, FINE_GRID.columns, FINE_GRID.rows, RedFormat, UnsignedByteType);
  // Only the memory: what it holds comes chunk by chunk.
  fineMap.source.dataReady = false;
  fineMap.needsUpdate = true;
  const painted = new Uint8Array(CHUNK_COUNT);
  const fineChunks = new DataTexture(painted, FINE_GRID.across, FINE_GRID.down, RedFormat, UnsignedByteType);
  fineChunks.needsUpdate = true;
  const uniforms = {
    fineMap: { value: fineMap },
    fineChunks: { value: fineChunks },
    fineShown: { value: 0 },
  };

  const numbers = new Uint8Array(CHUNK_TEXELS * CHUNK_TEXELS);
  const staging = new DataTexture(numbers, CHUNK_TEXELS, CHUNK_TEXELS, RedFormat, UnsignedByteType);
  const place = new Vector3();
  const waiting = placeChunks(hasFineGround, heightAt);
  let averageMs = 0;

  const paint = ({ column, row }: PlacedChunk): void => {
    paintChunk(column, row, numbers);
    place.set(column * CHUNK_TEXELS, row * CHUNK_TEXELS, 0);
    renderer.copyTextureToTexture(staging, fineMap, null, place);
    painted[row * FINE_GRID.across + column] = 255;
    fineChunks.needsUpdate = true;
  };

  return {
    uniforms,
    paintSeen({ camera, zoom }) {
      uniforms.fineShown.value = zoom < LEAST_ZOOM ? 0 : 1;
      if (zoom < LEAST_ZOOM) return;
      const start = now();
      let before = start;
      // One a frame, however slow the computer is.
      do {
        const chunk = takeNearest(waiting, camera);
        if (!chunk) return;
        paint(chunk);
        const after = now();
        averageMs = averageMs === 0 ? after - before : averageMs * 0.75 + (after - before) * 0.25;
        before = after;
      } while (before - start + averageMs <= FRAME_MS);
    },
    dispose() {
      for (const texture of [fineMap, fineChunks, staging]) texture.dispose();
    },
  };
}

type PlacedChunk = Readonly<{ column: number; row: number; across: number; above: number }>;

/** The chunks that get fine ground, with the places of their middles on the screen's plane. */
function placeChunks(hasFineGround: Needs["hasFineGround"], heightAt: Needs["heightAt"]): PlacedChunk[] {
  const middle = new Vector3();
  return Array.from({ length: CHUNK_COUNT }, (_, chunk) => chunk).flatMap((chunk) => {
    const [column, row] = [chunk % FINE_GRID.across, Math.floor(chunk / FINE_GRID.across)];
    if (!hasFineGround(column, row)) return [];
    const x = FINE_GRID.x0 + (column + 0.5) * CHUNK_UNITS;
    const z = FINE_GRID.z0 + (row + 0.5) * CHUNK_UNITS;
    middle.set(x, worldHeight(heightAt(x, z)), z);
    return [{ column, row, across: middle.dot(SCREEN_RIGHT), above: middle.dot(SCREEN_UP) }];
  });
}

/** How far beyond the picture's edges chunks are wanted, so that a moving camera meets them painted. */
const MARGIN = 2 * CHUNK_UNITS;

/** Takes the chunk nearest to the middle of the picture out of those that the camera sees. */
function takeNearest(
  chunks: PlacedChunk[],
  { left, right, top, bottom }: OrthographicCamera,
): PlacedChunk | undefined {
  const [x, y] = [(left + right) / 2, (bottom + top) / 2];
  const [reachX, reachY] = [(right - left) / 2 + MARGIN, (top - bottom) / 2 + MARGIN];
  let found = -1;
  let least = Number.POSITIVE_INFINITY;
  // Hundreds in each frame, for which an iterator would leave much to collect.
  for (let index = 0; index < chunks.length; index++) {
    const { across, above } = chunks[index] as PlacedChunk;
    const dx = Math.abs(across - x);
    const dy = Math.abs(above - y);
    const distance = dx * dx + dy * dy;
    if (dx > reachX || dy > reachY || distance >= least) continue;
    found = index;
    least = distance;
  }
  return found < 0 ? undefined : chunks.splice(found, 1)[0];
}
