/*
 * Builds a crab from simple shapes and walks it through a cycle of states: away, in, stopped, out
 * and away again. A call to wander starts a visit, and walk must then run each frame: it lets
 * advance move x and change the state, places the body on the sand, and only then poses legs, eyes
 * and claw from the new state. The closures share the state, x and one clock, which restarts when
 * the crab arrives.
 */
import {
  BufferAttribute,
  type BufferGeometry,
  Color,
  CylinderGeometry,
  Group,
  type Material,
  Mesh,
  Object3D,
  type Scene,
  SphereGeometry,
  Vector3,
} from "three";
import { collectDisposables } from "@/renderer/rooms/engine/disposables";
import type { SandHeight } from "./tank-measures";
import { createTaperedTube } from "./tapered-tube";
import { createWetMaterial, type Water } from "./water";

/**
 * Speed is in units a second and steps in leg cycles a second, so one cycle covers 0.55 / 5 = 0.11
 * units. Change both together, or the feet seem to slide.
 */
const WALK = { z: 0.85, from: -9.5, speed: 0.55, steps: 5 } as const;
const SIDES = [-1, 1] as const;

type State = "away" | "in" | "stopped" | "out";

/** Comes in along the glass now and then, looks around, waves, and leaves. */
export function createHermitCrab(scene: Scene, water: Water, height: SandHeight, reducedMotion: boolean) {
  const crab = createCrabBody(water);
  crab.root.visible = false;
  scene.add(crab.root);
  let state: State = "away";
  let x = 0;
  let stop = 0;
  let hold = 0;
  let clock = 0;
  let phase = 0;

  /** True while it walks. */
  function advance(dt: number): boolean {
    // The way in ends at a stop between -4.6 and -3, so from -9.5 it takes about 9 to 12 seconds.
    if (state === "in") {
      x = Math.min(stop, x + WALK.speed * dt);
      if (x < stop) return true;
      state = "stopped";
      // From here the clock counts the time since arrival, which both the hold and the greeting
      // are measured by.
      clock = 0;
      return true;
    }
    // No return here: the first step outwards happens in the same frame.
    if (state === "stopped" && clock > hold) state = "out";
    if (state !== "out") return false;
    x -= WALK.speed * dt;
    if (x <= WALK.from) {
      state = "away";
      // The frame that hides it still counts as walking; after it, walk returns at once until the
      // next wander.
      crab.root.visible = false;
    }
    return true;
  }

  function step(isWalking: boolean, dt: number): void {
    if (isWalking) phase += dt * WALK.steps * 2 * Math.PI;
    crab.legs.forEach((leg, index) => {
      // Relies on the legs' order, three of one side and then three of the other. Leg 4 is pair 1
      // of the second side and swings half a cycle apart from leg 1, its opposite.
      const [pair, shift] = [index % 3, index < 3 ? 0 : Math.PI];
      leg.rotation.y = isWalking ? 0.35 * Math.sin(phase + 2.1 * pair + shift) : 0;
    });
    // The bob moves the inner group, because walk overwrites the root's position each frame. The
    // absolute sine gives two bobs for each leg cycle.
    crab.all.position.y = isWalking ? 0.012 * Math.abs(Math.sin(phase)) : 0;
  }

  function greet(): void {
    const isStopped = state === "stopped";
    const look = isStopped ? 0.5 * Math.sin(1.6 * clock) : 0;
    for (const eye of crab.eyes) eye.rotation.y = look;
    // The sine starts at 0 and has run two full cycles after 1.4 s (9 * 1.4 is about 4π), so the
    // claw neither jumps at the start nor at the end. The shortest hold is 4 s, so the wave fits
    // in before it leaves.
    const wave = clock > 1.2 && clock < 2.6 ? Math.sin(9 * (clock - 1.2)) : 0;
    crab.claw.rotation.x = isStopped ? -0.5 * Math.max(0, wave) - 0.15 : 0;
  }

  return {
    /** Sends it on its way, unless it is out already. */
    wander(): void {
      if (state !== "away" || reducedMotion) return;
      state = "in";
      x = WALK.from;
      stop = -4.6 + 1.6 * Math.random();
      hold = 4 + 2.5 * Math.random();
      clock = 0;
      crab.root.visible = true;
    },
    walk(dt: number): void {
      if (state === "away") return;
      clock += dt;
      const isWalking = advance(dt);
      crab.root.position.set(x, height(x, WALK.z), WALK.z);
      // The body looks along z, so a quarter turn faces it along its way in, the opposite one
      // along its way out, and 0.5 turns it mostly to the front while it stands.
      const heading = state === "in" ? Math.PI / 2 : state === "out" ? -Math.PI / 2 : 0.5;
      // Closes a share of the remaining angle; the cap at 1 keeps a frame longer than 0.2 s from
      // turning it too far.
      crab.root.rotation.y += (heading - crab.root.rotation.y) * Math.min(1, 5 * dt);
      step(isWalking, dt);
      greet();
    },
    dispose() {
      scene.remove(crab.root);
      collectDisposables(crab.root).dispose();
    },
  };
}

