/*
 * Reads the city's real map file and checks that the land, hills, streets and buildings are where
 * the rest of the room counts on them. The file is decoded, planned and made into a street graph
 * once, and the tests share the results without changing them. Real places are given as latitude
 * and longitude and pass through `cityPoint`; bare x and z are map units. Many tests collect what
 * is wrong and expect an empty list, so that a failure names the culprits.
 */
import { readFileSync } from "node:fs";
import { describe, expect, test } from "vitest";
import { decodeCityData } from "./city-data";
import { cityPoint, metresToUnits } from "./city-places";
import { planCity } from "./city-plan";
import { District, GroundKind, STREET_LAYOUT, StreetKind } from "./ground-kinds";
import { type Crossing, createStreetGraph, type GraphStreet } from "./street-graph";
import { CAR_HOMES } from "./traffic/participant-cars";

type Place = readonly [latitude: number, longitude: number];

const bytes = readFileSync(new URL("./files/city.glb", import.meta.url));
/**
 * A Node buffer can be a window on a larger block of memory. The copy has an `ArrayBuffer` of its
 * own that starts with the file's first byte, as the decoder's offsets require.
 */
const data = decodeCityData(new Uint8Array(bytes).buffer);
const plan = planCity(data);
const streets = createStreetGraph(plan);
/**
 * Holds a street twice, once from each end.
 */
const everyStreet = streets.crossings.flatMap((crossing) => crossing.streets);

const isLandAt = ([latitude, longitude]: Place): boolean => {
  const { x, z } = cityPoint(latitude, longitude);
  return plan.isLand(x, z);
};

/** The crossings that can be reached over such streets. */
function reach(from: Crossing | undefined, isOpen: (street: GraphStreet) => boolean): Set<Crossing> {
  const reached = new Set(from ? [from] : []);
  // A set's loop also visits what is added while it runs, so this spreads until no open street
  // leads to a new crossing. Crossings already in the set aren't visited again, so circles do no
  // harm. Without a start the result is empty.
  for (const crossing of reached) {
    for (const street of crossing.streets) if (isOpen(street)) reached.add(street.to);
  }
  return reached;
}

/** The nearest of these crossings, and how far off it lies. */
function closest(
  crossings: Iterable<Crossing>,
  [latitude, longitude]: Place,
): { crossing?: Crossing; gap: number } {
  const { x, z } = cityPoint(latitude, longitude);
  // With no crossings to choose from, the gap stays infinite and fails the tests that set a limit
  // to it.
  let best: { crossing?: Crossing; gap: number } = { gap: Number.POSITIVE_INFINITY };
  for (const crossing of crossings) {
    const gap = Math.hypot(crossing.x - x, crossing.z - z);
    if (gap < best.gap) best = { crossing, gap };
  }
  return best;
}

