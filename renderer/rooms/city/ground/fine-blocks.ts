import {
  DataArrayTexture,
  DataTexture,
  type IUniform,
  RedFormat,
  UnsignedByteType,
  Vector3,
  type WebGLRenderer,
} from "three";
import {
  PIXELS_PER_UNIT,
  SCREEN_RIGHT,
  SCREEN_UP,
  worldHeight,
} from "@/renderer/rooms/city/view/pixel-camera";
import { CHUNK_COUNT, CHUNK_TEXELS, CHUNK_UNITS, FINE_GRID } from "./fine-grid";
import type { ChunkPainter } from "./paint-chunk";

/** The ground near by, painted where the camera looks and kept on the graphics card for as long as there is room. */
export type FineBlocks = Readonly<{
  uniforms: Readonly<{
    /** A layer for each block of two by two chunks, in colour numbers of the palette. */
    fineMap: IUniform<DataArrayTexture>;
    /** A texel for each chunk: 0 until it's painted, then its layer + 1. */
    fineChunks: IUniform<DataTexture>;
    fineShown: IUniform<number>;
  }>;
  /** Goes on painting for a few milliseconds. */
  paintNear(focus: Readonly<Vector3>, zoom: number): void;
  dispose(): void;
}>;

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
export const BLOCK_TEXELS = 2 * CHUNK_TEXELS;
const BLOCKS_ACROSS = Math.ceil(FINE_GRID.across / 2);
/** How many blocks the widest view needs at once, and a tenth more, so that panning back paints less. */
export const FINE_BLOCK_COUNT = countBlocks();

export function createFineBlocks({
  renderer,
  paintChunk,
  hasFineGround,
  heightAt,
  now = () => performance.now(),
}: Needs): FineBlocks {
  const fineMap = new DataArrayTexture(null, BLOCK_TEXELS, BLOCK_TEXELS, FINE_BLOCK_COUNT);
  fineMap.format = RedFormat;
  // Only the memory: what a layer holds comes chunk by chunk.
  fineMap.source.dataReady = false;
  fineMap.needsUpdate = true;
  const layerOfChunk = new Uint8Array(CHUNK_COUNT);
  const fineChunks = new DataTexture(
    layerOfChunk,
    FINE_GRID.across,
    FINE_GRID.down,
    RedFormat,
    UnsignedByteType,
  );
  fineChunks.needsUpdate = true;
  const uniforms = {
    fineMap: { value: fineMap },
    fineChunks: { value: fineChunks },
    fineShown: { value: 0 },
  };

  const numbers = new Uint8Array(CHUNK_TEXELS * CHUNK_TEXELS);
  const staging = new DataTexture(numbers, CHUNK_TEXELS, CHUNK_TEXELS, RedFormat, UnsignedByteType);
  const place = new Vector3();

  const chunks = placeChunks(hasFineGround, heightAt);
  /** How far off a chunk is that still has to be painted in this frame. */
  const waiting = new Float32Array(CHUNK_COUNT);
  const blocks = createBlockStore(layerOfChunk);
  let averageMs = 0;

  const paint = (chunk: number, layer: number): void => {
    const [column, row] = [chunk % FINE_GRID.across, Math.floor(chunk / FINE_GRID.across)];
    paintChunk(column, row, numbers);
    place.set((column % 2) * CHUNK_TEXELS, (row % 2) * CHUNK_TEXELS, layer);
    renderer.copyTextureToTexture(staging, fineMap, null, place);
    layerOfChunk[chunk] = layer + 1;
    fineChunks.needsUpdate = true;
  };

  return {
    uniforms,
    paintNear(focus, zoom) {
      uniforms.fineShown.value = zoom < LEAST_ZOOM ? 0 : 1;
      if (zoom < LEAST_ZOOM) return;
      blocks.nextFrame();
      waiting.fill(Number.POSITIVE_INFINITY);
      const [right, up] = [focus.dot(SCREEN_RIGHT), focus.dot(SCREEN_UP)];
      for (const { chunk, across, above } of chunks) {
        const distance = reachDistance(across - right, above - up, zoom);
        if (distance > 1) continue;
        blocks.want(chunk);
        if (layerOfChunk[chunk] === 0) waiting[chunk] = distance;
      }

      const start = now();
      let before = start;
      let painted = 0;
      for (let chunk = nearest(waiting); chunk >= 0; chunk = nearest(waiting)) {
        // One a frame, however slow the computer is.
        if (painted > 0 && before - start + averageMs > FRAME_MS) return;
        const layer = blocks.layerFor(chunk);
        if (layer < 0) return;
        paint(chunk, layer);
        waiting[chunk] = Number.POSITIVE_INFINITY;
        const after = now();
        averageMs = averageMs === 0 ? after - before : averageMs * 0.75 + (after - before) * 0.25;
        before = after;
        painted++;
      }
    },
    dispose() {
      for (const texture of [fineMap, fineChunks, staging]) texture.dispose();
    },
  };
}

