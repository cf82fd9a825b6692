/*
 * Paints one chunk of the close-up ground in layers. `createChunkPainter` first runs through its
 * stages, laying out streets and listing houses, and then returns the function that paints a
 * chunk. That function refills shared buffers with the chunk's street markings, gardens and sites,
 * then goes through it patch by patch, a patch being one texel of the whole city's map. On land a
 * texel takes the first that applies of street, shore and open ground. Hooks of other features
 * paint last, over the finished ground. Since the buffers are reused, one chunk must be finished
 * before the next begins.
 */
import type { StagedWork } from "@/renderer/rooms/city/build-stages";
import type { CitySite } from "@/renderer/rooms/city/city-feature";
import type { CityBox } from "@/renderer/rooms/city/city-places";
import { metresToUnits } from "@/renderer/rooms/city/city-places";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { District, GroundKind, STREET_STROKE, StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { StreetGraph } from "@/renderer/rooms/city/street-graph";
import { CHUNK_TEXELS, CHUNK_UNITS, type ChunkLists, FINE_GRID, FINE_TEXELS, listByChunk } from "./fine-grid";
import {
  baseColour,
  GROUND_COLOURS,
  isPaved,
  packColour,
  pick,
  STREET_ALPHA,
  shoreColour,
  texelShare,
} from "./ground-colours";
import { createGroundPainter, type GroundPainter } from "./ground-painter";
import type { GroundPalette } from "./ground-palette";
import { districtBeside, type LandMask, MAP_TEXELS, WAYS } from "./land-mask";
import { createStreetMarkings, RoadMarking } from "./street-markings";

/** What a feature paints, and which chunks it reaches: 1 for each of them. */
export type PaintHook = Readonly<{ paint(painter: GroundPainter): void; reach: Uint8Array }>;

/** Paints a chunk of the fine ground into `numbers`, row by row in colour numbers. */
export type ChunkPainter = (column: number, row: number, numbers: Uint8Array) => void;

type Needs = Readonly<{
  plan: CityPlan;
  isLand: LandMask;
  palette: GroundPalette;
  streets: StreetGraph;
  sites: readonly CitySite[];
  hooks: readonly PaintHook[];
}>;

/** Fine texels per texel of the whole city's map, which decides what kind of ground lies where. */
const PATCH = FINE_TEXELS / MAP_TEXELS;
/** The chunk's side in texels of that map. */
const PATCHES = CHUNK_TEXELS / PATCH;
/** How far the shore's edge reaches inland, in fine texels. */
const SHORE = 2;

/**
 * Streets and houses are sorted by chunk once, here, while `sites` is gone through again for every
 * chunk. The only pauses are those of `createStreetMarkings`.
 */
export function* createChunkPainter({
  plan,
  isLand,
  palette,
  streets,
  sites,
  hooks,
}: Needs): StagedWork<ChunkPainter> {
  // `markings` and `kinds` stay the same two arrays for every chunk, and they describe the current
  // one only after `draw` has run.
  const { markings, kinds, draw } = yield* createStreetMarkings(plan.data, streets);
  const yards = createYards(plan);
  /** Of each texel, the kind of its site's ground + 1. */
  const siteGround = new Uint8Array(CHUNK_TEXELS * CHUNK_TEXELS);

  /** Fills the inner corners of a slanted coast, which from close by would show its steps. */
  const paintSlant = (
    column: number,
    row: number,
    mapColumn: number,
    mapRow: number,
    numbers: Uint8Array,
  ): void => {
    const isWest = isLand(mapColumn - 1, mapRow);
    const isNorth = isLand(mapColumn, mapRow - 1);
    // A corner needs land on exactly one side of each axis. Land on both sides or on neither, as
    // in a channel or open water, leaves the patch empty.
    if (isWest === isLand(mapColumn + 1, mapRow) || isNorth === isLand(mapColumn, mapRow + 1)) return;
    const [x, z] = [(mapColumn + 0.5) / MAP_TEXELS, (mapRow + 0.5) / MAP_TEXELS];
    const colour = packColour(shoreColour(districtBeside(plan, x, z), x, texelShare(mapColumn, mapRow, 2)));
    for (let step = 0; step < PATCH; step++) {
      // Step 0 is the row that touches the land, and it is filled whole. Each further step loses
      // one texel on the side away from the land, so with a `PATCH` of 4 the rows are 4, 3, 2 and
      // 1 texels long.
      const texelRow = row * PATCH + (isNorth ? step : PATCH - 1 - step);
      const start = texelRow * CHUNK_TEXELS + column * PATCH;
      numbers.fill(palette.index(colour), start + (isWest ? 0 : step), start + PATCH - (isWest ? step : 0));
    }
  };

  const paintPatch = (column: number, row: number, left: number, top: number, numbers: Uint8Array): void => {
    // `left` and `top` count fine texels over the whole city, so dividing by `PATCH` gives the map
    // texel of the chunk's corner.
    const [mapColumn, mapRow] = [left / PATCH + column, top / PATCH + row];
    if (!isLand(mapColumn, mapRow)) {
      // Leaving early also skips the street markings: over water nothing but a slanted corner is
      // painted here.
      paintSlant(column, row, mapColumn, mapRow, numbers);
      return;
    }
    const [x, z] = [(mapColumn + 0.5) / MAP_TEXELS, (mapRow + 0.5) / MAP_TEXELS];
    const ground = groundBeside(plan, x, z);
    const district = districtBeside(plan, x, z);
    const height = plan.heightAt(x, z);
    const yard = yards.has(column, row) ? texelShare(mapColumn, mapRow, 1) : 0;
    // Taken once from the map texel, so that the whole patch can share one colour; `share` below
    // differs from texel to texel.
    const patchShare = texelShare(mapColumn, mapRow, 2);
    // A side facing water gives up `SHORE` texels. With water only to the east, `lastColumn` is
    // `PATCH - 2` and the last two columns become shore. Water that touches only at a corner
    // leaves no edge.
    const firstColumn = isLand(mapColumn - 1, mapRow) ? 0 : SHORE;
    const lastColumn = isLand(mapColumn + 1, mapRow) ? PATCH : PATCH - SHORE;
    const firstRow = isLand(mapColumn, mapRow - 1) ? 0 : SHORE;
    const lastRow = isLand(mapColumn, mapRow + 1) ? PATCH : PATCH - SHORE;

    for (let down = 0; down < PATCH; down++) {
      for (let right = 0; right < PATCH; right++) {
        const [texelColumn, texelRow] = [column * PATCH + right, row * PATCH + down];
        const texel = texelRow * CHUNK_TEXELS + texelColumn;
        const share = texelShare(left + texelColumn, top + texelRow, 0);
        const site = siteGround[texel] ?? 0;
        // A site's own ground goes before the plan's. The 1 added in `markSites` comes off again
        // here, which keeps 0 free to mean that no site covers the texel.
        const kind = site > 0 ? ((site - 1) as GroundKind) : ground;
        const marking = markings[texel] as RoadMarking;
        if (marking !== RoadMarking.None) {
          const street = kinds[texel] as StreetKind;
          numbers[texel] = palette.index(
            packColour(streetColour(marking, street, kind, share), STREET_ALPHA[street]),
          );
        } else if (right < firstColumn || right >= lastColumn || down < firstRow || down >= lastRow) {
          numbers[texel] = palette.index(packColour(shoreColour(district, x, share)));
        } else if (kind === GroundKind.Plaza) {
          // Counted over the whole city, not from the chunk's corner, so the slabs continue across
          // the border between two chunks.
          numbers[texel] = palette.index(packColour(flagstone(left + texelColumn, top + texelRow)));
        } else if (
          kind !== GroundKind.Lot ||
          district === District.EastBay ||
          district === District.Industrial
        ) {
          numbers[texel] = palette.index(packColour(baseColour(kind, district, height, share)));
        } else {
          numbers[texel] = palette.index(packColour(lotColour(district, yard, patchShare, share)));
        }
      }
    }
  };

  return (column, row, numbers) => {
    // The same numbering is used by `reach` and by the lists from `listByChunk`, so all of them
    // have to change together.
    const chunk = row * FINE_GRID.across + column;
    const area = chunkArea(column, row);
    const [left, top] = [area.x0 * FINE_TEXELS, area.z0 * FINE_TEXELS];
    draw(column, row);
    yards.mark(chunk, left / PATCH, top / PATCH);
    markSites(sites, left, top, siteGround);
    // Patches of water write little or nothing, so without this the previous contents of `numbers`
    // would show there.
    numbers.fill(0);
    for (let patchRow = 0; patchRow < PATCHES; patchRow++) {
      for (let patch = 0; patch < PATCHES; patch++) paintPatch(patch, patchRow, left, top, numbers);
    }
    const painter = createGroundPainter(numbers, palette, area, FINE_TEXELS);
    // Hooks run in the order of their list, and only those that reach this chunk.
    for (const { paint, reach } of hooks) if (reach[chunk]) paint(painter);
  };
}

function chunkArea(column: number, row: number): CityBox {
  const [x0, z0] = [FINE_GRID.x0 + column * CHUNK_UNITS, FINE_GRID.z0 + row * CHUNK_UNITS];
  return { x0, z0, x1: x0 + CHUNK_UNITS, z1: z0 + CHUNK_UNITS };
}

/** Where people have gardens: around houses. Places are in texels of the whole city's map, from the chunk's corner. */
function createYards({ data }: CityPlan) {
  const { buildings, unit } = data;
  // Each building takes six numbers in a row, of which the first four are read: its middle in x
  // and z, and its half extents.
  const houseIn: ChunkLists = listByChunk(buildings.length / 6, (house) => {
    const [x, z, reach] = measure(house);
    // Rounding in `mark` can push a garden's edge outwards by up to half a map texel. The extra
    // texel makes sure that a chunk touched only that way still lists the house.
    const margin = reach + 1 / MAP_TEXELS;
    return { x0: x - margin, z0: z - margin, x1: x + margin, z1: z + margin };
  });
  const marks = new Uint8Array(PATCHES * PATCHES);

  function measure(house: number): readonly [x: number, z: number, reach: number] {
    const at = house * 6;
    // The larger half extent serves in both directions, so a garden is always a square, whichever
    // way the house is turned.
    const half = Math.max(buildings[at + 2] ?? 0, buildings[at + 3] ?? 0);
    return [(buildings[at] ?? 0) / unit, (buildings[at + 1] ?? 0) / unit, half / unit + GARDEN];
  }
  const clip = (texel: number): number => Math.min(PATCHES, Math.max(0, Math.round(texel)));

  return {
    has: (column: number, row: number): boolean => marks[row * PATCHES + column] === 1,
    mark(chunk: number, left: number, top: number): void {
      marks.fill(0);
      for (const house of houseIn(chunk)) {
        const [x, z, reach] = measure(house);
        // Clipping keeps a garden that crosses the chunk's border inside `marks`. If it lies
        // wholly outside, both ends clip to the same value and the fill does nothing.
        const from = clip((x - reach) * MAP_TEXELS - left);
        const to = clip((x + reach) * MAP_TEXELS - left);
        const last = clip((z + reach) * MAP_TEXELS - top);
        for (let row = clip((z - reach) * MAP_TEXELS - top); row < last; row++) {
          marks.fill(1, row * PATCHES + from, row * PATCHES + to);
        }
      }
    },
  };
}

/** How far a house's garden reaches. */
const GARDEN = metresToUnits(30);

function markSites(sites: readonly CitySite[], left: number, top: number, out: Uint8Array): void {
  const clip = (texel: number): number => Math.min(CHUNK_TEXELS, Math.max(0, texel));
  out.fill(0);
  // Where sites overlap, the later one in the list wins.
  for (const { x0, z0, x1, z1, ground } of sites) {
    const [from, to] = [clip(Math.round(x0 * FINE_TEXELS) - left), clip(Math.round(x1 * FINE_TEXELS) - left)];
    const last = clip(Math.round(z1 * FINE_TEXELS) - top);
    // Rounding comes before clipping, so two chunks agree on where a site's edge lies. A site that
    // misses the chunk ends up with `from` equal to `to` and is skipped.
    for (let row = clip(Math.round(z0 * FINE_TEXELS) - top); row < last && from < to; row++) {
      out.fill(ground + 1, row * CHUNK_TEXELS + from, row * CHUNK_TEXELS + to);
    }
  }
}

/** The plan's streets are wider than those drawn here, so what lies beside them shows at their edges. */
function groundBeside(plan: CityPlan, x: number, z: number): GroundKind {
  const ground = plan.groundAt(x, z);
  if (isGround(ground)) return ground;
  // Looks in all of `WAYS` at one map texel's distance before going one farther, so nearer ground
  // goes first. Within one distance the order of `WAYS` decides. If nothing but road and water
  // turns up, the place counts as a lot.
  for (let step = 1; step <= WIDEST_STREET; step++) {
    const away = step / MAP_TEXELS;
    for (const [dx, dz] of WAYS) {
      const beside = plan.groundAt(x + dx * away, z + dz * away);
      if (isGround(beside)) return beside;
    }
  }
  return GroundKind.Lot;
}

const isGround = (kind: GroundKind): boolean => kind !== GroundKind.Road && kind !== GroundKind.Water;

/**
 * Used as a number of map texels: the search above goes no farther than this.
 */
const WIDEST_STREET = STREET_STROKE[StreetKind.Freeway] ?? 0;

function streetColour(marking: RoadMarking, street: StreetKind, ground: GroundKind, share: number): number {
  switch (marking) {
    case RoadMarking.Sidewalk:
      return pick(GROUND_COLOURS.sidewalk, share);
    case RoadMarking.Kerb:
      return GROUND_COLOURS.kerb[0];
    case RoadMarking.Path: {
      const isInPark = ground === GroundKind.Grass || ground === GroundKind.Forest;
      return pick(isInPark ? GROUND_COLOURS.parkPath : GROUND_COLOURS.surface[StreetKind.Footpath], share);
    }
    case RoadMarking.Centre:
      return GROUND_COLOURS.centre[0];
    case RoadMarking.Median:
      return GROUND_COLOURS.median[0];
    case RoadMarking.Lane:
      return GROUND_COLOURS.lane[0];
    case RoadMarking.Crossing:
      return GROUND_COLOURS.crossing[0];
    default:
      return pick(GROUND_COLOURS.surface[street], share);
  }
}

function flagstone(column: number, row: number): number {
  const [light, dark, joint] = GROUND_COLOURS.plaza;
  // Joints lie on every eighth row and column; between them the stones are 2 by 2 texels. Column
  // 3, row 5 gives 1 + 2 = 3, which is odd and so dark.
  if (column % 8 === 0 || row % 8 === 0) return joint;
  return ((column >> 1) + (row >> 1)) % 2 === 0 ? light : dark;
}

/** Between houses. `yard` says what a garden grows there and is 0 away from houses; most texels take their patch's colour. */
function lotColour(district: District, yard: number, patchShare: number, share: number): number {
  // A share of 0.85 or more stands out from the patch with its own colour: 0.5 is replaced by
  // `patchShare`, 0.9 stays 0.9.
  const mixed = share < 0.85 ? patchShare : share;
  if (isPaved(district)) return pick(GROUND_COLOURS.paved, mixed);
  if (yard < 0.62) return pick(GROUND_COLOURS.garden, mixed);
  if (yard < 0.82) return pick(GROUND_COLOURS.shrubs, share);
  if (yard < 0.92) return pick(GROUND_COLOURS.patio, mixed);
  // The shares below 0.25 are stretched back over 0 to 1 so that every flower colour can be
  // picked: 0.1 becomes 0.4. The rest of the bed is bare soil.
  return share < 0.25 ? pick(GROUND_COLOURS.flowers, share / 0.25) : GROUND_COLOURS.soil[0];
}
