import { type ParkPoint, SPLASH } from "./ballpark-places";

export type Pitch = Readonly<{
  outcome: "take" | "foul" | "hit" | "homer";
  /** Where a ball that is hit comes down. */
  target: ParkPoint;
  /** Who runs after it: a place among the fielders. */
  chaser: number;
}>;

const HOME_RUN_CHANCE = 0.06;

export const FIELDERS: readonly ParkPoint[] = [
  [0.15, 0.155],
  [0.235, 0.075],
  [0.235, -0.085],
  [0.145, -0.165],
  [0.33, -0.21],
  [0.42, -0.01],
  [0.34, 0.2],
];
/** The infield comes first, and leaves the long balls to the others. */
const FIRST_OUTFIELDER = 4;

/** What comes of the next pitch. The people of a call can make it a home run. */
export function throwPitch(random: () => number, isHomeRunCalled: boolean): Pitch {
  const chance = random();
  if (isHomeRunCalled || chance < HOME_RUN_CHANCE) return { outcome: "homer", target: SPLASH, chaser: -1 };
  const angle = (random() - 0.5) * 1.3;
  const distance = 0.26 + 0.2 * random();
  const target: ParkPoint = [distance * Math.cos(angle), distance * Math.sin(angle)];
  return {
    outcome: chance < 0.55 ? "take" : chance < 0.8 ? "foul" : "hit",
    target,
    chaser: nearestOutfielder(target),
  };
}

function nearestOutfielder([along, across]: ParkPoint): number {
  const away = FIELDERS.map(([x, y], index) =>
    index < FIRST_OUTFIELDER ? Number.POSITIVE_INFINITY : Math.hypot(x - along, y - across),
  );
  return away.indexOf(Math.min(...away));
}
