/*
 * Plays ten-second pitches by the clock: the time gives the pitch's number and the seconds into
 * it, and these decide who is drawn where. Between frames it keeps the current pitch, the last
 * splash and a called home run. Each frame fills one sprite batch anew, with the game first and
 * the water after it. That order matters, as the play sets the time of a splash, which the kayaks
 * then need to set out.
 */
import type { Scene } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityMood } from "@/renderer/rooms/city/city-feature";
import type { CityPoint } from "@/renderer/rooms/city/city-places";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import type { CityLight } from "@/renderer/rooms/city/view/city-light";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { createKayaks } from "./ballpark-kayaks";
import { FIELDERS, type Pitch, throwPitch } from "./ballpark-pitches";
import {
  BASES,
  HOME_PLATE,
  MOUND,
  PARK_SCALE,
  type ParkPoint,
  SPLASH,
  TO_CENTRE_FIELD,
  TO_RIGHT_FIELD,
} from "./ballpark-places";
import { BALLPARK_SPRITES } from "./ballpark-sprites";
import { homeRunSplash } from "./home-run-splash";

type Needs = Readonly<{
  scene: Scene;
  light: CityLight;
  reducedMotion: boolean;
  /** Heights in art pixels, of the field and of the water beside it. */
  ground: number;
  water: number;
  /** Places on the water: away from the shore, and along it. */
  covePlace(out: number, aside: number): CityPoint;
  /** Where home runs come down. */
  splash: Readonly<CityPoint>;
}>;

export type BallGame = Readonly<{
  frame(time: number, dt: number, mood: Pick<CityMood, "reactions">, zoom: number): void;
  setResolution(columns: number, rows: number): void;
  dispose(): void;
}>;

const PITCH_S = 10;
/** In the last ten seconds. */
const REACTIONS_FOR_A_HOME_RUN = 6;

/** From farther away, the players would bury their field. */
const LEAST_ZOOM = 1.5;

const CATCH: ParkPoint = [-0.015, 0];
const BATTER: ParkPoint = [0.005, -0.045];
const CATCHER: ParkPoint = [-0.05, 0];
const UMPIRE: ParkPoint = [-0.085, 0.02];
const FOUL_SPOTS: readonly [ParkPoint, ParkPoint] = [
  [0.12, -0.3],
  [0.14, 0.3],
];
/** A long ball goes back to second base. */
const RELAY: ParkPoint = [0.235, 0.01];
const [HOME, FIRST] = BASES as readonly [ParkPoint, ParkPoint];