/** Looks along z. The legs of its left side come first. */
function createCrabBody(water: Water) {
  const skin = createWetMaterial(water, { color: "#E2643E", roughness: 0.5 });
  const black = createWetMaterial(water, { color: "#141215", roughness: 0.15 });
  const shell = new Mesh(
    createHermitShell(),
    createWetMaterial(water, { vertexColors: true, roughness: 0.45 }),
  );
  shell.castShadow = true;

  const body = part(new SphereGeometry(0.07, 16, 12), skin, 0, 0.09, 0.12);
  body.scale.set(1.2, 0.8, 1);
  const claws = SIDES.map((side) => {
    // The claw on the positive side is the larger one, and it is the one returned below for
    // waving.
    const claw = part(new SphereGeometry(side > 0 ? 0.055 : 0.04, 14, 10), skin, 0, 0, 0.03);
    claw.scale.set(0.8, 0.7, 1.3);
    return pivot(claw, 0.07 * side, 0.07, 0.18);
  });
  const eyes = SIDES.map((side) =>
    pivot(
      new Group().add(
        part(new CylinderGeometry(0.008, 0.01, 0.09, 6), skin, 0, 0.045, 0),
        part(new SphereGeometry(0.016, 10, 8), black, 0, 0.095, 0),
      ),
      0.03 * side,
      0.13,
      0.15,
    ),
  );
  const legs = SIDES.flatMap((side) =>
    [0, 1, 2].map((pair) => {
      // The leg hangs beside and below its joint, so turning the joint swings the foot forwards
      // and back around the hip.
      const leg = part(new CylinderGeometry(0.011, 0.008, 0.13, 5), skin, 0.055 * side, -0.03, 0);
      leg.rotation.z = 1.05 * side;
      return pivot(leg, 0.06 * side, 0.06, 0.1 - 0.06 * pair);
    }),
  );
  // Two groups, so that the root can carry place and heading while the inner one carries scale and
  // bob.
  const all = new Group().add(shell, body, ...claws, ...eyes, ...legs);
  all.scale.setScalar(1.05);
  return { root: new Group().add(all), all, eyes, legs, claw: claws[1] as Object3D };
}

function part(shape: BufferGeometry, material: Material, x: number, y: number, z: number): Mesh {
  const mesh = new Mesh(shape, material);
  mesh.position.set(x, y, z);
  return mesh;
}

function pivot(held: Object3D, x: number, y: number, z: number): Object3D {
  const joint = new Object3D().add(held);
  joint.position.set(x, y, z);
  return joint;
}

const RINGS = { along: 72, around: 10 } as const;

/** A spiral that narrows as it rises, with bands around it. */
function createHermitShell(): BufferGeometry {
  // 49 points make 2.6 turns, while the distance from the axis shrinks from 0.1 to 0 and the
  // height grows from 0.08 to 0.34.
  const points = Array.from({ length: 49 }, (_, index) => {
    const share = index / 48;
    const angle = 2 * Math.PI * 2.6 * share;
    const away = 0.1 * (1 - share) ** 0.9;
    return new Vector3(
      away * Math.cos(angle),
      0.08 + 0.26 * share,
      away * Math.sin(angle) - 0.06 - 0.1 * share,
    );
  });
  const shell = createTaperedTube(points, 0.11, 0.08, RINGS);
  const [cream, band, color] = [new Color("#F1D9AE"), new Color("#8E4E2C"), new Color()];
  const colors = new Float32Array(3 * shell.getAttribute("position").count);
  for (let index = 0; index < colors.length / 3; index++) {
    // Expects the tube's corners ring after ring, with 11 in each: 10 around and one more to close
    // it. Corner 25 is in ring 2, so its share is 2 / 72, the sine is about 0.77 and it gets the
    // band's colour.
    const share = Math.floor(index / (RINGS.around + 1)) / RINGS.along;
    const isBand = Math.sin(2 * Math.PI * 5 * share) > 0.55;
    color.lerpColors(cream, band, isBand ? 0.85 : 0).toArray(colors, 3 * index);
  }
  shell.setAttribute("color", new BufferAttribute(colors, 3));
  return shell;
}
