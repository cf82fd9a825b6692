/*
 * Moves four things across the sky, driven by the progress values in `SkyEvents`. The station and
 * the wrench are meshes, shown and placed while their progress is defined. Meteors and comet are
 * written anew in each frame, as points in two shared buffers: one for trails, one with larger
 * points for heads. All additions to these have to fall between `begin` and `end`. Every position
 * goes through the caller's `place`, so the paths here are plain numbers across, down and deep.
 */
import {
  BoxGeometry,
  BufferGeometry,
  CapsuleGeometry,
  Color,
  Float32BufferAttribute,
  Group,
  MathUtils,
  Mesh,
  MeshBasicMaterial,
  Points,
  PointsMaterial,
  type Scene,
  SphereGeometry,
  Vector3,
} from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import type { ToonKit } from "@/renderer/rooms/engine/toon-kit";
import { fade } from "./fade";
import type { OrbitSpot } from "./orbit-places";
import { ORBIT_PALETTE } from "./palette";
import type { SkyEvents } from "./sky-events";

export type SetPieces = Readonly<{
  /** Where the wrench is, while it is out. */
  frame(events: Readonly<SkyEvents>, time: number): Vector3 | undefined;
  dispose(): void;
}>;

const SKY_DEPTH = 220;
const TRAIL_POINTS = { meteor: 27, comet: 90 };
/** Its tail is a line with a fainter strand on either side, which part from it toward the end. */
const COMET_STRANDS = { sides: [-1, 1], points: 60, apart: 0.0034, widening: 0.007 };
/** Points around the middle of its head, each as far away and as bright as this. */
const COMET_COMA = [
  { across: 0, down: 0, shine: 1 },
  { across: 0.0068, down: 0, shine: 0.8 },
  { across: 0.0034, down: -0.0034, shine: 0.6 },
  { across: 0.0034, down: 0.0034, shine: 0.6 },
];
/**
 * The height is a parabola over the way across: -0.045 in the middle, and -0.045 + 0.03 * 1.69 =
 * 0.0057 at 1.3, where the head starts. `step` parts the points of the tail, so 90 of them cover
 * about 0.25.
 */
const COMET_PATH = { down: -0.045, sag: 0.03, step: 0.0028 };
/** `step` leaves no gap between two pixels of a trail, also in a wide window. */
const METEOR_FLIGHT = { seconds: 0.9, reach: 0.5, step: 0.004 };
const METEOR_COLOR = new Color(ORBIT_PALETTE.stars[0]).multiplyScalar(1.5);
const COMET_TAIL = [ORBIT_PALETTE.veskLavender, ORBIT_PALETTE.catPink, ORBIT_PALETTE.dusk[3], "#9FF2D0"].map(
  (color) => new Color(color),
);

/** Of one shower. `starts` in seconds after its begin; each falls to the left, by so much down for its way across. */
const METEORS = [
  { starts: 0.2, across: 0.62, down: -0.08, slope: 0.22 },
  { starts: 1.6, across: -0.1, down: -0.12, slope: 0.2 },
  { starts: 2.9, across: 0.88, down: -0.05, slope: 0.26 },
  { starts: 4.1, across: 0.3, down: -0.1, slope: 0.22 },
  { starts: 5.4, across: -0.5, down: -0.06, slope: 0.18 },
  { starts: 6.6, across: 0.55, down: -0.03, slope: 0.24 },
];

