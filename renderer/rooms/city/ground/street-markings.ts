/*
 * Works out, for one chunk at a time, which part of a street each fine texel shows. The stages cut
 * the streets into straight stretches and list these and the zebra crossings by chunk. `draw` then
 * spreads the chunk's stretches over buffers that reach one texel beyond it, turns these into
 * markings, and lays the crossings on top. Each step reads what the one before it wrote, so their
 * order is fixed. The two result arrays are overwritten by the next `draw`.
 */
import type { StagedWork } from "@/renderer/rooms/city/build-stages";
import type { CityData } from "@/renderer/rooms/city/city-data";
import { readStreets } from "@/renderer/rooms/city/city-data";
import { StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import { CHUNK_TEXELS, type ChunkLists, FINE_GRID, FINE_TEXELS, listByChunk } from "./fine-grid";
import { metresToTexels, STREET_PROFILES, type StreetProfile } from "./street-profiles";
import { hasZebras, placeZebras, ZEBRA_DEPTH, type Zebra, zebraBox } from "./zebra-crossings";

/** What a fine texel is of a street. */
export const RoadMarking = {
  None: 0,
  Road: 1,
  Sidewalk: 2,
  Kerb: 3,
  Path: 4,
  Centre: 5,
  Median: 6,
  Lane: 7,
  Crossing: 8,
} as const;
export type RoadMarking = (typeof RoadMarking)[keyof typeof RoadMarking];

/** The streets of one chunk at a time, row by row. */
export type StreetMarkings = Readonly<{
  markings: Uint8Array;
  /** The `StreetKind` of each texel with a marking. */
  kinds: Uint8Array;
  draw(column: number, row: number): void;
}>;

/** A straight stretch of a street, in fine texels from the corner of the fine ground. */
type Stretch = Readonly<{
  x: number;
  z: number;
  /**
   * With `dz` a vector of length 1 that points along the stretch, so products with it give
   * distances in texels.
   */
  dx: number;
  dz: number;
  length: number;
  /** How far along its street it begins. */
  start: number;
  kind: StreetKind;
  name: string;
  profile: StreetProfile;
  /**
   * First and last row that the stretch can touch, its sidewalks included; they may lie outside
   * the fine ground.
   */
  top: number;
  bottom: number;
}>;

/** Texels are also looked at one beyond the chunk, since a kerb depends on its neighbours. */
const SIDE = CHUNK_TEXELS + 2;
/**
 * Both are negative so that they can't be the index of a stretch. Looking either up in `stretches`
 * gives undefined, and `mark` then paints plain road.
 */
const NOBODY = -1;
const JUNCTION = -2;

export function* createStreetMarkings(data: CityData, graph: StreetGraph): StagedWork<StreetMarkings> {
  const stretches = layStretches(data);
  yield;
  const stretchesIn = listStretches(stretches);
  yield;
  const zebras = placeZebras(graph);
  yield;
  const zebrasIn = listByChunk(zebras.length, (index) => {
    const zebra = zebras[index];
    return zebra && inMapUnits(zebraBox(zebra));
  });
  yield;

  const markings = new Uint8Array(CHUNK_TEXELS * CHUNK_TEXELS);
  const kinds = new Uint8Array(CHUNK_TEXELS * CHUNK_TEXELS);
  /** Of each texel: the road's kind + 1, the sidewalk's kind + 1, the stretch whose road it is, and its squared distance. */
  const roads = new Uint8Array(SIDE * SIDE);
  const walks = new Uint8Array(SIDE * SIDE);
  const owners = new Int32Array(SIDE * SIDE);
  const distances = new Float64Array(SIDE * SIDE);

  // `left` and `top` are the corner of the bordered buffers, one texel up and to the left of the
  // chunk.
  const spread = (id: number, stretch: Stretch, left: number, top: number): void => {
    const { x, z, dx, dz, length, kind, name, profile } = stretch;
    const { half, outer } = profile;
    const lastRow = Math.min(FINE_GRID.rows, top + SIDE, stretch.bottom + 1);
    for (let row = Math.max(0, top, stretch.top); row < lastRow; row++) {
      const down = row + 0.5 - z;
      // Where the row runs through the stretch's surroundings, along it and across it.
      const [alongFrom, alongTo] = slab(dx, down * dz, -outer, length + outer);
      const [acrossFrom, acrossTo] = slab(-dz, down * dx, -outer, outer);
      // Only columns whose middle lies within both spans are visited. For a row that misses the
      // stretch `from` is infinite, and the loop doesn't start.
      const from = Math.max(0, left, Math.ceil(x + Math.max(alongFrom, acrossFrom) - 0.5));
      const to = Math.min(
        FINE_GRID.columns - 1,
        left + SIDE - 1,
        Math.floor(x + Math.min(alongTo, acrossTo) - 0.5),
      );
      for (let column = from; column <= to; column++) {
        const right = column + 0.5 - x;
        const along = right * dx + down * dz;
        // Zero beside the stretch, and past an end the distance to that end. With a length of 10,
        // `along` 12 and 1 across, the squared distance is 4 + 1 = 5. This rounds the ends, which
        // closes the gap where two stretches meet at a bend.
        const beyond = along - Math.min(length, Math.max(0, along));
        const distance = beyond ** 2 + (down * dx - right * dz) ** 2;
        if (distance >= outer * outer) continue;
        const texel = (row - top) * SIDE + column - left;
        // A street without a road has a `half` of 0, so all of its texels land in `walks`.
        if (distance >= half * half) {
          walks[texel] = biggest(walks[texel], kind);
          continue;
        }
        roads[texel] = biggest(roads[texel], kind);
        const owner = owners[texel] ?? NOBODY;
        if (owner === JUNCTION) continue;
        // Roads of different names meet here, and the texel stays a junction whatever comes later,
        // so no lines run across it. Stretches of one name leave it to the nearest.
        if (owner !== NOBODY && stretches[owner]?.name !== name) owners[texel] = JUNCTION;
        else if (owner === NOBODY || distance < (distances[texel] ?? 0)) {
          owners[texel] = id;
          distances[texel] = distance;
        }
      }
    }
  };

  const mark = (column: number, row: number, left: number, top: number): void => {
    const around = (row + 1) * SIDE + column + 1;
    const texel = row * CHUNK_TEXELS + column;
    const road = roads[around] ?? 0;
    const walk = walks[around] ?? 0;
    // Road goes before sidewalk, so a sidewalk breaks off where another street's road crosses it.
    if (road > 0) {
      const owner = stretches[owners[around] ?? NOBODY];
      kinds[texel] = road - 1;
      // Here 1 makes up for the border and 0.5 leads to the texel's middle.
      markings[texel] = owner ? roadMarking(owner, left + column + 1.5, top + row + 1.5) : RoadMarking.Road;
    } else if (walk > 0) {
      kinds[texel] = walk - 1;
      const isKerb = roads[around - 1] || roads[around + 1] || roads[around - SIDE] || roads[around + SIDE];
      if (walk - 1 === StreetKind.Footpath) markings[texel] = RoadMarking.Path;
      else markings[texel] = isKerb ? RoadMarking.Kerb : RoadMarking.Sidewalk;
    } else markings[texel] = RoadMarking.None;
  };

  const stripe = (zebra: Zebra, left: number, top: number): void => {
    const { x, z, dx, dz, setback, half } = zebra;
    const { x0, z0, x1, z1 } = zebraBox(zebra);
    const [lastColumn, lastRow] = [
      Math.min(left + CHUNK_TEXELS - 1, x1),
      Math.min(top + CHUNK_TEXELS - 1, z1),
    ];
    for (let row = Math.max(top, Math.floor(z0)); row <= lastRow; row++) {
      for (let column = Math.max(left, Math.floor(x0)); column <= lastColumn; column++) {
        const [right, down] = [column + 0.5 - x, row + 0.5 - z];
        const along = right * dx + down * dz;
        const across = down * dx - right * dz;
        // A crossing begins `setback` away from the zebra's point and is `ZEBRA_DEPTH` deep,
        // reaching `half` to either side.
        if (along < setback || along >= setback + ZEBRA_DEPTH || Math.abs(across) >= half) continue;
        const texel = (row - top) * CHUNK_TEXELS + column - left;
        // `left` and `top` are the chunk's own corner here, so the bordered buffer needs 1 added
        // to both row and column.
        const isRoad = (roads[(row - top + 1) * SIDE + column - left + 1] ?? 0) > 0;
        if (!isRoad || !hasZebras(kinds[texel] as StreetKind)) continue;
        // Bands are counted from one side. With `half` 4 and `stripe` 1, -3.5 across falls in band
        // 0 and is light, -2.5 in band 1 and is not. The bands between are set to plain road,
        // which removes any lane or middle line under the crossing.
        const isLight = Math.floor((across + half) / zebra.stripe) % 2 === 0;
        markings[texel] = isLight ? RoadMarking.Crossing : RoadMarking.Road;
      }
    }
  };

  return {
    markings,
    kinds,
    draw(column, row) {
      const chunk = row * FINE_GRID.across + column;
      const [left, top] = [column * CHUNK_TEXELS, row * CHUNK_TEXELS];
      roads.fill(0);
      walks.fill(0);
      // `distances` needs no clearing, since it is read only where an owner was set during this
      // same `draw`.
      owners.fill(NOBODY);
      for (const id of stretchesIn(chunk)) {
        const stretch = stretches[id];
        if (stretch) spread(id, stretch, left - 1, top - 1);
      }
      for (let y = 0; y < CHUNK_TEXELS; y++) {
        for (let x = 0; x < CHUNK_TEXELS; x++) mark(x, y, left - 1, top - 1);
      }
      for (const id of zebrasIn(chunk)) {
        const zebra = zebras[id];
        if (zebra) stripe(zebra, left, top);
      }
    },
  };
}

/** The stretches that come near the fine ground. */
function layStretches(data: CityData): Stretch[] {
  const stretches: Stretch[] = [];
  const scale = FINE_TEXELS / data.unit;
  for (const { first, count, kind: number, name } of readStreets(data)) {
    const kind = number as StreetKind;
    const profile = STREET_PROFILES[kind];
    if (!profile) continue;
    const { outer } = profile;
    // Grows with every stretch, also those left out as too far away, so the dashes keep their
    // rhythm along the whole street.
    let start = 0;
    for (let point = first; point < first + count - 1; point++) {
      const at = (place: number, axis: 0 | 1): number =>
        (data.streetPoints[2 * place + axis] ?? 0) * scale -
        (axis === 0 ? FINE_GRID.x0 : FINE_GRID.z0) * FINE_TEXELS;
      const [x, z, endX, endZ] = [at(point, 0), at(point, 1), at(point + 1, 0), at(point + 1, 1)];
      const length = Math.hypot(endX - x, endZ - z);
      const top = Math.floor(Math.min(z, endZ) - outer);
      const bottom = Math.floor(Math.max(z, endZ) + outer);
      const isNear =
        bottom >= 0 &&
        top < FINE_GRID.rows &&
        Math.max(x, endX) + outer >= 0 &&
        Math.min(x, endX) - outer <= FINE_GRID.columns;
      if (isNear) {
        // Two equal points would mean dividing by zero. Any direction will do for them, as the
        // stretch is then just a round spot.
        const [dx, dz] = length > 0 ? [(endX - x) / length, (endZ - z) / length] : [1, 0];
        stretches.push({ x, z, dx, dz, length, start, kind, name, profile, top, bottom });
      }
      start += length;
    }
  }
  return stretches;
}

function listStretches(stretches: readonly Stretch[]): ChunkLists {
  return listByChunk(stretches.length, (index) => {
    const stretch = stretches[index];
    if (!stretch) return undefined;
    const { x, dx, length, profile, top, bottom } = stretch;
    // Wider than the street itself, because a chunk also needs the stretches that reach only into
    // its border of one texel.
    const margin = profile.outer + 2;
    return inMapUnits({
      x0: Math.min(x, x + dx * length) - margin,
      z0: top - 1,
      x1: Math.max(x, x + dx * length) + margin,
      z1: bottom + 2,
    });
  });
}

const inMapUnits = ({ x0, z0, x1, z1 }: { x0: number; z0: number; x1: number; z1: number }) => ({
  x0: FINE_GRID.x0 + x0 / FINE_TEXELS,
  z0: FINE_GRID.z0 + z0 / FINE_TEXELS,
  x1: FINE_GRID.x0 + x1 / FINE_TEXELS,
  z1: FINE_GRID.z0 + z1 / FINE_TEXELS,
});

/** The stretch of t where `slope * t + offset` lies between two values. */
function slab(slope: number, offset: number, from: number, to: number): readonly [number, number] {
  // A slope near zero leaves the value almost the same for every t, so either all of them fit or
  // none. Otherwise, slope 0.5 and offset 1 between 0 and 3 give t from -2 to 4.
  if (Math.abs(slope) < 1e-9) return offset >= from && offset <= to ? EVERYWHERE : NOWHERE;
  const [start, end] = [(from - offset) / slope, (to - offset) / slope];
  return start < end ? [start, end] : [end, start];
}

const EVERYWHERE = [Number.NEGATIVE_INFINITY, Number.POSITIVE_INFINITY] as const;
/**
 * Runs backwards, so that overlapping it with any other span stays empty.
 */
const NOWHERE = [Number.POSITIVE_INFINITY, Number.NEGATIVE_INFINITY] as const;

/** Kinds are listed from the biggest, and a texel holds one more than its kind. */
const biggest = (now: number | undefined, kind: StreetKind): number =>
  now && now <= kind + 1 ? now : kind + 1;

/** What is painted on a street's road at a texel's middle. */
function roadMarking(stretch: Stretch, x: number, z: number): RoadMarking {
  const { middle, lanes } = stretch.profile;
  if (middle === 0 && lanes.length === 0) return RoadMarking.Road;
  const [right, down] = [x - stretch.x, z - stretch.z];
  const away = Math.abs(down * stretch.dx - right * stretch.dz);
  // With a `middle` of 0 this never holds; at 0.5 the line is one texel wide.
  if (away < middle) return stretch.kind === StreetKind.Major ? RoadMarking.Centre : RoadMarking.Median;
  const along = stretch.start + right * stretch.dx + down * stretch.dz;
  const isDash = along % DASH_STEP < DASH;
  return isDash && lanes.some((lane) => Math.abs(away - lane) <= 0.5) ? RoadMarking.Lane : RoadMarking.Road;
}

/** In metres. */
const DASH_STEP = metresToTexels(12);
/**
 * At least one texel long, or a dash could fall between the middles of two texels and vanish.
 */
const DASH = Math.max(1, metresToTexels(3));
