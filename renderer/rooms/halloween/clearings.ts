import { layoutLanterns } from "./lantern-layout";
import { FIRE_SPOT, pathX, placesFor } from "./places";

/** Where things may be strewn. The room fills up to so many people without a stone under anybody. */
const MOST_PEOPLE = 12;

export const STREW_FIELD = { across: 9.5, back: -7, front: 4.2 } as const;
const STAGE_CLEAR = { across: 5.2, back: -2.6, front: 1.35 };
const PATH_MARGIN = 0.55;
/** Around a place, to each side, behind it and before it. */
const BOX = { aside: 0.6, behind: 0.45, before: 1.15 };

const ARRANGEMENTS = Array.from({ length: MOST_PEOPLE }, (_, index) => placesFor(index + 1));
const PLACES = ARRANGEMENTS.flat();
const CIRCLES = [
  { ...FIRE_SPOT, reach: 1.2 },
  ...ARRANGEMENTS.flatMap((places) => {
    const { lanterns, post, fence } = layoutLanterns(places);
    return [
      ...lanterns.map(([x, z]) => ({ x, z, reach: 0.5 })),
      { x: post[0] + 0.3, z: post[1], reach: 0.75 },
      { x: fence[0] + 0.3, z: fence[1], reach: 1.35 },
    ];
  }),
];

/** Whether nobody and nothing of the gathering ever stands there. */
export function isClear(x: number, z: number, margin = 0): boolean {
  const isOnPlace = PLACES.some((place) => {
    const before = z - place.z;
    const isBeside = Math.abs(x - place.x) - margin < BOX.aside;
    return isBeside && before > -BOX.behind - margin && before < BOX.before + margin;
  });
  return (
    !isOnPlace && CIRCLES.every((circle) => Math.hypot(x - circle.x, z - circle.z) > circle.reach + margin)
  );
}

export function canStrew(x: number, z: number, margin: number): boolean {
  const { across, back, front } = STREW_FIELD;
  if (Math.abs(x) > across || z < back || z > front) return false;
  const isOnStage =
    Math.abs(x) < STAGE_CLEAR.across + margin &&
    z > STAGE_CLEAR.back - margin &&
    z < STAGE_CLEAR.front + margin;
  if (isOnStage) return false;
  const isOnPath = z < FIRE_SPOT.z && Math.abs(x - pathX(z, FIRE_SPOT)) < PATH_MARGIN + margin;
  return !isOnPath && isClear(x, z, margin);
}