describe("the land", () => {
  test("lies where the room's landmarks and boats expect it", () => {
    const land: Record<string, Place> = {
      "the fort under the Golden Gate Bridge": [37.8102, -122.4775],
      Sausalito: [37.8555, -122.482],
      "Angel Island": [37.862, -122.431],
      "the palace": [37.8029, -122.4484],
      "the wharf's sign": [37.80869, -122.41538],
      "the cliff house": [37.77846, -122.5141],
      "the labyrinth": [37.78781, -122.50599],
      "the ballpark": [37.7786, -122.3893],
      "the port": [37.8, -122.325],
    };
    const water: Record<string, Place> = {
      "the Golden Gate": [37.818, -122.4785],
      "east of Sausalito": [37.8555, -122.474],
      "the fireworks' barges": [37.8125, -122.4225],
      "the other barge": [37.8135, -122.4095],
      "the whales": [37.82, -122.45],
      "the lighthouse island, which brings its own rock": [37.8267, -122.423],
      "the seal rocks": [37.7781, -122.5163],
      "the ballpark's cove": [37.7776, -122.3875],
      "off the ferries' piers": [37.7965, -122.3895],
      "west of the port": [37.8, -122.34],
    };
    expect(Object.keys(land).filter((name) => !isLandAt(land[name] ?? [0, 0]))).toEqual([]);
    expect(Object.keys(water).filter((name) => isLandAt(water[name] ?? [0, 0]))).toEqual([]);
  });

  test("carries both ends of both bridges, with water between", () => {
    // From north to south along the bridge's line: 60 and 62 lie in the strait, the others ashore.
    const goldenGate = [54, 57, 60, 62, 66].map((z) => plan.isLand(58, z));
    expect(goldenGate).toEqual([true, true, false, false, true]);
    // Over the island that the bay's bridge rests on, and past its eastern tower.
    const bay = [91, 93, 97, 103, 106.2, 110, 114].map((x) => plan.isLand(x, 76.2));
    expect(bay).toEqual([true, false, false, true, false, false, true]);
  });

  test("keeps the two islands in the bay apart from each other and from the shores", () => {
    const treasure = islandAt([37.824, -122.371]);
    const yerbaBuena = islandAt([37.81, -122.366]);
    // Sixteen cells make a square map unit, so 200 cells are 12.5 of them.
    expect(treasure.size).toBeGreaterThan(200);
    expect(yerbaBuena.size).toBeGreaterThan(50);
    expect([...yerbaBuena].filter((cell) => treasure.has(cell))).toEqual([]);
    // Were the island joined to a shore, `islandAt` would run on towards its limit of 2000 cells.
    expect(treasure.size).toBeLessThan(1000);
    const { x, z } = cityPoint(37.824, -122.371);
    expect(plan.groundAt(x, z)).toBe(GroundKind.Grass);
  });

  test("has beaches: one along the ocean, and cliffs that face north", () => {
    // Goes down the coast in half units. Only z is taken from these points, so their longitude of
    // 0 has no say.
    for (let z = cityPoint(37.7765, 0).z; z < cityPoint(37.713, 0).z; z += 0.5) {
      let x = 36;
      // Walks east from the open sea in sixteenths of a unit to the first land. Land west of 44
      // would be a stray piece in the ocean.
      while (x < 54 && !plan.isLand(x, z)) x += 0.0625;
      expect(x).toBeGreaterThan(44);
      expect(plan.groundAt(x + 0.2, z)).toBe(GroundKind.Sand);
    }
    const [north, south] = [cityPoint(37.7925, 0).z, cityPoint(37.7835, 0).z];
    for (const longitude of [-122.508, -122.5, -122.492]) {
      const { x } = cityPoint(37.79, longitude);
      expect(plan.isLand(x, north)).toBe(false);
      expect(plan.isLand(x, south)).toBe(true);
    }
  });
});

test("each hill has its height", () => {
  const metres: Record<string, readonly [...Place, height: number]> = {
    "Twin Peaks": [37.7545, -122.4485, 277],
    "Mount Sutro": [37.7583, -122.4572, 277],
    "Mount Davidson": [37.7383, -122.4546, 283],
    "Nob Hill": [37.793, -122.4145, 115],
    "Russian Hill": [37.8005, -122.4178, 109],
    "Telegraph Hill": [37.80237, -122.40582, 87],
    "Pacific Heights": [37.7925, -122.4345, 112],
    "Bernal Heights": [37.743, -122.4142, 132],
    "Potrero Hill": [37.757, -122.3995, 96],
    "Marin Headlands": [37.8262, -122.4993, 280],
    "the plain by the ocean": [37.755, -122.505, 10],
    "the financial district": [37.793, -122.399, 10],
  };
  const wrong = Object.entries(metres).filter(([, [latitude, longitude, height]]) => {
    const { x, z } = cityPoint(latitude, longitude);
    // Heights in the plan are art pixels, 0.2 to the metre: 277 metres should give 55.4, and 15
    // metres either way are 3 pixels.
    return Math.abs(plan.heightAt(x, z) / 0.2 - height) > 15;
  });
  expect(wrong).toEqual([]);
});

