/*
 * Paints single chunks of a small made-up city and compares the texels by the names of their
 * colours. `planOf` packs streets into the city's data format, and `paint` builds a chunk painter
 * from that plan, runs it and returns a lookup that turns a texel back into a name. The land, the
 * districts and the one site are the same in every test, so only the streets, the chunk and the
 * hooks vary.
 */
import { expect, test } from "vitest";
import { doAtOnce } from "@/renderer/rooms/city/build-stages";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { District, GroundKind, StreetKind } from "@/renderer/rooms/city/ground-kinds";
import { createStreetGraph } from "@/renderer/rooms/city/street-graph";
import { CHUNK_COUNT, FINE_GRID } from "./fine-grid";
import { GROUND_COLOURS } from "./ground-colours";
import { GroundPalette } from "./ground-palette";
import { createChunkPainter, type PaintHook } from "./paint-chunk";

/**
 * Steps per map unit in which street points are stored. They go into 16 bits, so a place must stay
 * below 65536 / 400, about 163 map units.
 */
const UNIT = 400;
/** The corner of the chunk that is painted. */
const [LEFT, TOP] = [FINE_GRID.x0 + 20, FINE_GRID.z0 + 20];

type Street = readonly [name: string, kind: StreetKind, ...points: (readonly [x: number, z: number])[]];

/** Places are in fine texels from the chunk's corner. */
function planOf(streets: readonly Street[]): CityPlan {
  const names = [...new Set(streets.map(([name]) => name))];
  let first = 0;
  // Each street is two numbers: where its points start, and its point count, kind and name packed
  // together. The count has the low 12 bits, the kind the next 4 and the name the rest. A third
  // street after two with two points each starts at 4.
  const records = streets.flatMap(([name, kind, ...points]) => {
    first += points.length;
    return [first - points.length, points.length + kind * 2 ** 12 + names.indexOf(name) * 2 ** 16];
  });
  // Texel 64.5 is 403.125 steps from the corner and is stored as 403, a small fraction of a texel
  // off.
  const steps = (corner: number, texel: number) => Math.round((corner + texel / 64) * UNIT);
  return {
    data: {
      unit: UNIT,
      names,
      streets: Uint32Array.from(records),
      streetPoints: Uint16Array.from(
        streets.flatMap(([, , ...points]) => points.flatMap(([x, z]) => [steps(LEFT, x), steps(TOP, z)])),
      ),
      buildings: new Uint16Array(0),
    },
    groundAt: () => GroundKind.Lot,
    districtAt: () => District.Mission,
    heightAt: () => 3,
    isLand: () => true,
  } as unknown as CityPlan;
}

/**
 * Where two groups share a colour, the later one names it: 0xd6ccb3 is in `footpath` and in
 * `surface`, and reads as "surface".
 */
const NAMES = new Map<number, string>();
for (const [name, colours] of Object.entries(GROUND_COLOURS)) {
  const listed = Array.isArray(colours) ? colours : Object.values(colours).flat();
  for (const colour of listed) NAMES.set(colour, name);
}

/**
 * Column and row 10 are the chunk at `LEFT` and `TOP`, since 10 chunks of 2 map units make 20. The
 * lookup counts texels from the painted chunk's own corner, whichever that is.
 */
function paint(
  streets: readonly Street[],
  options: { column?: number; row?: number; hooks?: PaintHook[] } = {},
) {
  const { column = 10, row = 10, hooks = [] } = options;
  const plan = planOf(streets);
  const palette = new GroundPalette();
  const numbers = new Uint8Array(128 * 128);
  // The mask has 16 texels a map unit against the chunk's 64, so two of its columns leave the
  // chunk's first 8 texels as water.
  const isLand = (mapColumn: number) => mapColumn >= LEFT * 16 + 2;
  // In fine texels the site covers columns 96 to 127 and rows 0 to 15.
  const sites = [{ x0: LEFT + 1.5, z0: TOP, x1: LEFT + 2, z1: TOP + 0.25, ground: GroundKind.Sand }];
  const needs = { plan, isLand, palette, streets: createStreetGraph(plan), sites, hooks };
  doAtOnce(createChunkPainter(needs))(column, row, numbers);
  return (x: number, z: number): string => {
    const packed = palette.colour(numbers[z * 128 + x] ?? 0);
    if (packed === 0) return "water";
    // Packed colours hold red in the lowest byte, so red and blue change places before the search.
    // A colour in no list is "paint".
    return NAMES.get(((packed & 0xff) << 16) | (packed & 0xff00) | ((packed >>> 16) & 0xff)) ?? "paint";
  };
}

