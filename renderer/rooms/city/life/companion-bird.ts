/*
 * Blends two places: a point that runs round an oval above `centre`, and a fixed perch. `landing`
 * tells how far the bird has gone from the first to the second. `set` decides whether there is a
 * bird and picks the perch, `frame` moves and draws it, and `middle` reads the place that the last
 * frame left in `drawn`, so it belongs after `frame`.
 */
import { MathUtils, type Scene, Vector3 } from "three";
import type { CityPlan } from "@/renderer/rooms/city/city-plan";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { type CityLight, HEIGHT_MAP_SIDE } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import type { RoomCompanion } from "@/renderer/rooms/engine/room";
import { Spring } from "@/renderer/rooms/engine/spring";
import { COMPANION_SPRITES } from "./companion-sprites";

/** The assistant: a seabird that circles over the call's cars, and perches on a roof while it's silenced. */
export type CompanionBird = Readonly<{
  set(companion: RoomCompanion | undefined): void;
  /** `middle` lies between the call's cars, where there are any. */
  frame(time: number, dt: number, middle: Readonly<Vector3> | undefined): void;
  /** Writes where its name belongs. False while there is no assistant. */
  middle(out: Vector3): boolean;
  setResolution(columns: number, rows: number): void;
  dispose(): void;
}>;

/** Distances in map units, heights in art pixels, turns in radians per second. */
const COMPANION_FLIGHT = {
  height: 34,
  bob: 2,
  radius: { x: 0.7, z: 0.56 },
  idleTurn: 0.32,
  busyTurn: 0.7,
  start: { x: 80, z: 78 },
} as const;

export function buildCompanionBird(
  scene: Scene,
  plan: CityPlan,
  light: CityLight,
  heights: Uint8Array,
  reducedMotion: boolean,
): CompanionBird {
  const flight = COMPANION_FLIGHT;
  const atlas = buildSpriteAtlas(COMPANION_SPRITES);
  // Room for two: the bird at 0 and its shadow at 1.
  const batch = new SpriteBatch(scene, atlas.texture, light, 2, { dynamic: true, depthBias: 0.2 });
  // The oval glides after the cars when their middle jumps. Without cars the springs aren't
  // stepped, and the bird goes on circling where it is.
  const centre = {
    x: new Spring(flight.start.x, { duration: 4, bounce: 0 }),
    z: new Spring(flight.start.z, { duration: 4, bounce: 0 }),
  };
  const landing = new Spring(0, { duration: 2.4, bounce: 0 });
  // Where the last frame put the bird; all zero before the first one.
  const drawn = new Vector3();
  const perch = new Vector3();
  let companion: RoomCompanion | undefined;
  let isSilenced = false;
  // Added up frame by frame: worked out as `time` times the rate, it would jump whenever the bird
  // gets busy or idle.
  let angle = 0;

  /** Of whatever is tallest there, in art pixels. */
  function topAt(x: number, z: number): number {
    // Eight texels per map unit, so 84.5 is texel 676. Places beyond the map take its edge.
    const texel = (place: number) => MathUtils.clamp(Math.floor(place * 8), 0, HEIGHT_MAP_SIDE - 1);
    // The map's rows run along z. Where it is lower than the plan's ground, the ground counts.
    return Math.max(heights[texel(z) * HEIGHT_MAP_SIDE + texel(x)] ?? 0, plan.heightAt(x, z));
  }

  /** Takes the highest roof around. */
  function choosePerch(x: number, z: number): void {
    let best = topAt(x, z);
    perch.set(x, worldHeight(best), z);
    // 81 places, half a unit apart and up to 2 units away in each direction.
    for (let south = -2; south <= 2; south += 0.5) {
      for (let east = -2; east <= 2; east += 0.5) {
        const top = topAt(x + east, z + south);
        // A tie keeps the earlier place, so over level ground the bird comes straight down.
        if (top <= best) continue;
        best = top;
        perch.set(x + east, worldHeight(top), z + south);
      }
    }
  }

  return {
    set(next) {
      const wasSilenced = isSilenced;
      isSilenced = next?.isSilenced ?? false;
      // Only when the silence begins, so later calls don't move the perch under a sitting bird.
      // Before the first frame `drawn` is zero, and the centre is used.
      if (isSilenced && !wasSilenced) choosePerch(drawn.x || centre.x.value, drawn.z || centre.z.value);
      companion = next;
    },
    frame(time, dt, middle) {
      if (!companion) {
        // Hides the bird and its shadow at once; the springs and the angle keep their values.
        batch.count = 0;
        return;
      }
      if (middle) {
        centre.x.step(middle.x, dt);
        centre.z.step(middle.z, dt);
      }
      const isBusy = companion.isSpeaking || companion.isWorking;
      if (!reducedMotion) angle += (isBusy ? flight.busyTurn : flight.idleTurn) * dt;
      const x = centre.x.value + Math.cos(angle) * flight.radius.x;
      const z = centre.z.value + Math.sin(angle) * flight.radius.z;
      const height = plan.heightAt(x, z) + flight.height + Math.sin(time * 0.9) * flight.bob;

      if (reducedMotion) landing.value = isSilenced ? 1 : 0;
      else landing.step(isSilenced ? 1 : 0, dt);
      // `perch` stays set after the silence ends, because the way back up starts from it.
      drawn.set(x, worldHeight(height), z).lerp(perch, MathUtils.clamp(landing.value, 0, 1));

      // The oval is 0.8 times as deep as it is wide, so x + z falls while 0.8 * cos is below sin.
      // At angle 0 the bird looks right, a quarter turn later left.
      const isLeftward = 0.8 * Math.cos(angle) < Math.sin(angle);
      const pose = birdPose(companion, landing.value, reducedMotion ? undefined : time);
      batch.draw(0, atlas.cells[pose], drawn.x, drawn.y, drawn.z, isLeftward);
      // The shadow goes shortly before the bird folds up, which `birdPose` does above 0.92.
      const isFlying = landing.value < 0.9;
      if (isFlying) {
        batch.draw(1, atlas.cells.shadow, drawn.x, worldHeight(topAt(drawn.x, drawn.z)), drawn.z);
      }
      batch.count = isFlying ? 2 : 1;
    },
    middle(out) {
      if (!companion) return false;
      out.copy(drawn);
      // Lifts the name 2 art pixels above the bird's point.
      out.y += worldHeight(2);
      return true;
    },
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      atlas.texture.dispose();
    },
  };
}

/** `landed` from 0 in the air to 1 on its perch. Without a `time` it holds its wings still. */
function birdPose(
  { isSpeaking, isWorking }: RoomCompanion,
  landed: number,
  time: number | undefined,
): keyof typeof COMPANION_SPRITES {
  // Without a time this is 1, so speaking holds `squawk` and working holds `chip`.
  const beat = (rate: number) => (time === undefined ? 1 : Math.sin(time * rate));
  // Comes first, so on the perch speaking only wakes it and work doesn't show.
  if (landed > 0.92) return isSpeaking ? "awake" : "perched";
  if (isSpeaking) return beat(14) > 0 ? "squawk" : "down";
  if (isWorking) return beat(8) > 0 ? "chip" : "down";
  // The slow sine is above 0.75 for about 2 s out of every 9, and an idle bird flaps only then.
  if (time === undefined || beat(0.7) <= 0.75) return "glide";
  // Between 0.3 and -0.3 it shows `glide`, which puts a middle pose between the strokes.
  if (beat(12) > 0.3) return "up";
  return beat(12) < -0.3 ? "down" : "glide";
}