describe("the streets", () => {
  test("all have names, and lean as their neighbourhood does", () => {
    // The pattern needs at least one character, so a street with an empty name fails too.
    expect(
      [...new Set(everyStreet.map(({ name }) => name))].filter((name) => !/^[A-Z0-9 ]+$/.test(name)),
    ).toEqual([]);
    const leanOf = (name: string): number => {
      const [street] = streets.named(name);
      // The angle from north to south. Dividing dx by dz gives the same for both directions of a
      // street, so it doesn't matter which comes first. An unknown name gives 0 and fails.
      return Math.abs((Math.atan((street?.dx ?? 0) / (street?.dz ?? 1)) * 180) / Math.PI);
    };
    expect(leanOf("LEAVENWORTH ST")).toBeCloseTo(9.2, 0);
    expect(leanOf("VALENCIA ST")).toBeCloseTo(4.1, 0);
  });

  test("run unbroken where cable cars, streetcars and parades go", () => {
    const ways: readonly (readonly [names: readonly string[], from: Place, to: Place])[] = [
      [["CALIFORNIA ST"], [37.7938, -122.397], [37.7902, -122.4225]],
      [
        ["POWELL ST", "JACKSON ST", "HYDE ST"],
        [37.7852, -122.4078],
        [37.8068, -122.4208],
      ],
      [
        ["POWELL ST", "JACKSON ST", "MASON ST", "COLUMBUS AVE", "TAYLOR ST"],
        [37.7852, -122.4078],
        [37.8057, -122.4156],
      ],
      [
        ["MARKET ST", "THE EMBARCADERO", "JEFFERSON ST"],
        [37.7625, -122.4352],
        [37.8083, -122.4175],
      ],
      [
        ["KING ST", "THE EMBARCADERO", "JEFFERSON ST"],
        [37.776, -122.3931],
        [37.8083, -122.4175],
      ],
      [
        [
          "HOWARD ST",
          "9TH ST",
          "MARKET ST",
          "HAYES ST",
          "DIVISADERO ST",
          "FELL ST",
          "JOHN F KENNEDY DR",
          "GREAT HWY",
        ],
        [37.7915, -122.391],
        [37.7692, -122.5108],
      ],
      [["MARKET ST"], [37.7948, -122.3945], [37.7625, -122.4352]],
      [["GEARY ST"], [37.7878, -122.4045], [37.783, -122.444]],
      [["TAYLOR ST"], [37.784, -122.4108], [37.8075, -122.4158]],
      [["JONES ST"], [37.783, -122.4125], [37.8065, -122.4173]],
    ];
    const broken = ways.filter(([names, from, to]) => {
      // Starts only from crossings that one of the named streets touches; a nearer crossing of
      // other streets would lead nowhere.
      const named = new Set(names.flatMap((name) => streets.named(name).map((street) => street.from)));
      const start = closest(named, from);
      const reached = reach(start.crossing, ({ name }) => names.includes(name));
      // Both ends have to lie within half a unit of the places asked for. A gap in the streets
      // shows at the far end, since `reach` stops there.
      return start.gap > 0.5 || closest(reached, to).gap > 0.5;
    });
    expect(broken.map(([names]) => names.join())).toEqual([]);
  });

  test("bring everybody from the south into their own neighbourhood and out again", () => {
    const kinds: readonly StreetKind[] = [StreetKind.Major, StreetKind.Collector];
    const arrival = cityPoint(37.748, -122.4183);
    // The net that cars can use from where they arrive, over major streets and collectors alone.
    const net = reach(streets.nearest(arrival.x, arrival.z, kinds), ({ kind }) => kinds.includes(kind));
    const places: readonly Place[] = [
      [37.748, -122.4183],
      // Where those go who leave.
      [37.7351, -122.4183],
      ...CAR_HOMES,
    ];
    expect(places.filter((place) => closest(net, place).gap > 1.5)).toEqual([]);
    // A car never drives into a part that the others can't reach.
    const stranded = everyStreet.filter(({ kind, from }) => kinds.includes(kind) && !net.has(from));
    // Short stubs may be cut off: up to 3 in 100, measured against streets of all kinds. Both
    // numbers count a street from both ends.
    expect(stranded.length).toBeLessThan(0.03 * everyStreet.length);
  });

  test("and freeways are one net, which ramps join", () => {
    const whole = reach(streets.crossings[0], () => true);
    expect(streets.crossings.filter((crossing) => !whole.has(crossing))).toEqual([]);
    expect(streets.named("INTERSTATE 80").length).toBeGreaterThan(0);
    expect(everyStreet.filter(({ kind }) => kind === StreetKind.Ramp).length).toBeGreaterThan(10);
  });

  test("leave the squares free, and cross under the rainbow", () => {
    // Four corners each as x, z pairs, in order around the square; `mix` relies on that order.
    const squares = {
      "the civic plaza": [80.237, 79.54, 80.847, 79.442, 80.983, 80.285, 80.375, 80.362],
      "the shopping square": [84.005, 75.81, 84.608, 75.713, 84.675, 76.147, 84.07, 76.243],
      "the park by the mission": [76.632, 88.35, 77.472, 88.287, 77.588, 89.772, 76.745, 89.838],
    } as const;
    const crossed = Object.entries(squares).filter(([, [ax, az, bx, bz, cx, cz, dx, dz]]) =>
      [0.25, 0.5, 0.75].some((across) =>
        [0.25, 0.5, 0.75].some((down) => {
          // Blends the corners: `across` goes from a to b and from d to c, `down` from the first
          // of these edges to the second. In the middle of the civic plaza x is halfway between
          // 80.542 and 80.679, about 80.61. Nine such points are tried in each square.
          const mix = (a: number, b: number, c: number, d: number): number =>
            (a * (1 - across) + b * across) * (1 - down) + (d * (1 - across) + c * across) * down;
          return plan.groundAt(mix(ax, bx, cx, dx), mix(az, bz, cz, dz)) !== GroundKind.Grass;
        }),
      ),
    );
    expect(crossed).toEqual([]);
    const rainbow = streets.nearest(74.175, 88.537);
    // A missing crossing counts as lying at 0, 0, which is far too distant to pass.
    expect(Math.hypot((rainbow?.x ?? 0) - 74.175, (rainbow?.z ?? 0) - 88.537)).toBeLessThan(0.05);
  });

  test("throw a fast car into the air on the northern hills", () => {
    // One of the two streets is enough, with a leap of more than one art pixel.
    expect(Math.max(highestLeap("TAYLOR ST"), highestLeap("JONES ST"))).toBeGreaterThan(1);
  });
});

