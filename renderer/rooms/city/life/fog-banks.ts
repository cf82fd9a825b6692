import {
  DynamicDrawUsage,
  type InstancedBufferAttribute,
  MathUtils,
  PlaneGeometry,
  ShaderMaterial,
  Vector2,
} from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import type { CityFeature, CityFeatureContext, CityFeatureHandle } from "@/renderer/rooms/city/city-feature";
import { cityPoint } from "@/renderer/rooms/city/city-places";
import { type PathPoint, RoundedPath } from "@/renderer/rooms/city/motion/rounded-path";
import { keysAround } from "@/renderer/rooms/city/view/city-light";
import { worldHeight } from "@/renderer/rooms/city/view/pixel-camera";
import { hashText } from "@/renderer/rooms/engine/hash-text";
import { instancedShape } from "@/renderer/rooms/engine/instanced-shape";
import { addSceneMesh } from "@/renderer/rooms/engine/scene-mesh";
import { Spring } from "@/renderer/rooms/engine/spring";
import { FOG_FRAGMENT, FOG_VERTEX } from "./fog-shader";

/** Karl, the city's fog: he comes in from the ocean in the evening, and comes closer when a call falls silent. */
export const fogBanks: CityFeature = { build: buildFogBanks };

/** Distances in map units, heights in art pixels. */
type FogStream = Readonly<{
  way: readonly PathPoint[];
  /** How far its balls lie beside the way at most. */
  spread: number;
  /** How far it reaches along its way in clear air and in full fog. */
  front: readonly [clear: number, full: number];
  /** It doesn't advance in less fog than this. */
  lag: number;
  puffs: number;
  size: readonly [least: number, most: number];
  lift: number;
}>;

const place = (latitude: number, longitude: number): PathPoint => {
  const { x, z } = cityPoint(latitude, longitude);
  return [x, z];
};

/** Through the Golden Gate, over the Presidio, and up from Ocean Beach. */
const FOG_STREAMS: readonly FogStream[] = [
  {
    way: [[26, 61], [44, 60.8], [52, 60.6], place(37.8199, -122.4783), [63, 59.5], [68, 58.8], [73, 58.5]],
    spread: 1.9,
    front: [28, 53],
    lag: 0,
    puffs: 110,
    size: [1.1, 2.2],
    lift: 3,
  },
  {
    way: [[26, 71], [46, 71], [53, 72], place(37.7936, -122.4836), [61, 74.2], [65, 75.5], [68, 76.5]],
    spread: 1.9,
    front: [26, 44],
    lag: 0.3,
    puffs: 84,
    size: [1.2, 2.1],
    lift: 3,
  },
  {
    way: [[26, 82], [44, 82], place(37.7805, -122.5115), [56, 81], [61, 80.5], [65, 80.2]],
    spread: 2.8,
    front: [24, 38],
    lag: 0.5,
    puffs: 84,
    size: [1.2, 2.1],
    lift: 2,
  },
];
const CORNER_RADIUS = 3;

const FOG_BY_MINUTE = [
  { minute: 0, fog: 0.32 },
  { minute: 8, fog: 0.52 },
  { minute: 14, fog: 0.72 },
  { minute: 24, fog: 0.92 },
  { minute: 36, fog: 1 },
  { minute: 40, fog: 0.95 },
  { minute: 46, fog: 0.55 },
  { minute: 52, fog: 0.18 },
  { minute: 60, fog: 0.32 },
] as const;

/** What a long silence adds. */
const FOG_HUSH = { afterS: 20, fullAfterS: 60, most: 0.28 } as const;
const MOST_FOG = 1.15;
const DRIFT_PER_S = 0.12;
/** How much lower than wide a ball is. */
const SQUASH = 0.52;

type FogBall = Readonly<{
  stream: FogStream;
  path: RoundedPath;
  /** Its place in the stream, from 0 to 1. */
  along: number;
  across: number;
  size: number;
  lift: number;
  sway: number;
  seed: number;
}>;

