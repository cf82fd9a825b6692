// Who rides a pod: a hooded figure with a round face. It faces z, and looks up a little, to whoever watches from above.
import { CircleGeometry, Group, LatheGeometry, SphereGeometry, TorusGeometry, Vector2 } from "three";
import { material, meshOf } from "./shapes.mjs";

/** @typedef {import("three").BufferGeometry} Shape */

const look = {
  outfit: material("Outfit", { color: "#d56b4c" }),
  hood: material("Hood", { color: "#e8a58f" }),
  face: material("Face", { color: "#ffffff", roughness: 0.9, metalness: 0 }),
  glove: material("Glove", { color: "#a99d8a", roughness: 0.8, metalness: 0 }),
  brass: material("Clasp", { color: "#c99a4e", roughness: 0.35, metalness: 0.7 }),
};

/** The hall's lights suit dark metal. Cloth and skin would be far too bright in them. */
const [CLOTH, SKIN] = [0.4, 0.5];

const HOOD = 0.58;
/** From the middle of the hood, where its opening ends. */
const OPENING = 0.84;
const FACE_RADIUS = HOOD * Math.sin(OPENING) - 0.02;

export function makeRider() {
  const rider = new Group();
  rider.name = "Rider";
  const robe = turned([
    [0.46, 0.06],
    [0.44, 0.2],
    [0.37, 0.46],
    [0.34, 0.62],
    [0.27, 0.74],
    [0.12, 0.82],
  ]).scale(1.12, 1, 0.86);
  const collar = new TorusGeometry(0.25, 0.075, 8, 28)
    .rotateX(Math.PI / 2 + 0.15)
    .scale(1.15, 1, 0.95)
    .translate(0, 0.76, 0.02);
  rider.add(
    meshOf("Robe", look.outfit, [robe], ({ y }) => CLOTH * (0.75 + 0.35 * y)),
    meshOf("Collar", look.hood, [collar], () => CLOTH),
    meshOf("Clasp", look.brass, [
      new TorusGeometry(0.06, 0.024, 6, 14).rotateX(-0.3).translate(0, 0.66, 0.31),
    ]),
    makeHead(),
    makeArm("ArmL", 1),
    makeArm("ArmR", -1),
  );
  return rider;
}

function makeHead() {
  const head = new Group();
  head.name = "Head";
  head.position.set(0, 0.8, 0);
  const looking = new Group();
  looking.name = "Looking";
  looking.position.set(0, 0.49, -0.04);
  looking.rotation.x = -0.3;
  const middle = HOOD * Math.cos(OPENING);
  const cloth = new SphereGeometry(HOOD, 36, 20, 0, 2 * Math.PI, OPENING, Math.PI - OPENING).rotateX(
    Math.PI / 2,
  );
  const position = cloth.getAttribute("position");
  for (let index = 0; index < position.count; index++) {
    const [x, y, z] = [position.getX(index), position.getY(index), position.getZ(index)];
    // Drawn out behind to a soft tip.
    const tip = Math.max(0, (0.5 * y - z) / HOOD - 0.55) ** 2;
    position.setXYZ(index, x * (1 - 0.5 * tip), y + 0.16 * tip, z * 0.92 - 0.26 * tip);
  }
  cloth.computeVertexNormals();
  const hem = new TorusGeometry(HOOD * Math.sin(OPENING), 0.05, 10, 40).translate(0, 0, middle * 0.92);
  const face = new CircleGeometry(FACE_RADIUS, 40);
  const [spot, uv, normal] = [
    face.getAttribute("position"),
    face.getAttribute("uv"),
    face.getAttribute("normal"),
  ];
  for (let index = 0; index < spot.count; index++) {
    const [x, y] = [spot.getX(index), spot.getY(index)];
    // Its picture begins at the top.
    uv.setXY(index, 0.5 + x / FACE_RADIUS / 2, 0.5 - y / FACE_RADIUS / 2);
    normal.setXYZ(index, x * 0.5, y * 0.5, 1);
  }
  face.normalizeNormals();
  looking.add(
    meshOf("HoodCloth", look.hood, [cloth], () => CLOTH),
    meshOf("HoodHem", look.outfit, [hem], () => CLOTH * 0.8),
    meshOf("Face", look.face, [face.translate(0, 0, middle * 0.92 + 0.02)], () => SKIN),
  );
  head.add(looking);
  return head;
}

/**
 * Hinged at the shoulder. The left one hangs, to be raised beside the hood; the right one rests on the pod's edge, where
 * its gestures are seen.
 * @param {string} name @param {number} side
 */
function makeArm(name, side) {
  const arm = new Group();
  arm.name = name;
  arm.position.set(side * 0.42, 0.68, 0.04);
  const isBent = side < 0;
  const upper = isBent ? 0.36 : 0.42;
  const sleeves = [limb(upper, 0.1, 0.11), limb(isBent ? 0.26 : 0.24, 0.11, 0.15)];
  const hand = [
    new SphereGeometry(0.1, 14, 10).scale(0.9, 1.2, 0.65).translate(0, -0.36, 0),
    new SphereGeometry(0.04, 8, 6)
      .scale(1, 1.7, 1)
      .rotateZ(-side * 0.6)
      .translate(-side * 0.095, -0.34, 0.02),
  ];
  for (const shape of [sleeves[1], ...hand]) shape?.rotateX(isBent ? -1.75 : -0.1).translate(0, -upper, 0);
  arm.add(
    meshOf(`${name}Sleeve`, look.outfit, sleeves, () => CLOTH),
    meshOf(`${name}Hand`, look.glove, hand),
  );
  return arm;
}

/** Hangs down, and ends open. @param {number} length @param {number} from @param {number} to how thick it is */
function limb(length, from, to) {
  return turned([
    [0.02, -length],
    [to, -length],
    [from, 0],
    [0.01, from],
  ]);
}

/** @param {readonly (readonly [number, number])[]} profile from the bottom up */
function turned(profile) {
  return new LatheGeometry(
    profile.map(([x, y]) => new Vector2(x, y)),
    24,
  );
}