describe("the buildings", () => {
  const buildings = Array.from({ length: data.buildings.length / 6 }, (_, index) => {
    // The subarray runs on to the end of the list, and only its first six numbers are taken.
    const [x = 0, z = 0, halfWidth = 0, halfDepth = 0, turn = 0, height = 0] = data.buildings.subarray(
      6 * index,
    );
    return {
      x: x / data.unit,
      z: z / data.unit,
      halfWidth: halfWidth / data.unit,
      halfDepth: halfDepth / data.unit,
      angle: (turn / 65_535) * Math.PI,
      height: height / 10,
    };
  });
  const inDistrict = (...districts: District[]) =>
    buildings.filter(({ x, z }) => districts.includes(plan.districtAt(x, z)));

  test("are houses in the old neighbourhoods and towers only downtown", () => {
    const houses = inDistrict(District.Victorian, District.Mission, District.Stucco, District.Heights);
    // The same limits as for a house in `deriveBuildings`, where a short side of 0.09 is a half of
    // 0.045. The long side and the share of gables are not looked at, so these only could have a
    // gable.
    const canHaveGables = houses.filter(
      ({ halfWidth, halfDepth, height }) => height <= 16 && Math.min(halfWidth, halfDepth) <= 0.045,
    );
    expect(canHaveGables.length).toBeGreaterThan(0.85 * houses.length);
    const centre = inDistrict(District.Downtown, District.Soma, District.NobHill);
    // Over 45 metres `deriveBuildings` gives the tower style, and only in the three districts of
    // `centre`. A high building elsewhere would wear its district's ordinary style.
    const towers = buildings.filter(({ height }) => height > 45);
    expect(towers.length).toBeGreaterThan(150);
    expect(towers.filter((tower) => !centre.includes(tower))).toEqual([]);
  });

  test("stand on land beside the roads, also once they are squared to the map", () => {
    // Keeps one of a street's two directions, so that no road is measured twice.
    const roads = everyStreet.filter(({ from, to }) => from.id < to.id);
    const misplaced = buildings
      .filter((_, index) => index % 131 === 0)
      .filter((building) => {
        const near = roads.filter(({ from, to, length }) => {
          const [x, z] = [(from.x + to.x) / 2 - building.x, (from.z + to.z) / 2 - building.z];
          // No point of a street is further from the middle between its ends than half its length.
          // What is left out here therefore stays at least 0.4 units from the building's middle.
          return Math.hypot(x, z) < length / 2 + 0.4;
        });
        return cornersOf(building).some(
          ([x, z]) =>
            !plan.isLand(x, z) ||
            near.some(
              (street) =>
                distanceTo(street, x, z) < metresToUnits((STREET_LAYOUT[street.kind]?.road ?? 0) / 2),
            ),
        );
      });
    expect(misplaced).toEqual([]);
  });
});

/** The quarter-unit cells of the land around a place. */
function islandAt([latitude, longitude]: Place): Set<string> {
  // Spreads from the place's own cell, which is taken without asking whether it is land. Cells are
  // kept as text because a set compares arrays by identity and would take the same cell again and
  // again.
  const { x, z } = cityPoint(latitude, longitude);
  const cells = new Set([`${Math.floor(x * 4)} ${Math.floor(z * 4)}`]);
  for (const cell of cells) {
    const [column = 0, row = 0] = cell.split(" ").map(Number);
    for (const [dx, dz] of [
      [1, 0],
      [-1, 0],
      [0, 1],
      [0, -1],
    ] as const) {
      // Asks at the middle of the neighbouring cell. The limit ends the search on a mainland;
      // cells that touch only at a corner aren't joined.
      if (cells.size < 2000 && plan.isLand((column + dx + 0.5) / 4, (row + dz + 0.5) / 4)) {
        cells.add(`${column + dx} ${row + dz}`);
      }
    }
  }
  return cells;
}