/** What passes by: a space station, somebody's lost wrench, meteors and a comet. */
export function createSetPieces(
  scene: Scene,
  toon: ToonKit,
  place: (spot: OrbitSpot, point: Vector3) => Vector3,
): SetPieces {
  const station = buildStation(toon);
  const wrench = buildWrench(toon);
  // Room for all six trails at once and for the comet, whose 90 points and two strands of 60 take
  // 210 of its 270. `add` drops whatever goes beyond the capacity.
  const tails = createSparks(METEORS.length * TRAIL_POINTS.meteor + 3 * TRAIL_POINTS.comet, 1);
  const heads = createSparks(METEORS.length + COMET_COMA.length, 2);
  // Otherwise the renderer orders the two by where they were when it first saw them.
  heads.points.renderOrder = 1;
  const pieces = [station.root, wrench, tails.points, heads.points];
  scene.add(...pieces);
  const meshes = collectDisposables(station.root, wrench);
  // The wrench borrows this material from the kit, so disposing of the pieces must leave it alone.
  meshes.materials.delete(toon.outline);

  const spot = { across: 0, down: 0, depth: 0 };
  const point = new Vector3();
  const tint = new Color();

  // Fills the one shared `spot`, and `point` too unless another target is given, so a result in
  // `point` holds only until the next call. That is enough for `add`, which copies the numbers at
  // once.
  function at(across: number, down: number, depth: number, out = point): Vector3 {
    Object.assign(spot, { across, down, depth });
    return place(spot, out);
  }

  function passStation(progress: number | undefined, time: number): void {
    station.root.visible = progress !== undefined;
    if (progress === undefined) return;
    at(1.25 - 2.5 * progress, -0.03, 70, station.root.position);
    // Only `y` is written. The tilt around the other two axes stays as `buildStation` set it.
    station.root.rotation.y = 0.25 + 0.6 * progress;
    // The panels flare up around progress 0.55 and are back at their faint glow 0.035 away from
    // it, which is 2.45 seconds in a crossing of 70.
    station.panels.emissiveIntensity = 0.05 + 2.4 * (1 - fade(0, 0.035, Math.abs(progress - 0.55)));
    station.light.visible = (1.3 * time) % 1 < 0.2;
  }

  function passWrench(progress: number | undefined, time: number): void {
    wrench.visible = progress !== undefined;
    if (progress === undefined) return;
    at(-1.3 + 2.6 * progress, 0.72 + 0.04 * Math.sin(7 * progress), 12, wrench.position);
    wrench.rotation.set(0.4 * time, 0.25 * time, 0.7 * time);
  }

  // Takes seconds, not a progress. At 2.0 the second meteor has an age of 0.4 / 0.9 = 0.44, has
  // travelled 0.22 and is at -0.32 across, while the first is over. The last one ends at 6.6 +
  // 1.26 = 7.86, within the 9 seconds of a shower.
  function dropMeteors(since: number): void {
    for (const { starts, across, down, slope } of METEORS) {
      const age = (since - starts) / METEOR_FLIGHT.seconds;
      if (age < 0 || age > 1.4) continue;
      // From age 1 on the head is gone, and the trail stands still while `left` dims it until 1.4.
      const travelled = Math.min(age, 1) * METEOR_FLIGHT.reach;
      const left = 1 - fade(1, 1.4, age);
      for (let index = 0; index < TRAIL_POINTS.meteor; index++) {
        const way = travelled - METEOR_FLIGHT.step * index;
        // A young trail must not reach back past its starting point: with 0.05 travelled, it has
        // 13 points instead of 27.
        if (way < 0) break;
        at(across - way, down + slope * way, SKY_DEPTH);
        tails.add(point, METEOR_COLOR, left * (1 - index / TRAIL_POINTS.meteor));
      }
      if (age < 1) heads.add(at(across - travelled, down + slope * travelled, SKY_DEPTH), METEOR_COLOR, 1);
    }
  }

  // The head goes from 1.3 to -1.3, and the tail lies at larger `across`, where the head has been.
  // Each point takes its height from its own `x`, so the tail bends along the path.
  function passComet(progress: number): void {
    const head = 1.3 - 2.6 * progress;
    const shine = fade(0, 0.08, progress) * (1 - fade(0.92, 1, progress));
    for (let index = 0; index < TRAIL_POINTS.comet; index++) {
      const way = index / TRAIL_POINTS.comet;
      const x = head + COMET_PATH.step * index;
      const down = COMET_PATH.down + COMET_PATH.sag * x * x;
      const color = mixAlong(COMET_TAIL, way, tint);
      const scale = 1.3 * shine * (1 - way);
      tails.add(at(x, down, SKY_DEPTH), color, scale);
      // The strands end after two thirds of the tail, and the middle line goes on alone.
      if (index >= COMET_STRANDS.points) continue;
      const apart = COMET_STRANDS.apart + COMET_STRANDS.widening * way;
      for (const side of COMET_STRANDS.sides) {
        tails.add(at(x, down + side * apart, SKY_DEPTH), color, 0.6 * scale);
      }
    }
    const middle = COMET_PATH.down + COMET_PATH.sag * head * head;
    for (const spark of COMET_COMA) {
      const place = at(head + spark.across, middle + spark.down, SKY_DEPTH);
      heads.add(place, METEOR_COLOR, shine * spark.shine);
    }
  }

  return {
    frame(events, time) {
      passStation(events.station, time);
      passWrench(events.wrench, time);
      tails.begin();
      heads.begin();
      // Zero means that a shower or comet has just begun, so both checks ask for `undefined` and
      // not for a falsy value.
      if (events.shower !== undefined) dropMeteors(events.shower);
      if (events.comet !== undefined) passComet(events.comet);
      tails.end();
      heads.end();
      // This is the wrench's own vector and not a copy, so it changes with the next frame.
      return wrench.visible ? wrench.position : undefined;
    },
    dispose() {
      for (const piece of pieces) piece.removeFromParent();
      meshes.dispose();
      tails.dispose();
      heads.dispose();
    },
  };
}

type StationModule = Readonly<{
  at: readonly [x: number, y: number, z: number];
  radius: number;
  length: number;
  turn: number;
}>;

