import { type BuildingSet, buildingTop, isTower } from "@/renderer/rooms/city/buildings/derive-buildings";
import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import {
  CITY_SIDE,
  type CityBox,
  type CityPoint,
  cityPoint,
  isInBox,
} from "@/renderer/rooms/city/city-places";
import { GroundKind } from "@/renderer/rooms/city/ground-kinds";
import type { CityKit } from "@/renderer/rooms/city/kit/city-kit";
import { HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { createSightline, type Sightline } from "./sightline";

/** Where a hidden scene plays. `height` is in art pixels above the sea. */
export type SecretSpot = Readonly<CityPoint & { height: number }>;

/** About where each scene is: those that need a roof or a lawn take the nearest that the viewer sees. */
export const SECRET_PLACES = {
  picnic: cityPoint(37.7911, -122.4379),
  slides: cityPoint(37.7427, -122.4175),
  plumbob: cityPoint(37.7985, -122.4215),
  cat: cityPoint(37.8035, -122.4135),
  disco: cityPoint(37.7735, -122.4095),
  sign: cityPoint(37.7758, -122.419),
  heart: cityPoint(37.8008, -122.4103),
  scooters: cityPoint(37.7775, -122.4065),
  money: cityPoint(37.7935, -122.4),
  llama: cityPoint(37.8023, -122.4331),
  stroll: cityPoint(37.7849, -122.4271),
  house: cityPoint(37.7955, -122.4275),
} as const satisfies Record<string, CityPoint>;

/** Sideways from a street's middle to its pavement, in map units. */
export const KERB_STEP = 0.045;

export type SecretPlaces = Readonly<{
  picnic: SecretSpot | undefined;
  window: SecretSpot;
  slides: SecretSpot | undefined;
  bob: SecretSpot | undefined;
  cat: SecretSpot | undefined;
  disco: SecretSpot | undefined;
  sign: SecretSpot | undefined;
  heart: SecretSpot | undefined;
  scooters: SecretSpot | undefined;
  /** Tall roofs, the highest first. */
  money: readonly SecretSpot[];
}>;

type Needs = Pick<CityFeatureContext, "plan" | "kit" | "streets" | "buildings" | "heights">;

/** Whether a scene may play there. */
type Rule = (spot: SecretSpot) => boolean;

/** Art pixels on the screen from one scene to the next, at least. */
const SECRET_SPACING = 14;
/** In map units. */
const ROOF_REACH = 1.2;
/** How high a house may be that carries a scene, in art pixels. */
const LOW_ROOF = 4;
/** Map units across: what stands on a narrower roof would hang over the street. */
const BROAD_ROOF = 0.1;

const MONEY_REACH = 3;
const MONEY_LEAST_TOP = 45;
const MONEY_ROOFS = 8;
const MONEY_GAP = 0.4;

export function findSecretPlaces(needs: Needs, window: SecretSpot): SecretPlaces {
  const { plan, kit, streets, buildings } = needs;
  const heights = withLandmarks(needs);
  const sees = createSightline(heights, Number.POSITIVE_INFINITY);
  const isSeen: Rule = ({ x, z, height }) => sees(x, z, height + 1);
  const taken: SecretSpot[] = [];

  /** Scenes keep apart, unless one would have no place at all then. */
  function place(search: (isFree: Rule) => SecretSpot | undefined): SecretSpot | undefined {
    const spot =
      search((candidate) => taken.every((other) => screenDistance(candidate, other) >= SECRET_SPACING)) ??
      search(() => true);
    if (spot) taken.push(spot);
    return spot;
  }

  const ground = ({ x, z }: CityPoint): SecretSpot => ({ x, z, height: plan.heightAt(x, z) });
  function onGround(middle: CityPoint, reach: number, kinds: readonly GroundKind[]): SecretSpot | undefined {
    const walls = wallsAround(needs, middle, reach);
    const spots = spotsAround(middle, reach)
      .filter(({ x, z }) => kinds.includes(plan.groundAt(x, z)) && !walls.some((box) => isInBox(box, x, z)))
      .map(ground)
      .filter(isSeen);
    return place((isFree) => spots.find(isFree));
  }

  function onRoof(middle: CityPoint, isFit: (index: number) => boolean = () => true): SecretSpot | undefined {
    const roofs = roofsAround(needs, heights, middle, ROOF_REACH)
      .filter(({ index }) => !isTower(buildings, index) && (buildings.height[index] ?? 0) <= LOW_ROOF)
      .filter(({ index, spot }) => isFit(index) && isSeen(spot));
    return place((isFree) => roofs.find(({ spot }) => isFree(spot))?.spot);
  }
  const isBroad = (index: number): boolean =>
    buildings.rise[index] === 0 &&
    Math.min(buildings.width[index] ?? 0, buildings.depth[index] ?? 0) >= BROAD_ROOF;

  const picnic = onGround(SECRET_PLACES.picnic, 1, [GroundKind.Grass, GroundKind.Plaza]);
  taken.push(window);
  const open = [GroundKind.Grass, GroundKind.Plaza, GroundKind.Lot, GroundKind.Forest];
  const slides = onGround(SECRET_PLACES.slides, 0.6, open) ?? ground(SECRET_PLACES.slides);
  const bob = onRoof(SECRET_PLACES.plumbob);
  const cat = onRoof(SECRET_PLACES.cat);
  const disco = onRoof(SECRET_PLACES.disco, isBroad) ?? onRoof(SECRET_PLACES.disco);
  const sign =
    onRoof(SECRET_PLACES.sign, isBroad) ??
    place(() => {
      const box = findRoofBox(kit, heights, sees, SECRET_PLACES.sign, { size: 0.3, reach: ROOF_REACH });
      return box && { x: box.x, z: box.z, height: box.top };
    });
  const heart = onGround(SECRET_PLACES.heart, 0.5, open);
  const scooters = place(() => {
    const crossing = streets.nearest(SECRET_PLACES.scooters.x, SECRET_PLACES.scooters.z);
    return crossing && ground({ x: crossing.x + KERB_STEP, z: crossing.z + KERB_STEP });
  });
  return {
    picnic,
    window,
    slides,
    bob,
    cat,
    disco,
    sign,
    heart,
    scooters,
    money: findMoneyRoofs(needs, heights, isSeen),
  };
}

type RoofBox = Readonly<CityPoint & { top: number; south: number }>;

/** The landmark's box nearest to a place that is fit to carry a sign. */
function findRoofBox(
  { shadows }: Pick<CityKit, "shadows">,
  heights: Readonly<Uint8Array>,
  sees: Sightline,
  place: Readonly<CityPoint>,
  { size = 0.75, low = 12, high = 48, reach = 6 } = {},
): RoofBox | undefined {
  let nearest: RoofBox | undefined;
  let least = reach;
  for (const [x0, z0, x1, z1, top] of shadows) {
    if (x1 - x0 < size || z1 - z0 < size || top < low || top > high) continue;
    const [x, z] = [(x0 + x1) / 2, (z0 + z1) / 2];
    const way = distance({ x, z }, place);
    if (way >= least || heightIn(heights, x, z) > Math.round(top) || !sees(x, z, top + 1)) continue;
    nearest = { x, z, top, south: z1 };
    least = way;
  }
  return nearest;
}

function findMoneyRoofs(needs: Needs, heights: Readonly<Uint8Array>, isSeen: Rule): SecretSpot[] {
  const { money } = SECRET_PLACES;
  const tops = [
    ...needs.kit.shadows
      .map(([x0, z0, x1, z1, top]) => ({ x: (x0 + x1) / 2, z: (z0 + z1) / 2, height: top }))
      .filter((spot) => distance(spot, money) <= MONEY_REACH),
    ...roofsAround(needs, heights, money, MONEY_REACH)
      .filter(({ index }) => isTower(needs.buildings, index))
      .map(({ spot }) => spot),
  ]
    .filter(({ height }) => height > MONEY_LEAST_TOP)
    .sort((a, b) => b.height - a.height);
  const chosen: SecretSpot[] = [];
  for (const spot of tops) {
    if (chosen.length === MONEY_ROOFS) break;
    if (chosen.every((other) => distance(other, spot) >= MONEY_GAP) && isSeen(spot)) chosen.push(spot);
  }
  return chosen;
}

/** The nearest first, without those that a landmark or a neighbour rises over: nobody would see what plays there. */
function roofsAround(
  { buildings }: Needs,
  heights: Readonly<Uint8Array>,
  middle: CityPoint,
  reach: number,
): Readonly<{ index: number; spot: SecretSpot }>[] {
  return buildingsAround(buildings, middle, reach)
    .map((index) => {
      const { x, z, top } = buildingTop(buildings, index);
      return { index, spot: { x, z, height: top } };
    })
    .filter(
      ({ spot }) => distance(spot, middle) < reach && heightIn(heights, spot.x, spot.z) <= spot.height + 1,
    )
    .sort((a, b) => distance(a.spot, middle) - distance(b.spot, middle));
}

/** Those in a square with that reach. */
function buildingsAround({ count, x, z }: BuildingSet, middle: CityPoint, reach: number): number[] {
  const found: number[] = [];
  for (let index = 0; index < count; index++) {
    if (Math.abs((x[index] ?? 0) - middle.x) > reach) continue;
    if (Math.abs((z[index] ?? 0) - middle.z) <= reach) found.push(index);
  }
  return found;
}

/** The height map with what the features have added up to now. */
function withLandmarks({ kit, heights }: Needs): Uint8Array {
  const all = Uint8Array.from(heights);
  kit.stampShadows(all);
  return all;
}

/** Of the height map, in a map unit. */
const TEXELS = HEIGHT_MAP_SIDE / CITY_SIDE;

const heightIn = (heights: Readonly<Uint8Array>, x: number, z: number): number =>
  heights[Math.floor(z * TEXELS) * HEIGHT_MAP_SIDE + Math.floor(x * TEXELS)] ?? 0;

/** Map units that a scene on the ground keeps from walls. */
const MARGIN = 0.08;
/** Hardly a building reaches further from its middle. */
const LARGEST_HALF = 0.5;

/** What is built near a place, as boxes with that margin. */
function wallsAround({ kit, buildings }: Needs, middle: CityPoint, reach: number): CityBox[] {
  const walls = [
    ...kit.shadows.map(([x0, z0, x1, z1]) => ({ x0, z0, x1, z1 })),
    ...buildingsAround(buildings, middle, reach + LARGEST_HALF).map((index) => {
      const { x, z } = buildingTop(buildings, index);
      const half = Math.max(buildings.width[index] ?? 0, buildings.depth[index] ?? 0) / 2;
      return { x0: x - half, z0: z - half, x1: x + half, z1: z + half };
    }),
  ];
  return walls
    .map(({ x0, z0, x1, z1 }) => ({
      x0: x0 - MARGIN,
      z0: z0 - MARGIN,
      x1: x1 + MARGIN,
      z1: z1 + MARGIN,
    }))
    .filter(
      ({ x0, z0, x1, z1 }) =>
        x0 < middle.x + reach && x1 > middle.x - reach && z0 < middle.z + reach && z1 > middle.z - reach,
    );
}

const SEARCH_STEP = 0.05;

/** The nearest first. */
function spotsAround({ x, z }: CityPoint, reach: number): CityPoint[] {
  const count = Math.floor(reach / SEARCH_STEP);
  const steps = Array.from({ length: 2 * count + 1 }, (_, index) => (index - count) * SEARCH_STEP);
  return steps
    .flatMap((dx) => steps.map((dz) => ({ dx, dz, way: Math.hypot(dx, dz) })))
    .filter(({ way }) => way <= reach)
    .sort((a, b) => a.way - b.way)
    .map(({ dx, dz }) => ({ x: x + dx, z: z + dz }));
}

const distance = (from: CityPoint, to: CityPoint): number => Math.hypot(to.x - from.x, to.z - from.z);

/** In art pixels, while the whole city shows. */
function screenDistance(from: SecretSpot, to: SecretSpot): number {
  const [dx, dz] = [to.x - from.x, to.z - from.z];
  return Math.hypot((dx + dz) * 8, (dz - dx) * 4 - (to.height - from.height));
}
