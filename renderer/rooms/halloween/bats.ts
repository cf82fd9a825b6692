/*
 * Animates two groups of bats and times the scares of a Halloween village. A few bats cross in
 * front of the moon at intervals, a larger swarm leaves the turret after `flock`, and scares
 * alternate between two effects of the backdrop. All of it runs from `frame`, which works out the
 * sideways direction that both groups need and returns how frightening the moment is. The bats are
 * made once and then shown or hidden, sharing two geometries and one material.
 */
import { type Camera, Group, Mesh, MeshBasicMaterial, type Scene, SphereGeometry, Vector3 } from "three";
import { batWingGeometry } from "./bat-wing";
import { joint, SIDES } from "./costumes/costume-kit";
import { unitHash } from "./unit-hash";
import type { VillageBackdrop } from "./village-backdrop";

/** How frightening it is, from 0 to 1, and where the scare looks out. */
type Fright = Readonly<{ fright: number; scare: Vector3 | undefined }>;

export type Bats = Readonly<{
  /** A swarm leaves the house. */
  flock(time: number): void;
  frame(camera: Camera, moonward: Vector3, time: number): Fright;
  dispose(): void;
}>;

const CROSSING = { bats: 4, first: 4, lasts: 6.5, restAtLeast: 13, restMore: 8, distance: 300 };
const SWARM = { bats: 16, delay: 0.6, lasts: 7.5 };
const SCARES = { first: 11, restAtLeast: 17, restMore: 11 };
const FRIGHT = { delay: 0.35, lasts: 1.4 };
/**
 * One shared object for all calm frames, so they allocate nothing.
 */
const CALM: Fright = { fright: 0, scare: undefined };
const UP = new Vector3(0, 1, 0);

