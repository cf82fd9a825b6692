/*
 * These builders fill the yard with things that stand still: models from the kit, posters,
 * cartons, and a pole with wires. Places and sizes are in tables, and the functions walk through
 * them and add meshes to the group they are given. `placeProps` also looks up a few parts by name
 * once the models are in, and returns two world positions taken from them.
 */
import {
  BoxGeometry,
  CatmullRomCurve3,
  CylinderGeometry,
  type Group,
  Mesh,
  MeshBasicMaterial,
  MeshLambertMaterial,
  type Object3D,
  PlaneGeometry,
  TubeGeometry,
  Vector3,
} from "three";
import { isMesh } from "@/renderer/rooms/engine/disposables";
import { nightPaint } from "./colours";
import type { DinerKit } from "./diner-kit";
import { DINER_LAYOUT } from "./layout";
import type { DinerPalette } from "./palette";
import { NEXT_DOOR, UPPER_WINDOW } from "./yard-walls";

type Triple = readonly [x: number, y: number, z: number];

const { wall, door, vent, dumpster, cans, sign } = DINER_LAYOUT;
/**
 * The trickle in wet-map.ts starts at this x, written there as a number.
 */
const PIPE_X = -0.62;

/**
 * Names are nodes of the kit, and `turn` is about the upright axis, in radians. The escape takes
 * its x from the upper window and its z from the neighbour's face, so it follows both.
 */
const PROPS: readonly Readonly<{ name: string; at: Triple; turn?: number }>[] = [
  { name: "Door", at: [door.x, 0, wall] },
  { name: "Steps", at: [door.x, 0, wall] },
  // Open toward the yard.
  { name: "Screen", at: [door.x - 0.47, door.sill + 0.01, wall + 0.03], turn: -0.95 },
  { name: "Lamp", at: [door.x, door.sill + door.height + 0.3, wall] },
  { name: "Vent", at: [vent.x, vent.y, wall] },
  { name: "Pipe", at: [PIPE_X, 0, wall] },
  { name: "Dumpster", at: [dumpster.x, 0, dumpster.z], turn: 0.02 },
  ...cans.map(({ x, z, turn }) => ({ name: "Can", at: [x, 0, z] as const, turn })),
  { name: "Escape", at: [UPPER_WINDOW.x, 0, NEXT_DOOR.z] },
  { name: "Sign", at: [sign.x, sign.y, sign.z] },
];

/** Materials of the model that stay as they are. */
const KEPT = ["Mesh", "Glass"];

/** Returns where the lamp's light and the vent's steam come from. */
export function placeProps(yard: Group, kit: DinerKit, palette: DinerPalette) {
  const paint = palette.prop();
  for (const { name, at, turn = 0 } of PROPS) {
    // A clone shares geometry and materials with the kit's node. Giving its parts another material
    // below leaves the node as it was, and several cans can come from one model.
    const prop = kit.node(name).clone();
    prop.position.set(...at);
    prop.rotation.y = turn;
    prop.traverse((part) => {
      // A part can have one material or a list, and the first one's name decides. Kept parts skip
      // the shadow settings as well.
      if (!isMesh(part) || KEPT.includes([part.material].flat()[0]?.name ?? "")) return;
      part.material = paint;
      part.castShadow = true;
      part.receiveShadow = true;
    });
    yard.add(prop);
  }

  // Found by name in the yard, so this has to follow the loop. If the part is missing, the step is
  // skipped.
  const screen = yard.getObjectByName("Screen_Mesh");
  if (screen && isMesh(screen)) {
    screen.material = new MeshBasicMaterial({
      color: "#1B1E26",
      opacity: 0.5,
      transparent: true,
      depthWrite: false,
      side: 2,
    });
  }
  const bulb = yard.getObjectByName("Lamp_Bulb");
  if (bulb && isMesh(bulb)) {
    const shining = new MeshBasicMaterial();
    // Values above 1 make the bulb brighter than plain white before tone mapping.
    shining.color.setRGB(4, 3, 1.8);
    bulb.material = shining;
    bulb.castShadow = false;
  }
  return { lampAt: placeOf(bulb), steamFrom: placeOf(yard.getObjectByName("Vent_Mouth")) };
}

/**
 * In world space, with the parents' turns counted in. `getWorldPosition` brings the matrices up to
 * date first, so this works before the first frame. A missing part gives the origin instead of an
 * error.
 */
function placeOf(part: Object3D | undefined): Vector3 {
  return part ? part.getWorldPosition(new Vector3()) : new Vector3();
}

