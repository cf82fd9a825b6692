/*
 * Keeps kayaks bobbing at places of their own and sends them to a fallen ball. `chase` opens the
 * race; `frame` then moves each kayak towards the splash until one is near enough, and after that,
 * or when the time is up, towards its home. `frame` also draws them, so it belongs between the
 * batch's begin and end.
 */
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import type { SpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import type { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { type BALLPARK_SPRITES, KAYAK_KEYS } from "./ballpark-sprites";

type Needs = Readonly<{
  random(): number;
  covePlace(out: number, aside: number): CityPoint;
  splash: Readonly<CityPoint>;
  /** The water's height in art pixels. */
  water: number;
  reducedMotion: boolean;
}>;

const KAYAKS = 6;
/** In map units a second. */
const SPEED = 0.11;
const CHASE_S = 12;

/** People who wait on the water for home runs. The first to reach the ball has it. */
export function createKayaks({ random, covePlace, splash, water, reducedMotion }: Needs) {
  const kayaks = Array.from({ length: KAYAKS }, (_, index) => {
    const [out, aside] = [0.35 + 0.11 * index + (random() - 0.5) * 0.05, (random() - 0.5) * 1.2];
    const home = covePlace(out, aside);
    const key = KAYAK_KEYS[index % KAYAK_KEYS.length] ?? "kayakYellow";
    // `at` is a copy, as it is moved in place while `home` has to stay.
    return { home, at: { ...home }, strokes: [key, `${key}1`] as const, phase: random() * 10 };
  });
  let hasBall = false;

  return {
    /** Whether somebody has fetched the ball since it fell. */
    get hasBall() {
      return hasBall;
    },
    /** A ball has fallen into the water. */
    chase() {
      hasBall = false;
    },
    frame(
      time: number,
      dt: number,
      sinceSplash: number,
      batch: SpriteBatch,
      cells: SpriteAtlas<keyof typeof BALLPARK_SPRITES>["cells"],
    ): void {
      const isChasing = !reducedMotion && sinceSplash >= 0.6 && sinceSplash < CHASE_S;
      for (const { home, at, strokes, phase } of kayaks) {
        const goal = isChasing && !hasBall ? splash : home;
        const distance = Math.hypot(goal.x - at.x, goal.z - at.z);
        const isPaddling = !reducedMotion && distance > 0.02;
        if (!reducedMotion && distance > 0.01) {
          // The limit of 1 keeps a long frame from overshooting the goal, and the check above
          // keeps the distance from being zero.
          const part = Math.min(1, (SPEED * dt) / distance);
          at.x += (goal.x - at.x) * part;
          at.z += (goal.z - at.z) * part;
        }
        // Takes effect at once: kayaks later in the list turn for home in this same frame.
        if (goal === splash && distance < 0.03) hasBall = true;
        const stroke = isPaddling && Math.floor(2.5 * time + phase) % 2 === 1 ? strokes[1] : strokes[0];
        const bob = reducedMotion ? 0 : Math.round(0.6 * Math.sin(1.3 * time + phase));
        batch.add(cells[stroke], at.x, water + bob, at.z);
      }
    },
  };
}
