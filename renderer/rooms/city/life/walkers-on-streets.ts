import type { CityFeatureContext } from "@/renderer/rooms/city/city-feature";
import { cityBox, isInBox } from "@/renderer/rooms/city/city-places";
import { District, STREET_STROKE, StreetKind } from "@/renderer/rooms/city/ground-kinds";
import type { GraphStreet, StreetGraph } from "@/renderer/rooms/city/street-graph";
import type { PeopleBatch, WalkMoment } from "./people-batch";
import { createSightline } from "./sightline";
import { type WayPoint, walkAlong } from "./walk-along";
import type { Look, WalkerCast } from "./walker-cast";

export const MOST_STREET_WALKERS = 1100;
/** Map units per second. Five times as fast as people are, or nobody would see them move. */
export const WALK_SPEED = 0.03;
/** From here on people are no longer larger than the houses. */
const STREET_WALKER_ZOOM = 3;
/** A frame draws every sixth of them anew: it takes them longer to walk on by a pixel. */
const TURNS = 6;

const WALKABLE_KINDS: readonly StreetKind[] = [StreetKind.Major, StreetKind.Collector, StreetKind.Street];
/** From the bay to the Mission, and west to the Victorian quarters. */
const WALKER_BOX = cityBox([37.75, -122.447, 37.811, -122.386]);
/** People per map unit of street, on each side of it. */
const WALKERS_BY_DISTRICT: Readonly<Partial<Record<District, number>>> = {
  [District.Downtown]: 4.5,
  [District.Chinatown]: 6,
  [District.NorthBeach]: 3.5,
  [District.NobHill]: 1.6,
  [District.Soma]: 1.6,
  [District.Marina]: 1.5,
  [District.Heights]: 0.8,
  [District.Victorian]: 0.9,
  [District.Mission]: 1.8,
};
/** These are as busy at night. */
const LATE_DISTRICTS: readonly District[] = [District.Downtown, District.Chinatown, District.NorthBeach];

/** How far beyond the drawn street people walk, in map units. */
const KERB_GAP = 0.003;
/** How far towards the viewer something may hide a pavement, in map units. */
const SIGHT_REACH = 7;
const EYE_HEIGHT = 1.5;
const SAMPLE_GAP = 0.1;

type Walker = {
  street: GraphStreet;
  distance: number;
  /** 1 on the left of the street's direction, -1 on the right. */
  readonly side: 1 | -1;
  readonly speed: number;
  readonly look: Look;
  readonly dog: Look | undefined;
  readonly seed: number;
  /** How late they are still out, from 0 to 1. */
  readonly lateness: number;
};

export type StreetWalkers = Readonly<{ frame(moment: WalkMoment, people: PeopleBatch): void }>;

type Needs = Pick<CityFeatureContext, "plan" | "streets" | "light">;

/** People on the pavements, only where the viewer sees them. */
export function createStreetWalkers(needs: Needs, cast: WalkerCast, random: () => number): StreetWalkers {
  const { light, streets } = needs;
  const blocks = findBlocks(streets);
  let walkers: Walker[] | undefined;
  const place: WayPoint = { x: 0, z: 0, dx: 0, dz: 0 };
  let turn = 0;
  let isDrawn = false;

  /** The height map is filled once all of the city is built. */
  function settle(): Walker[] | undefined {
    const heights = light.uniforms.cityHeights.value.image.data as Uint8Array;
    return heights.some((height) => height > 0)
      ? placeWalkers(needs, heights, blocks, cast, random)
      : undefined;
  }

  return {
    frame({ step, night, zoom }, people) {
      walkers ??= settle();
      const isNear = zoom >= STREET_WALKER_ZOOM;
      let number = turn++;
      for (const walker of walkers ?? []) {
        walker.distance += walker.speed * step;
        if (walker.distance >= walker.street.length) goOn(walker, random);
        number++;
        if (!isNear || walker.lateness < 0.75 * night) continue;
        const { street, distance, side, look, dog, seed } = walker;
        if (isDrawn && number % TURNS > 0) {
          people.keep(dog ? 2 : 1);
          continue;
        }
        const { x, z, dx, dz } = walkAlong(street.points, distance, place);
        const aside = side * pavementOffset(street);
        const onX = x - dz * aside;
        const onZ = z + dx * aside;
        const isMirrored = dx + dz < 0;
        people.walk(look, onX, onZ, isMirrored, seed);
        if (dog) people.walk(dog, onX - dx * 0.03, onZ - dz * 0.03, isMirrored, seed + 0.5, 1.6);
      }
      isDrawn = isNear;
    },
  };
}