/** Each with the part of the picture that it shows. */
const POSTERS = [
  { at: [-3.92, 1.62], size: [0.5, 0.67], from: 0, to: 40 / 82, tilt: 0.03 },
  { at: [-0.8, 1.72], size: [0.2, 0.27], from: 42 / 82, to: 1, tilt: -0.06 },
] as const;

export function hangPosters(yard: Group, kit: DinerKit, palette: DinerPalette): void {
  const sheet = palette.sheet(kit.posters);
  for (const { at, size, from, to, tilt } of POSTERS) {
    const shape = new PlaneGeometry(size[0], size[1]);
    const uv = shape.getAttribute("uv");
    // Squeezes u from 0..1 into the poster's share of the sheet: the first ends at 40/82, the
    // second starts at 42/82. The gap keeps one from bleeding into the other. As the uv differ,
    // the posters cannot share a geometry.
    for (let corner = 0; corner < uv.count; corner++) uv.setX(corner, from + (to - from) * uv.getX(corner));
    const poster = new Mesh(shape, sheet);
    // A little in front of the bricks, or the two faces would flicker through each other.
    poster.position.set(at[0], at[1], wall + 0.012);
    poster.rotation.z = tilt;
    poster.receiveShadow = true;
    yard.add(poster);
  }
}

/**
 * `at` is the middle of a box, so one that stands on the ground has half its height as y. The
 * second lies on the first: 0.4 + 0.2 = 0.6.
 */
const BOXES: readonly Readonly<{ size: Triple; at: Triple; turn: number }>[] = [
  { size: [0.55, 0.4, 0.45], at: [-4.15, 0.2, -1.68], turn: 0.12 },
  { size: [0.42, 0.4, 0.38], at: [-4.12, 0.6, -1.7], turn: -0.1 },
  { size: [0.5, 0.48, 0.42], at: [-4.75, 0.24, -1.7], turn: 0.05 },
];

export function stackBoxes(yard: Group): void {
  const cardboard = new MeshLambertMaterial({ color: nightPaint("#8F7458") });
  for (const { size, at, turn } of BOXES) {
    const box = new Mesh(new BoxGeometry(...size), cardboard);
    box.position.set(...at);
    box.rotation.y = turn;
    box.receiveShadow = true;
    yard.add(box);
  }
  const flattened = new Mesh(new BoxGeometry(0.8, 1, 0.03), cardboard);
  flattened.position.set(-3.6, 0.5, -1.8);
  // Tips the upper edge back toward the wall, so the sheet leans.
  flattened.rotation.x = -0.2;
  yard.add(flattened);
}

const POLE = { x: -3.3, z: wall - 2.4 } as const;
/**
 * The starts are plain numbers that fit the pole: x = -3.9 and -2.7 are 0.6 to either side of it,
 * near the top of the crossbar. Moving `POLE` means changing them too. Ends at x = 3.05 meet the
 * neighbour's side wall.
 */
const WIRES: readonly Readonly<{ from: Triple; to: Triple; sag: number }>[] = [
  { from: [-3.9, 5.98, -4.4], to: [3.05, 5.5, -4.7], sag: 0.7 },
  { from: [-2.7, 5.98, -4.4], to: [3.05, 5.3, -4.1], sag: 0.6 },
  { from: [-3.3, 5.4, -4.4], to: [3.05, 4.75, -4.2], sag: 0.45 },
  { from: [-3.9, 5.98, -4.4], to: [-16, 6.1, -5.4], sag: 0.8 },
  { from: [-2.7, 5.98, -4.4], to: [-16, 5.9, -5], sag: 0.8 },
];

export function strungPole(yard: Group): void {
  const wood = new MeshLambertMaterial({ color: nightPaint("#3B2E36") });
  const black = new MeshBasicMaterial({ color: "#151019" });
  const pole = new Mesh(new CylinderGeometry(0.09, 0.12, 6.6, 10), wood);
  pole.position.set(POLE.x, 3.3, POLE.z);
  const crossbar = new Mesh(new BoxGeometry(1.5, 0.1, 0.1), wood);
  crossbar.position.set(POLE.x, 5.95, POLE.z);
  yard.add(pole, crossbar);
  for (const { from, to, sag } of WIRES) {
    const [start, end] = [new Vector3(...from), new Vector3(...to)];
    const points = Array.from({ length: 12 }, (_, index) => {
      // Divided by 11, not 12, so the last of the twelve points lands on the end.
      const way = index / 11;
      const point = start.clone().lerp(end, way);
      // A parabola that is 0 at both ends and `sag` deep halfway: 4 * 0.7 * 0.5 * 0.5 = 0.7.
      point.y -= 4 * sag * way * (1 - way);
      return point;
    });
    yard.add(new Mesh(new TubeGeometry(new CatmullRomCurve3(points), 40, 0.014, 4), black));
  }
}