/** An endless ball game. A burst of reactions makes its next pitch a home run. */
export function createBallGame({
  scene,
  light,
  reducedMotion,
  ground,
  water,
  covePlace,
  splash,
}: Needs): BallGame {
  // One fixed seed serves both the kayaks and the pitches. The kayaks take their numbers first,
  // three each, so a change to their count also changes the pitches that follow.
  const random = seededRandom(hashText("san francisco giants"));
  const { texture, cells } = buildSpriteAtlas(BALLPARK_SPRITES, { fine: true });
  const batch = new SpriteBatch(scene, texture, light, 40, { dynamic: true });
  const kayaks = createKayaks({ random, covePlace, splash, water, reducedMotion });
  let isNear = true;
  let reactions = 0;
  let isHomeRunCalled = false;
  let pitchIndex = -1;
  let pitch: Pitch = { outcome: "take", target: HOME, chaser: -1 };
  // So far in the past that no splash, ripple or chase shows before the first home run.
  let splashedAt = Number.NEGATIVE_INFINITY;

  /** Somebody or something on the way between two places, so many art pixels above the ground. */
  function put(key: keyof typeof cells, from: ParkPoint, to = from, part = 0, height = 0): void {
    // From afar the ball is all that is left of the game. The splash and the kayaks do not come
    // through here, and stay.
    if (!isNear && key !== "ball") return;
    const along = from[0] + (to[0] - from[0]) * part;
    const across = from[1] + (to[1] - from[1]) * part;
    batch.add(
      cells[key],
      HOME_PLATE.x + PARK_SCALE * (along * TO_CENTRE_FIELD.x + across * TO_RIGHT_FIELD.x),
      ground + height,
      HOME_PLATE.z + PARK_SCALE * (along * TO_CENTRE_FIELD.z + across * TO_RIGHT_FIELD.z),
    );
  }

  function play(time: number): void {
    const index = Math.floor(time / PITCH_S);
    const seconds = time - index * PITCH_S;
    // Holds on a pitch's first frame. A call is used up here, so one that comes in the middle of a
    // pitch waits for the next.
    if (index !== pitchIndex) {
      pitchIndex = index;
      pitch = throwPitch(random, isHomeRunCalled);
      isHomeRunCalled = false;
    }
    const { outcome } = pitch;
    put(seconds > 1.2 && seconds < 1.8 ? "pitcherKick" : "pitcherSet", MOUND);
    if (isBetween(seconds, 1.8, 2.2)) put("ball", MOUND, CATCH, (seconds - 1.8) / 0.4, 2);
    if (outcome === "take" && isBetween(seconds, 3, 3.5)) put("ball", CATCH, MOUND, (seconds - 3) / 0.5, 2);
    if (outcome === "foul" && isBetween(seconds, 2.2, 3.2)) {
      const part = seconds - 2.2;
      put("ball", CATCH, FOUL_SPOTS[index % 2 === 0 ? 0 : 1], part, Math.sin(Math.PI * part) * 6);
    }
    if (outcome === "hit") playHit(seconds);
    if (outcome === "homer") playHomeRun(time, seconds);

    // The runner replaces the batter after 2.4 seconds. `playHit` and `playHomeRun` use the same
    // bound, or both or neither would be drawn at the change. From 6 seconds after a hit, the
    // batter's place is empty until the next pitch.
    const isRunning = (outcome === "hit" || outcome === "homer") && seconds > 2.4;
    const isSwinging = outcome !== "take" && isBetween(seconds, 2.15, 2.6);
    if (!isRunning) put(isSwinging ? "batterSwing" : "batter", BATTER);
    for (const [fielder, spot] of FIELDERS.entries()) {
      const part = outcome === "hit" && fielder === pitch.chaser ? chasePart(seconds) : 0;
      put("fielder", spot, pitch.target, part);
    }
  }

  function playHit(seconds: number): void {
    if (isBetween(seconds, 2.2, 3.4)) {
      const part = (seconds - 2.2) / 1.2;
      put("ball", CATCH, pitch.target, part, Math.sin(Math.PI * part) * 4);
    }
    if (isBetween(seconds, 4, 4.8)) put("ball", pitch.target, RELAY, (seconds - 4) / 0.8, 2);
    if (seconds > 2.4 && seconds < 6) put("runner", HOME, FIRST, share((seconds - 2.4) / 2.2));
  }

  function playHomeRun(time: number, seconds: number): void {
    if (isBetween(seconds, 2.2, 4.4)) {
      const part = (seconds - 2.2) / 2.2;
      // The last term leads the arc from the field's level to the water's: at the end the sine is
      // 0 and the height is `water - ground`, so the ball lands on the water.
      put("ball", CATCH, SPLASH, part, Math.sin(Math.PI * part) * 12 + (water - ground) * part);
    }
    // Holds once in a home run: for the rest of the pitch, less than ten seconds have passed since
    // the splash.
    if (seconds >= 4.4 && time - splashedAt > PITCH_S) {
      splashedAt = time;
      homeRunSplash.at = time;
      kayaks.chase();
    }
    if (seconds <= 2.4) return;
    // At 5.1 seconds the share is 0.5, thus 2 of 4 bases, and the runner is on second. From 7.8 on
    // the leg is held at 3 with a part of 1, and the missing fifth base falls back to home.
    const bases = share((seconds - 2.4) / 5.4) * BASES.length;
    const leg = Math.min(BASES.length - 1, Math.floor(bases));
    put("runner", BASES[leg] ?? HOME, BASES[leg + 1] ?? HOME, bases - leg);
  }

  return {
    frame(time, dt, mood, zoom) {
      isNear = zoom >= LEAST_ZOOM;
      // It takes a rise: from 5 to 6 calls a home run, while staying at 6 or falling from 8 to 7
      // does not.
      if (mood.reactions > reactions && mood.reactions >= REACTIONS_FOR_A_HOME_RUN) isHomeRunCalled = true;
      reactions = mood.reactions;
      batch.begin();
      if (reducedMotion) {
        put("pitcherSet", MOUND);
        put("batter", BATTER);
        for (const spot of FIELDERS) put("fielder", spot);
      } else {
        play(time);
      }
      put("catcher", CATCHER);
      put("umpire", UMPIRE);

      const sinceSplash = time - splashedAt;
      if (sinceSplash < 1.2) batch.add(cells.splash, splash.x, water, splash.z);
      else if (sinceSplash < 3.5 && !kayaks.hasBall) batch.add(cells.ripple, splash.x, water, splash.z);
      kayaks.frame(time, dt, sinceSplash, batch, cells);
      batch.end();
    },
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      texture.dispose();
    },
  };
}

const isBetween = (value: number, from: number, to: number): boolean => value >= from && value < to;
const share = (value: number): number => Math.min(1, Math.max(0, value));

/** How far a fielder is on the way to the ball: there, and later back again. */
function chasePart(seconds: number): number {
  // The way out lasts from 2.2 to 3.4 seconds. The fielder waits until 4.8, when the throw has
  // ended, and is back at 6.8; at 5.8 the part is 0.85 * 0.5 = 0.425. The factor stops the run
  // short of where the ball lands.
  return 0.85 * share(seconds < 3.4 ? (seconds - 2.2) / 1.2 : 1 - (seconds - 4.8) / 2);
}