/** In art pixels, of a car that drives up and down the whole street without braking. */
function highestLeap(name: string): number {
  // Map units a second, art pixels a second squared, and seconds. The car moves about 0.018 units
  // in a step.
  const [speed, gravity, step] = [1.1, 30, 1 / 60];
  let highest = 0;
  // Takes streets in both directions, so each hill is driven up and down.
  for (const street of streets.named(name)) {
    // Over the crossing and down the next block.
    const ways = street.to.streets.filter((next) => next.name === name && next.to !== street.from);
    for (const next of ways) {
      // The next street begins at the crossing where this one ends, so that point is dropped once.
      const points = [...street.points, ...next.points.slice(1)];
      let [height, rising, ground] = [plan.heightAt(street.from.x, street.from.z), 0, 0];
      // Starting from 0 instead would look like a sudden climb in the first step and throw the car
      // up.
      ground = height;
      for (let at = 0; at < street.length + next.length; at += speed * step) {
        const here = plan.heightAt(...pointAlong(points, at));
        const flying = height + rising * step - (gravity * step * step) / 2;
        // The car flies where the ground falls away faster than it does. Rising at 12 pixels a
        // second it would gain 0.2 in a step, less 0.004 for gravity, so it takes off if the
        // ground gains less than about 0.146. The margin of 0.05 keeps small bumps from counting.
        if (flying > here + 0.05) {
          height = flying;
          rising -= gravity * step;
          highest = Math.max(highest, height - here);
        } else {
          // On the ground the car rises as fast as the slope carries it, which is the speed it
          // takes into a leap.
          rising = (here - ground) / step;
          height = here;
        }
        // Also kept up to date in flight, so that after landing the speed comes from the last bit
        // of slope and not from the whole leap.
        ground = here;
      }
    }
  }
  return highest;
}

/**
 * Uses up the distance piece by piece. With points at 0, 3 and 7 on a line, a distance of 5 leaves
 * 2 of the second piece's 4, which is its middle, 5. Past the end it stays at the last point.
 */
function pointAlong(points: GraphStreet["points"], distance: number): [x: number, z: number] {
  let left = distance;
  for (const [index, to] of points.entries()) {
    const from = points[index - 1];
    if (!from) continue;
    const length = Math.hypot(to.x - from.x, to.z - from.z);
    if (left <= length)
      return [from.x + ((to.x - from.x) * left) / length, from.z + ((to.z - from.z) * left) / length];
    left -= length;
  }
  const end = points.at(-1);
  return [end?.x ?? 0, end?.z ?? 0];
}

type Footprint = Readonly<{ x: number; z: number; halfWidth: number; halfDepth: number; angle: number }>;

/** As the room draws the building: nearly square to the map becomes square, and nearly slanted becomes slanted. */
function cornersOf({ x, z, halfWidth, halfDepth, angle }: Footprint): [x: number, z: number][] {
  // The limits have to match those of `snapAngle`, or the test would measure other walls than the
  // room draws. The quarter turn that `deriveBuildings` gives some houses is missing here, because
  // it swaps width and depth as well and leaves the corners where they are.
  const over = angle % (Math.PI / 2);
  const degrees = (over * 180) / Math.PI;
  // A wall at 100 degrees is 10 over a quarter and becomes 90; one at 140 is 50 over and becomes
  // 135.
  const turned = degrees < 13 ? 0 : degrees > 77 ? 90 : Math.abs(degrees - 45) < 8 ? 45 : degrees;
  const drawn = angle - over + (turned * Math.PI) / 180;
  const [cos, sin] = [Math.cos(drawn), Math.sin(drawn)];
  return [-1, 1].flatMap((across) =>
    [-1, 1].map((along): [number, number] => [
      x + across * halfWidth * cos - along * halfDepth * sin,
      z + across * halfWidth * sin + along * halfDepth * cos,
    ]),
  );
}

const distanceTo = ({ points }: GraphStreet, x: number, z: number): number =>
  Math.min(
    ...points.slice(1).map((to, index) => {
      // The list is cut by its first point, so the same index in the whole list is the point
      // before `to`.
      const from = points[index] ?? to;
      const [dx, dz] = [to.x - from.x, to.z - from.z];
      // Where the nearest point lies on the piece, from 0 at its start to 1 at its end. Two points
      // in the same place would divide 0 by 0; the 1 makes that 0. Beyond an end, as at 1.3, the
      // next line holds it to the end itself.
      const share = ((x - from.x) * dx + (z - from.z) * dz) / (dx * dx + dz * dz || 1);
      const along = Math.min(1, Math.max(0, share));
      return Math.hypot(x - from.x - dx * along, z - from.z - dz * along);
    }),
  );
