/*
 * Writes a tiny map into the bytes of a .glb, decodes it and follows it into the street records,
 * the street graph and the city's plan. `VIEWS` holds the lists of numbers, `EXTRAS` says how to
 * scale them, and `packFile` joins both, so that each expected value can be worked out by hand.
 * The tests damage one thing at a time through `packFile`'s arguments.
 */
import { expect, test } from "vitest";
import { decodeCityData, readStreets } from "./city-data";
import { planCity } from "./city-plan";
import { GroundKind, StreetKind } from "./ground-kinds";
import { createStreetGraph } from "./street-graph";

type Views = Readonly<Record<string, Int16Array | Uint8Array | Uint16Array | Uint32Array>>;

/** Four map units of land by a sea; sixteen cells and five by five heights. */
const EXTRAS = {
  unit: 400,
  terrain: { side: 5, step: 1 },
  land: { side: 4, step: 1 },
  names: ["FIRST ST", "SECOND ST"],
};
/**
 * The terrain's first row stands at 4 metres, the second at 3 below zero and the rest at 30. The
 * order of the lists is their order in the file, so cutting off the file's end takes away the
 * trees.
 */
const VIEWS: Views = {
  terrain: new Int16Array(25).fill(300).fill(40, 0, 5).fill(-30, 5, 10),
  land: Uint8Array.of(0, 0, 0, 0, 1, 1, 1, 1, 1, 1, 1, 1, 2, 2, 3, 3),
  buildings: new Uint16Array(6),
  // Two streets that meet, one that ends just beside them, and a path.
  streetPoints: Uint16Array.of(
    400,
    1000,
    800,
    1000,
    800,
    1000,
    800,
    1400,
    804,
    1400,
    1200,
    1400,
    400,
    600,
    800,
    600,
  ),
  streets: Uint32Array.of(0, pack(2, 2, 0), 2, pack(2, 4, 1), 4, pack(2, 4, 9), 6, pack(2, 5, 0)),
  trees: Uint16Array.of(400, 400, 2),
};

test("a file that is none, or lacks something, says so", () => {
  // `rest` lacks both land and trees. The error names the land, since the decoder asks for that
  // first.
  const { land: _land, trees: _trees, ...rest } = VIEWS;
  const { trees: _alsoTrees, ...withoutTrees } = VIEWS;
  const cases: readonly [bytes: ArrayBuffer, message: string][] = [
    [packFile(VIEWS, EXTRAS, { magic: 1 }), "The city's data is not a .glb"],
    [packFile(VIEWS, EXTRAS, { chunk: 1 }), "The city's data has no JSON"],
    [packFile(VIEWS, undefined), "The city's data has invalid JSON"],
    [packFile(VIEWS, { ...EXTRAS, names: [1] }), "The city's data has invalid JSON"],
    [packFile(withoutTrees, EXTRAS), "The city's data has no trees"],
    [packFile(rest, EXTRAS), "The city's data has no land"],
  ];
  for (const [bytes, message] of cases) expect(() => decodeCityData(bytes)).toThrow(message);
  // Cut off while it was written.
  expect(() => decodeCityData(packFile(VIEWS, EXTRAS).slice(0, -8))).toThrow(RangeError);
});

test("its streets keep their kinds and names, and meet where their ends do", () => {
  const data = decodeCityData(packFile(VIEWS, EXTRAS));
  expect(readStreets(data)).toEqual([
    { first: 0, count: 2, kind: StreetKind.Major, name: "FIRST ST" },
    { first: 2, count: 2, kind: StreetKind.Street, name: "SECOND ST" },
    { first: 4, count: 2, kind: StreetKind.Street, name: "" },
    { first: 6, count: 2, kind: StreetKind.Footpath, name: "FIRST ST" },
  ]);
  const graph = createStreetGraph({ data });
  // Points become map units: 800 / 400 is 2, but 804 / 400 is 2.01, so the third street gets a
  // crossing of its own beside the second's end.
  expect(graph.crossings.map(({ x, z, streets }) => [x, z, streets.length])).toEqual([
    [1, 2.5, 1],
    [2, 2.5, 2],
    [2, 3.5, 1],
    [2.01, 3.5, 1],
    [3, 3.5, 1],
  ]);
  // A street is listed from both of its ends, hence one entry to the south and one to the north.
  expect(graph.named("SECOND ST").map(({ dz }) => dz)).toEqual([1, -1]);
  // Two crossings on the line z = 3.5 are nearer, but no major street touches them.
  expect(graph.nearest(3, 3.5, [StreetKind.Major])).toBe(graph.crossings[1]);
  expect(graph.nearest(3, 3.5, [StreetKind.Freeway])).toBeUndefined();
});

test("the shore is a step, and the biggest road shows", () => {
  const plan = planCity(decodeCityData(packFile(VIEWS, EXTRAS)));
  // The sea's own samples stand too high, and the shore's too low.
  expect([0, 1, 2].map((z) => plan.heightAt(2, z))).toEqual([-1.5, 1.5, 6]);
  // Beyond the map's edge the height is that of the edge.
  expect(plan.heightAt(2, 500)).toBe(plan.heightAt(2, 4));
  expect([plan.streetAt(2, 2.5), plan.streetAt(2, 3), plan.streetAt(3.5, 2)]).toEqual([
    StreetKind.Major,
    StreetKind.Street,
    undefined,
  ]);
  // On the map's far west everything north of the strait is scrub.
  expect([plan.groundAt(0.5, 0.5), plan.groundAt(0.5, 3.5), plan.groundAt(3.5, 3.9)]).toEqual([
    GroundKind.Water,
    GroundKind.Scrub,
    GroundKind.Sand,
  ]);
  expect([0, 1, 5].map((column) => plan.offshore[160 + column])).toEqual([0, 0, 2]);
});

/**
 * The reverse of what `readStreets` unpacks: 12 bits of count, 4 of kind, then the name's place.
 * `pack(2, 4, 1)` is 2 + 16,384 + 65,536 = 81,922.
 */
function pack(count: number, kind: number, name: number): number {
  return count + kind * 2 ** 12 + name * 2 ** 16;
}

function packFile(
  views: Views,
  extras: object | undefined,
  { magic = 0x46546c67, chunk = 0x4e4f534a } = {},
): ArrayBuffer {
  let size = 0;
  const bufferViews = Object.entries(views).map(([name, { byteLength }]) => {
    const byteOffset = size;
    // Each view starts at a multiple of four bytes, which a `Uint32Array` demands of its offset:
    // the terrain's 50 bytes take up 52. The padded JSON keeps that true for the whole file.
    size += Math.ceil(byteLength / 4) * 4;
    return { name, byteOffset, byteLength };
  });
  const text = JSON.stringify({ asset: { version: "2.0" }, bufferViews, extras });
  const json = new TextEncoder().encode(text.padEnd(Math.ceil(text.length / 4) * 4));
  // 20 bytes stand before the JSON and 8 before the binary part. The fields that `decodeCityData`
  // doesn't read stay 0.
  const file = new Uint8Array(28 + json.length + size);
  const header = new DataView(file.buffer);
  header.setUint32(0, magic, true);
  header.setUint32(12, json.length, true);
  header.setUint32(16, chunk, true);
  file.set(json, 20);
  for (const [index, view] of Object.values(views).entries()) {
    const bytes = new Uint8Array(view.buffer, view.byteOffset, view.byteLength);
    file.set(bytes, 28 + json.length + (bufferViews[index]?.byteOffset ?? 0));
  }
  return file.buffer;
}
