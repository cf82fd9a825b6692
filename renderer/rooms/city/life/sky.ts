/*
 * Draws the air traffic over the city into one sprite batch that is filled anew in each frame.
 * Where an aircraft is follows from the time alone, by a fixed schedule or a closed lap; only the
 * jets keep a start time of their own, because reactions can bring it forward. Airliner and jets
 * lay puffs into a shared trail, which is drawn after them in the same frame. With reduced motion
 * the time stays at 0, when no scheduled flight has begun, which leaves the blimp and its shadow.
 */
import { MathUtils, Vector2 } from "three";
import type { CityFeature, CityFeatureContext, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import { buildSpriteAtlas } from "@/renderer/rooms/city/sprites/sprite-atlas";
import { SpriteBatch } from "@/renderer/rooms/city/sprites/sprite-batch";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { every } from "@/renderer/rooms/engine/every";
import { AIRCRAFT_SPRITES } from "./aircraft-sprites";
import { AircraftTrail } from "./aircraft-trail";
import { addCloudShadows } from "./cloud-shadows";

/** Clouds' shadows, an airliner, a blimp, a helicopter, and jets that also come when many people react at once. */
export const sky: CityFeature = { build: buildSky };

// Places in map units, heights in art pixels, times in seconds.
const AIRLINER = {
  first: 20,
  every: 170,
  seconds: 46,
  from: [21.5, 31.7],
  to: [129.5, 122.9],
  height: 104,
} as const;
const CONTRAIL_EVERY_S = 0.2;
const BLIMP = { lap: 420, x: 74, z: 79, radius: [12, 8], height: 62 } as const;
const HELICOPTER = { first: 75, every: 260, seconds: 64, radius: 6, x: 78, z: 77, height: 52 } as const;
const JETS = { first: 100, every: 480, seconds: 26, from: [36, 33], to: [124, 121], height: 74 } as const;
/** Map units behind the leader and aside. An odd number, or the trails of every other jet would thin out first. */
const FORMATION = [
  [0, 0],
  [1.5, 1.3],
  [1.5, -1.3],
  [3, 2.6],
  [3, -2.6],
] as const;
/**
 * Five jets at this pace lay about 42 puffs a second, or some 1080 in a pass of 26 seconds.
 */
const JET_SMOKE_EVERY_S = 0.12;
const JETS_CALL = { reactions: 6, leastGapS: 60 } as const;
const TRAIL_SIZE = 420;
/**
 * Besides the trail a frame adds at most nine sprites: the airliner, the blimp and its shadow, the
 * helicopter and five jets. Raise this when adding aircraft or enlarging TRAIL_SIZE.
 */
const MOST_SPRITES = 436;
/** In map units a second. */
const BREEZE = { x: 0.32, z: 0.14 } as const;

function buildSky({ scene, plan, light, reducedMotion }: CityFeatureContext): CityFeatureHandle {
  const atlas = buildSpriteAtlas(AIRCRAFT_SPRITES);
  const { cells } = atlas;
  const batch = new SpriteBatch(scene, atlas.texture, light, MOST_SPRITES, { dynamic: true, depthBias: 0 });
  const clouds = reducedMotion ? undefined : addCloudShadows(scene, light);
  const trail = new AircraftTrail(TRAIL_SIZE);
  const jetsWay = new Vector2(JETS.to[0] - JETS.from[0], JETS.to[1] - JETS.from[1]).normalize();
  const isContrailDue = every(CONTRAIL_EVERY_S);
  const isJetSmokeDue = every(JET_SMOKE_EVERY_S);
  let jetsStart: number = JETS.first;

  function flyAirliner(time: number, night: number): void {
    const part = passAt(AIRLINER, time);
    if (part === undefined) return;
    const x = MathUtils.lerp(AIRLINER.from[0], AIRLINER.to[0], part);
    const z = MathUtils.lerp(AIRLINER.from[1], AIRLINER.to[1], part);
    batch.add(cells.plane, x, AIRLINER.height, z);
    // 0.38 to 0.45 is the slope of the route, 91.2 to 108, so the puffs lie straight behind the
    // plane. A new route needs new offsets.
    if (night < 0.6 && isContrailDue(time)) trail.lay(x - 0.45, AIRLINER.height, z - 0.38);
  }

  function flyBlimp(time: number): void {
    const angle = (time / BLIMP.lap) * 2 * Math.PI;
    const [radiusX, radiusZ] = BLIMP.radius;
    const x = BLIMP.x + Math.cos(angle) * radiusX;
    const z = BLIMP.z + Math.sin(angle) * radiusZ;
    const height = BLIMP.height + Math.sin(time * 0.4) * 1.2;
    // The lap moves by (-sin * radiusX, cos * radiusZ). The sprite is mirrored where these two
    // don't add up to more than 0.
    const isLeftward = Math.cos(angle) * radiusZ <= Math.sin(angle) * radiusX;
    batch.add(cells.blimp, x, height, z, isLeftward);

    const sun = light.uniforms.sunDir.value;
    // The reach is divided by sun.y, so a sun near the horizon would throw the shadow endlessly
    // far.
    if (sun.y <= 0.05) return;
    // Measured down to sea level. The ground's height only lifts the sprite afterwards and doesn't
    // shorten the way.
    const reach = worldHeight(height) / sun.y;
    const shadowX = x - sun.x * reach;
    const shadowZ = z - sun.z * reach;
    const ground = Math.max(0.1, plan.heightAt(shadowX, shadowZ) + 0.3);
    batch.add(cells.blimpShadow, shadowX, ground, shadowZ, isLeftward);
  }

  /** It comes from afar, goes round twice and leaves. */
  function flyHelicopter(time: number): void {
    const part = passAt(HELICOPTER, time);
    if (part === undefined) return;
    const angle = part * 4 * Math.PI;
    // 22 * 8 makes the cube add 22 at both ends: the radius is 28 at part 0, 8.75 at 0.25 and 6 at
    // 0.5.
    const radius = HELICOPTER.radius + 22 * 8 * Math.abs(part - 0.5) ** 3;
    batch.add(
      Math.floor(time * 14) % 2 === 1 ? cells.heliA : cells.heliB,
      HELICOPTER.x + Math.cos(angle) * radius,
      HELICOPTER.height + Math.sin(time * 0.9) * 1.5,
      HELICOPTER.z + Math.sin(angle) * radius * 0.8,
      Math.cos(angle) * 0.8 <= Math.sin(angle),
    );
  }

  function flyJets(time: number, night: number, reactions: number): void {
    // A call restarts the schedule, so the next regular pass comes 480 seconds after it. Before
    // second 160 no call is heard, as the gap also counts from the first planned start.
    const isCalled = reactions >= JETS_CALL.reactions && time - jetsStart > JETS_CALL.leastGapS;
    if (isCalled && night < 0.5) jetsStart = time;
    else if (time > jetsStart + JETS.every) jetsStart += JETS.every;
    const part = (time - jetsStart) / JETS.seconds;
    // The start time moves on at night too; the jets just aren't drawn, even if night falls in the
    // middle of a pass.
    if (part < 0 || part >= 1 || night >= 0.5) return;

    // Asked once for the whole formation, so that all five lay their puffs in the same frame.
    const isSmoking = isJetSmokeDue(time);
    for (const [behind, aside] of FORMATION) {
      // (-y, x) is at a right angle to the way. Here both parts are 0.707, so the jet at [1.5,
      // 1.3] is 1.98 back in x and 0.14 in z.
      const x = MathUtils.lerp(JETS.from[0], JETS.to[0], part) - jetsWay.x * behind - jetsWay.y * aside;
      const z = MathUtils.lerp(JETS.from[1], JETS.to[1], part) - jetsWay.y * behind + jetsWay.x * aside;
      batch.add(cells.jet, x, JETS.height, z);
      if (isSmoking) trail.lay(x - jetsWay.x * 0.3, JETS.height, z - jetsWay.y * 0.3);
    }
  }

  return {
    frame({ time: now, dt, night, mood }) {
      const time = reducedMotion ? 0 : now;
      const step = reducedMotion ? 0 : Math.min(dt, 0.1);
      batch.begin();
      clouds?.breeze.set(time * BREEZE.x, time * BREEZE.z);
      flyAirliner(time, night);
      flyBlimp(time);
      flyHelicopter(time);
      flyJets(time, night, mood.reactions);
      trail.draw(step, batch, cells);
      batch.end();
    },
    setResolution: (columns, rows) => batch.setResolution(columns, rows),
    dispose() {
      batch.dispose();
      atlas.texture.dispose();
      clouds?.dispose();
    },
  };
}

type Schedule = Readonly<{ first: number; every: number; seconds: number }>;

/** How much of its flight an aircraft has behind it, from 0 to 1. Nothing while it's away. */
function passAt({ first, every, seconds }: Schedule, time: number): number | undefined {
  // For the airliner, time 200 gives 180 % 170 = 10 and a part of 10 / 46, about 0.22. A flight
  // has to be shorter than its interval, or the next one cuts it off.
  const since = MathUtils.euclideanModulo(time - first, every);
  return time > first && since < seconds ? since / seconds : undefined;
}