const range = (from: number, to: number) => Array.from({ length: to - from }, (_, index) => from + index);

test("a crossing has kerbs, sidewalks, lines and zebra stripes where they belong", () => {
  const at = paint([
    ["BIG ST", StreetKind.Major, [-64, 64.5], [80.5, 64.5]],
    ["BIG ST", StreetKind.Major, [80.5, 64.5], [190, 64.5]],
    ["SMALL ST", StreetKind.Street, [80.5, -64], [80.5, 64.5]],
    ["SMALL ST", StreetKind.Street, [80.5, 64.5], [80.5, 190]],
  ]);
  // From the middle line outwards. The street runs along 64.5, the middle of texel 64, so the
  // other side must mirror it exactly.
  const half = ["centre", "surface", "surface", "kerb", "sidewalk", "garden"];
  expect(range(64, 70).map((z) => at(40, z))).toEqual(half);
  expect(range(59, 65).map((z) => at(40, z))).toEqual(half.toReversed());
  // The small street has no line, and where the two cross there is plain road.
  const small = ["garden", "kerb", "surface", "surface", "surface", "kerb", "garden"];
  expect(range(77, 84).map((x) => at(x, 20))).toEqual(small);
  expect(at(80, 64)).toBe("surface");
  // Every arm has a zebra.
  const stripes = (places: readonly (readonly [x: number, z: number])[]) =>
    places.filter(([x, z]) => at(x, z) === "crossing").length;
  expect(stripes(range(79, 82).map((x) => [x, 69]))).toBeGreaterThan(0);
  expect(stripes(range(79, 82).map((x) => [x, 59]))).toBeGreaterThan(0);
  expect(stripes(range(62, 67).map((z) => [83, z]))).toBeGreaterThan(1);
  expect(stripes(range(62, 67).map((z) => [77, z]))).toBeGreaterThan(1);
});

test("a kerb lies beside its road across a chunk's edge", () => {
  // The road covers rows 125 to 127, so its lower kerb falls on row 128, which is row 0 of the
  // chunk below.
  const street: Street = ["EDGE ST", StreetKind.Street, [-64, 126.5], [190, 126.5]];
  expect(range(124, 128).map((z) => paint([street])(40, z))).toEqual([
    "kerb",
    "surface",
    "surface",
    "surface",
  ]);
  expect(range(0, 2).map((z) => paint([street], { row: 11 })(40, z))).toEqual(["kerb", "garden"]);
});

test("water stays empty, a site has its own ground, and features paint over it all", () => {
  const reach = new Uint8Array(CHUNK_COUNT);
  reach[10 * FINE_GRID.across + 10] = 1;
  // The first hook reaches only the painted chunk and puts its texel on water, in column 2. The
  // second reaches none, so calling it fails the test.
  const hooks: PaintHook[] = [
    { reach, paint: ({ put, texels, area }) => put(area.x0 * texels + 2, area.z0 * texels + 90, 0x123456) },
    { reach: new Uint8Array(CHUNK_COUNT), paint: () => expect.unreachable() },
  ];
  const at = paint([], { hooks });
  expect([at(2, 20), at(2, 90), at(8, 20), at(20, 20), at(100, 8), at(100, 20)]).toEqual([
    "water",
    "paint",
    "rock",
    "garden",
    "sand",
    "garden",
  ]);
});