/** Each stretch of street once, in whichever direction it is met first. */
function findBlocks({ crossings }: StreetGraph): GraphStreet[] {
  const blocks = new Map<string, GraphStreet>();
  for (const crossing of crossings) {
    if (!isInBox(WALKER_BOX, crossing.x, crossing.z)) continue;
    for (const street of crossing.streets) {
      if (!WALKABLE_KINDS.includes(street.kind)) continue;
      const ends = [street.from.id, street.to.id].sort((a, b) => a - b);
      const key = `${ends.join(":")}:${street.name}`;
      if (!blocks.has(key)) blocks.set(key, street);
    }
  }
  return [...blocks.values()];
}

/** One side of a block. */
type Pavement = Readonly<{ street: GraphStreet; side: 1 | -1; people: number; isLate: boolean }>;

function placeWalkers(
  { plan }: Needs,
  heights: Uint8Array,
  blocks: readonly GraphStreet[],
  cast: WalkerCast,
  random: () => number,
): Walker[] {
  const sees = createSightline(heights, SIGHT_REACH);
  const place: WayPoint = { x: 0, z: 0, dx: 0, dz: 0 };
  const pavements = blocks.flatMap((street): Pavement[] => {
    const { x, z } = walkAlong(street.points, street.length / 2, place);
    const district = plan.districtAt(x, z);
    const density = WALKERS_BY_DISTRICT[district] ?? 0;
    if (density <= 0) return [];
    const samples = Math.max(2, Math.ceil(street.length / SAMPLE_GAP));
    return ([1, -1] as const).map((side) => {
      const aside = side * pavementOffset(street);
      let seen = 0;
      for (let sample = 0; sample < samples; sample++) {
        walkAlong(street.points, ((sample + 0.5) / samples) * street.length, place);
        const [onX, onZ] = [place.x - place.dz * aside, place.z + place.dx * aside];
        if (sees(onX, onZ, plan.heightAt(onX, onZ) + EYE_HEIGHT)) seen++;
      }
      return {
        street,
        side,
        people: (density * street.length * seen) / samples,
        isLate: LATE_DISTRICTS.includes(district),
      };
    });
  });

  const total = pavements.reduce((sum, { people }) => sum + people, 0);
  const scale = Math.min(1, MOST_STREET_WALKERS / Math.max(1, total));
  const walkers: Walker[] = [];
  for (const { street, side, people, isLate } of pavements) {
    const expected = people * scale;
    const count = Math.floor(expected) + (random() < expected % 1 ? 1 : 0);
    for (let added = 0; added < count && walkers.length < MOST_STREET_WALKERS; added++) {
      walkers.push({
        street,
        side,
        distance: random() * street.length,
        speed: WALK_SPEED * (0.75 + 0.5 * random()),
        look: cast.walker(),
        dog: cast.dog(0.06),
        seed: random(),
        lateness: random() * (isLate ? 1 : 0.6),
      });
    }
  }
  return walkers;
}

/** From the middle of a street to where people walk beside it, in map units. */
const pavementOffset = ({ kind }: GraphStreet): number => (STREET_STROKE[kind] ?? 1) / 16 / 2 + KERB_GAP;

/** Round the corner, and back only where there is no other way. */
function goOn(walker: Walker, random: () => number): void {
  const { from, to, name } = walker.street;
  const onwards = to.streets.filter(
    (street) => WALKABLE_KINDS.includes(street.kind) && !(street.to === from && street.name === name),
  );
  walker.street = onwards[Math.floor(random() * onwards.length)] ?? to.streets[0] ?? walker.street;
  walker.distance = 0;
}