const STATION_MODULES: readonly StationModule[] = [
  { at: [0, -0.12, 0.05], radius: 0.13, length: 0.62, turn: Math.PI / 2 },
  { at: [0.16, -0.34, 0.05], radius: 0.1, length: 0.24, turn: 0 },
  { at: [-0.2, 0.14, 0.05], radius: 0.08, length: 0.16, turn: 0 },
];

function buildStation(toon: ToonKit) {
  const root = new Group();
  root.rotation.set(0.35, 0.25, -0.12);
  // Large enough that its wings and modules can be told apart in the room's pixels.
  root.scale.setScalar(2);
  root.visible = false;
  const truss = new Mesh(new BoxGeometry(2.6, 0.07, 0.07), toon.paint(ORBIT_PALETTE.metal));
  const white = toon.paint(ORBIT_PALETTE.suit);
  const modules = STATION_MODULES.map(({ at, radius, length, turn }) => {
    const module = new Mesh(new CapsuleGeometry(radius, length, 2, 8), white);
    module.position.set(...at);
    module.rotation.z = turn;
    return module;
  });

  // All eight panels share this one material, which is why a single intensity in `passStation`
  // lights them together.
  const panels = toon.paint(ORBIT_PALETTE.wing);
  panels.emissive.set(ORBIT_PALETTE.gold);
  panels.emissiveIntensity = 0.05;
  const wing = new BoxGeometry(0.2, 0.75, 0.02);
  for (const x of [-1.15, -0.85, 0.85, 1.15]) {
    for (const y of [-0.45, 0.45]) {
      const panel = new Mesh(wing, panels);
      panel.position.set(x, y, 0);
      root.add(panel);
    }
  }

  const shine = new MeshBasicMaterial({ color: new Color(ORBIT_PALETTE.catPink).multiplyScalar(1.6) });
  const light = new Mesh(new SphereGeometry(0.06, 6, 4), shine);
  light.position.x = 1.32;
  root.add(truss, ...modules, light);
  return { root, panels, light };
}

function buildWrench(toon: ToonKit): Group {
  const root = new Group();
  root.visible = false;
  const steel = toon.paint(ORBIT_PALETTE.suit);
  const jaw = new BoxGeometry(0.07, 0.15, 0.03);
  const bars = [new Mesh(new BoxGeometry(0.5, 0.07, 0.03), steel)];
  for (const x of [-0.27, 0.27]) {
    for (const y of [-0.049, 0.049]) {
      const bar = new Mesh(jaw, steel);
      bar.position.set(x, y, 0);
      // The sign makes the two ends mirror each other: 0.21 where x and y have the same sign,
      // -0.21 where they differ.
      bar.rotation.z = 0.21 * Math.sign(x * y);
      bars.push(bar);
    }
  }
  for (const bar of bars) bar.add(new Mesh(bar.geometry, toon.outline));
  return root.add(...bars);
}

/** Points whose number and colours are new in each frame. */
function createSparks(capacity: number, size: number) {
  const geometry = new BufferGeometry();
  const positions = new Float32BufferAttribute(new Float32Array(3 * capacity), 3);
  const colors = new Float32BufferAttribute(new Float32Array(3 * capacity), 3);
  geometry.setAttribute("position", positions);
  geometry.setAttribute("color", colors);
  const material = new PointsMaterial({
    size,
    sizeAttenuation: false,
    vertexColors: true,
    transparent: true,
    depthWrite: false,
  });
  const points = new Points(geometry, material);
  // The bounding sphere would be computed once, from the first positions, and the points could
  // then vanish while they are in view.
  points.frustumCulled = false;
  let count = 0;
  return {
    points,
    begin() {
      count = 0;
    },
    add(position: Vector3, color: Color, scale: number) {
      if (count === capacity) return;
      positions.setXYZ(count, position.x, position.y, position.z);
      colors.setXYZ(count, color.r * scale, color.g * scale, color.b * scale);
      count++;
    },
    end() {
      points.visible = count > 0;
      // Entries beyond `count` may still hold points of older frames and must not be drawn.
      geometry.setDrawRange(0, count);
      positions.needsUpdate = true;
      colors.needsUpdate = true;
    },
    dispose() {
      geometry.dispose();
      material.dispose();
    },
  };
}

/** `way` from 0 at the first colour to 1 at the last. */
function mixAlong(colors: readonly Color[], way: number, out: Color): Color {
  const place = way * (colors.length - 1);
  // With four colours, a `way` of 0.5 gives place 1.5, halfway between the second and the third.
  // The limit keeps a `way` of 1 on the last pair, as no colour follows it. There must be at least
  // two colours.
  const index = Math.min(colors.length - 2, Math.floor(place));
  return out.lerpColors(
    colors[index] as Color,
    colors[index + 1] as Color,
    MathUtils.clamp(place - index, 0, 1),
  );
}