export function createBats(scene: Scene, backdrop: VillageBackdrop, reducedMotion: boolean): Bats {
  const material = new MeshBasicMaterial({ color: "#0E0A12" });
  const ball = new SphereGeometry(1, 8, 6);
  const wing = batWingGeometry();
  const createBat = () => {
    const root = new Group();
    const body = new Mesh(ball, material);
    body.scale.set(0.35, 0.45, 0.3);
    root.add(body);
    const wings = SIDES.map((side) => {
      // The outer joint mirrors the wing and the inner one flaps. Because the flap happens inside
      // the mirrored space, the same angle on both wings makes them beat symmetrically.
      const mirrored = joint(root, [0, 0, 0]);
      mirrored.scale.x = side;
      const flapping = joint(mirrored, [0, 0, 0]);
      const mesh = new Mesh(wing, material);
      mesh.scale.set(7, 8, 1);
      flapping.add(mesh);
      return flapping;
    });
    root.visible = false;
    scene.add(root);
    return { root, wings };
  };
  const crossing = Array.from({ length: CROSSING.bats }, createBat);
  const swarm = Array.from({ length: SWARM.bats }, createBat);

  const [side, turret, scareAt] = [new Vector3(), new Vector3(), new Vector3()];
  let crossingAt = CROSSING.first;
  let swarmAt = Number.NEGATIVE_INFINITY;
  let scares = 0;
  let scareTime = SCARES.first;
  let frightAt = Number.NEGATIVE_INFINITY;

  /** Out of the tree and at the house's top window, in turn. */
  function playScares(time: number): void {
    if (time <= scareTime) return;
    scares++;
    // Hashing the count varies the pause between 17 and 28 s without real randomness.
    scareTime = time + SCARES.restAtLeast + SCARES.restMore * unitHash(scares);
    // The first scare has count 1 and is therefore a peek. Only peeks set off a fright; a flick
    // returns before that.
    if (scares % 2 === 0) {
      backdrop.flick(time);
      return;
    }
    backdrop.peek(time);
    frightAt = time + FRIGHT.delay;
  }

  function crossMoon(camera: Camera, moonward: Vector3, time: number): void {
    // The first crossing ends at 10.5 s. Setting the next start ahead makes `way` negative, which
    // hides the bats during the pause.
    if (time > crossingAt + CROSSING.lasts) {
      crossingAt = time + CROSSING.restAtLeast + CROSSING.restMore * unitHash(crossingAt);
    }
    const way = (time - crossingAt) / CROSSING.lasts;
    for (const [index, { root, wings }] of crossing.entries()) {
      // Each bat follows 0.07 of the crossing behind the one before, about 0.46 s.
      const own = way - 0.07 * index;
      root.visible = own > 0 && own < 1;
      if (!root.visible) continue;
      const up = -0.06 + 0.08 * own + 0.02 * Math.sin(9 * own + index) + 0.025 * (index % 2);
      // Builds a direction near the moon, stretches it to a fixed distance and adds the camera's
      // position. The bats thus stay in front of the moon wherever the camera moves. The offsets
      // assume that `moonward` has a length of about 1.
      root.position
        .copy(moonward)
        .addScaledVector(side, (own - 0.5) * 0.7 + 0.012 * index)
        .addScaledVector(UP, up)
        .setLength(CROSSING.distance + 6 * index)
        .add(camera.position);
      root.lookAt(camera.position);
      root.scale.setScalar(1.1 - 0.08 * index);
      for (const wing of wings) wing.rotation.z = 0.5 * Math.sin(16 * time + 1.7 * index);
    }
  }

  function swarmOut(camera: Camera, moonward: Vector3, time: number): void {
    const way = (time - swarmAt) / SWARM.lasts;
    const isOut = way >= 0 && way <= 1;
    if (isOut) backdrop.turretAt(turret);
    for (const [index, { root, wings }] of swarm.entries()) {
      // Staggers the departures by up to a quarter of the flight, just under 1.9 s.
      const own = way - 0.25 * unitHash(index + 300);
      root.visible = isOut && own > 0 && own < 0.98;
      if (!root.visible) continue;
      // The target is a scattered point in the sky, and the lerp pulls it back to the turret. At
      // `own` 0 the bat is at the turret, at 0.5 a quarter of the pull is left, and near 1 it has
      // reached the sky.
      root.position
        .copy(moonward)
        .addScaledVector(side, 0.55 * (unitHash(index + 310) - 0.45))
        .addScaledVector(UP, 0.3 * (unitHash(index + 320) - 0.3))
        .setLength(120 + 60 * unitHash(index + 330))
        .add(camera.position)
        .lerp(turret, (1 - own) ** 2);
      const flutter = (2.2 + unitHash(index + 340)) * time + index;
      // The flutter grows with `own`, so the bats leave from one point and only then spread out.
      root.position.x += 3 * own * Math.cos(flutter);
      root.position.y += 2 * own * Math.sin(flutter);
      root.lookAt(camera.position);
      root.scale.setScalar(0.32 + 0.4 * own);
      for (const wing of wings) wing.rotation.z = 0.55 * Math.sin(18 * time + 1.3 * index);
    }
  }

  return {
    flock(time) {
      // Calling this again during a flight restarts the swarm, which is hidden until the delay is
      // over.
      swarmAt = time + SWARM.delay;
    },
    frame(camera, moonward, time) {
      // Returning here leaves the bats as they were made, invisible, and no scare is played.
      if (reducedMotion) return CALM;
      playScares(time);
      // Must be set before the two flights below use it. A `moonward` pointing straight up would
      // leave no sideways direction.
      side.crossVectors(moonward, UP).normalize();
      crossMoon(camera, moonward, time);
      swarmOut(camera, moonward, time);
      const way = (time - frightAt) / FRIGHT.lasts;
      if (way <= 0 || way >= 1) return CALM;
      // Rises from 0 to 1 and falls back within 1.4 s, so the peak comes 1.05 s after the peek.
      return { fright: Math.sin(Math.PI * way), scare: backdrop.eyesAt(scareAt) };
    },
    dispose() {
      for (const { root } of [...crossing, ...swarm]) scene.remove(root);
      for (const made of [ball, wing, material]) made.dispose();
    },
  };
}