type PlacedChunk = Readonly<{ chunk: number; across: number; above: number }>;

/** The chunks that get fine ground, with the places of their middles on the screen's plane. */
function placeChunks(hasFineGround: Needs["hasFineGround"], heightAt: Needs["heightAt"]): PlacedChunk[] {
  const middle = new Vector3();
  return Array.from({ length: CHUNK_COUNT }, (_, chunk) => chunk).flatMap((chunk) => {
    const [column, row] = [chunk % FINE_GRID.across, Math.floor(chunk / FINE_GRID.across)];
    if (!hasFineGround(column, row)) return [];
    const x = FINE_GRID.x0 + (column + 0.5) * CHUNK_UNITS;
    const z = FINE_GRID.z0 + (row + 0.5) * CHUNK_UNITS;
    middle.set(x, worldHeight(heightAt(x, z)), z);
    return [{ chunk, across: middle.dot(SCREEN_RIGHT), above: middle.dot(SCREEN_UP) }];
  });
}

/** Which block lies in which layer. The block that was last needed longest ago makes room for a new one. */
function createBlockStore(layerOfChunk: Uint8Array) {
  const blockIn = new Int16Array(FINE_BLOCK_COUNT).fill(-1);
  const layerOf = new Int16Array(BLOCKS_ACROSS * Math.ceil(FINE_GRID.down / 2)).fill(-1);
  const wantedIn = new Float64Array(layerOf.length).fill(-1);
  let frame = 0;

  const blockOf = (chunk: number): number =>
    Math.floor(chunk / FINE_GRID.across / 2) * BLOCKS_ACROSS + ((chunk % FINE_GRID.across) >> 1);
  const findLayer = (): number => {
    let [oldest, least] = [-1, frame];
    for (let layer = 0; layer < FINE_BLOCK_COUNT; layer++) {
      const block = blockIn[layer] ?? -1;
      if (block < 0) return layer;
      const wanted = wantedIn[block] ?? -1;
      if (wanted < least) [oldest, least] = [layer, wanted];
    }
    return oldest;
  };

  return {
    nextFrame() {
      frame++;
    },
    want(chunk: number): void {
      wantedIn[blockOf(chunk)] = frame;
    },
    /** -1 while this frame needs every block that has one. */
    layerFor(chunk: number): number {
      const block = blockOf(chunk);
      const known = layerOf[block] ?? -1;
      if (known >= 0) return known;
      const layer = findLayer();
      if (layer < 0) return -1;
      const evicted = blockIn[layer] ?? -1;
      if (evicted >= 0) {
        layerOf[evicted] = -1;
        for (const [index, holder] of layerOfChunk.entries()) {
          if (holder === layer + 1) layerOfChunk[index] = 0;
        }
      }
      blockIn[layer] = block;
      layerOf[block] = layer;
      return layer;
    },
  };
}

function nearest(distances: Float32Array): number {
  let [found, least] = [-1, Number.POSITIVE_INFINITY];
  for (let index = 0; index < distances.length; index++) {
    const distance = distances[index] ?? least;
    if (distance < least) [found, least] = [index, distance];
  }
  return found;
}

/** 1 where a chunk would just touch the edge of a large display, for its middle's way from the focus on the screen's plane. */
function reachDistance(across: number, up: number, zoom: number): number {
  const scale = 2 * PIXELS_PER_UNIT * Math.max(2, zoom);
  return Math.max(
    Math.abs(across) / (1728 / 2 / scale + CHUNK_UNITS * Math.SQRT1_2),
    Math.abs(up) / (1117 / 2 / scale + CHUNK_UNITS * Math.SQRT1_2 * 0.5),
  );
}

function countBlocks(): number {
  const positions = Array.from({ length: 16 }, (_, index) => [index % 4, Math.floor(index / 4)] as const);
  const counts = positions.map(([offsetX, offsetZ]) => {
    const blocks = new Uint8Array(32 * 32);
    for (let row = -32; row < 32; row++) {
      for (let column = -32; column < 32; column++) {
        const x = (column + 0.5) * CHUNK_UNITS - offsetX;
        const z = (row + 0.5) * CHUNK_UNITS - offsetZ;
        const across = x * SCREEN_RIGHT.x + z * SCREEN_RIGHT.z;
        const up = x * SCREEN_UP.x + z * SCREEN_UP.z;
        if (reachDistance(across, up, 2) <= 1) blocks[((row + 32) >> 1) * 32 + ((column + 32) >> 1)] = 1;
      }
    }
    return blocks.reduce((sum, isWanted) => sum + isWanted, 0);
  });
  const count = Math.ceil(Math.max(...counts) * 1.1);
  if (count > 255) throw new Error(`The ground keeps ${count} blocks; its index holds 255`);
  return count;
}