function buildFogBanks({ scene, plan, light, reducedMotion }: CityFeatureContext): CityFeatureHandle {
  const balls = rollBalls();
  const geometry = instancedShape(new PlaneGeometry(2, 2), balls.length, {
    puff: new Float32Array(balls.length * 4),
    look: new Float32Array(balls.length * 2),
  });
  const puff = geometry.getAttribute("puff") as InstancedBufferAttribute;
  const look = geometry.getAttribute("look") as InstancedBufferAttribute;
  puff.setUsage(DynamicDrawUsage);
  look.setUsage(DynamicDrawUsage);
  const resolution = new Vector2(1, 1);
  const material = new ShaderMaterial({
    uniforms: { ...light.uniforms, resolution: { value: resolution } },
    vertexShader: FOG_VERTEX,
    fragmentShader: FOG_FRAGMENT,
  });
  const { dispose } = addSceneMesh(scene, geometry, material);
  const thickening = new Spring(0, { duration: 14, bounce: 0 });
  const pose = { x: 0, z: 0, heading: 0 };
  let drift = 0;

  /** Puts a ball into a slot, unless it has melted away. */
  function place(
    { stream, path, along, across, size, lift, sway, seed }: FogBall,
    fog: number,
    slot: number,
  ) {
    const advance = MathUtils.clamp((fog - stream.lag) / (1 - stream.lag), 0, 1);
    // Beyond the way's end balls would vanish all at once.
    const front = Math.min(path.length, MathUtils.lerp(stream.front[0], stream.front[1], advance));
    const way = MathUtils.euclideanModulo(along * path.length + drift, path.length);
    const fade = ramp(front, front - 7, way) * ramp(0, 4, way);
    if (fade < 0.08) return false;
    path.at(way, pose);
    const aside = across + Math.sin(drift * 0.4 + sway) * 0.35;
    const x = pose.x + Math.sin(pose.heading) * aside;
    const z = pose.z + Math.cos(pose.heading) * aside;
    const height = Math.max(0, plan.heightAt(x, z)) + lift * (0.6 + 0.4 * fade);
    puff.setXYZW(slot, x, worldHeight(height), z, size * (0.35 + 0.65 * fade));
    look.setXY(slot, SQUASH * (0.85 + seed * 0.3), seed);
    return true;
  }

  return {
    frame({ dt, mood }) {
      const hush = ramp(FOG_HUSH.afterS, FOG_HUSH.fullAfterS, mood.quiet) * FOG_HUSH.most;
      const fog = Math.min(MOST_FOG, fogAt(mood.minutes) + thickening.step(hush, Math.min(dt, 0.1)));
      if (!reducedMotion) drift += dt * DRIFT_PER_S;
      let shown = 0;
      for (const ball of balls) if (place(ball, fog, shown)) shown++;
      geometry.instanceCount = shown;
      puff.needsUpdate = true;
      look.needsUpdate = true;
    },
    setResolution: (columns, rows) => void resolution.set(columns, rows),
    dispose,
  };
}

/** The same at every opening. */
function rollBalls(): FogBall[] {
  const random = seededRandom(hashText("karl the fog"));
  return FOG_STREAMS.flatMap((stream) => {
    const path = new RoundedPath(stream.way, CORNER_RADIUS);
    return Array.from({ length: stream.puffs }, (_, index): FogBall => {
      // Wisps ride on top of the bank.
      const isWisp = random() < 0.35;
      return {
        stream,
        path,
        along: (index + random() * 0.8) / stream.puffs,
        across: (random() * 2 - 1) * stream.spread * (isWisp ? 0.6 : 1),
        size: MathUtils.lerp(...stream.size, random()) * (isWisp ? 0.7 : 1),
        lift: stream.lift + (isWisp ? 4 + random() * 3 : random() * 2),
        sway: random() * 2 * Math.PI,
        seed: random(),
      };
    });
  });
}

function fogAt(minutes: number): number {
  const { from, to, part } = keysAround(FOG_BY_MINUTE, minutes);
  return MathUtils.lerp(from.fog, to.fog, 0.5 - Math.cos(Math.PI * part) / 2);
}

/** From 0 at `from` to 1 at `to`, whichever of the two is larger. */
const ramp = (from: number, to: number, value: number): number =>
  MathUtils.clamp((value - from) / (to - from), 0, 1);
