// A small astronaut who looks toward z, with joints at shoulders, elbows, hips and knees. The room gives each material its
// colour; what is of another material is a body of its own, so that its border stays crisp.
import {
  CapsuleGeometry,
  CircleGeometry,
  CylinderGeometry,
  Group,
  Mesh,
  MeshStandardMaterial,
  SphereGeometry,
  TorusGeometry,
  Vector3,
} from "three";
import { ball, box, ellipsoid, join, limb, solid } from "../kit/solids.mjs";

/** @typedef {import("../kit/solids.mjs").Point} Point */
/** @typedef {"Suit" | "Shell" | "Gear" | "Housing" | "Glove" | "Metal" | "Dark" | "Gold" | "Cap" | "Stripe" | "Lamp" | "Glass"} Paint */

const SIZE = 1.72;
/** @type {Point} */
const HEAD = [0, 0.4, 0];
/** Where the forearms point: a little out and down, as arms do where nothing weighs. */
const FOREARM = new Vector3(0.45, -0.25, 0.85).normalize();

/** @type {Map<Paint, MeshStandardMaterial>} */
const paints = new Map();

export function makeAstronaut() {
  const astronaut = joint("Astronaut", [0, 0, 0], ...makeHelmet(), ...makeTorso());
  astronaut.scale.setScalar(SIZE);
  const face = joint("Face", [0, HEAD[1], 0.15]);
  face.scale.set(0.226, 0.215, 0.226);
  astronaut.add(face, joint("Label", [0, HEAD[1] + 0.45, 0.15]));
  for (const side of /** @type {const} */ ([1, -1])) astronaut.add(makeArm(side), makeLeg(side));
  return astronaut;
}

function makeHelmet() {
  /** A part of the helmet's ball around z, from its pole in front. @param {number} from @param {number} to in turns of a half circle */
  const dome = (from, to, columns = 30, rows = 12) =>
    new SphereGeometry(1, columns, rows, 0, 2 * Math.PI, from * Math.PI, (to - from) * Math.PI).rotateX(
      Math.PI / 2,
    );
  // From the brow over the top to the neck.
  const crest = new TorusGeometry(0.316, 0.036, 6, 20, 0.8 * Math.PI)
    .rotateZ(0.36 * Math.PI)
    .rotateY(-Math.PI / 2)
    .scale(1.7, 1, 1);
  const shapes = /** @type {const} */ ([
    ["Shell", dome(0.3, 1, 30, 12).scale(0.335, 0.318, 0.315)],
    ["Stripe", crest],
    ["Gear", new TorusGeometry(0.276, 0.031, 7, 32).scale(1, 0.95, 1).translate(0, 0, 0.176)],
    // What is between the face and the rim.
    ["Cap", new CircleGeometry(0.275, 28).scale(1, 0.95, 1).translate(0, 0, 0.14)],
    ["Glass", dome(0, 0.45, 26, 10).scale(0.254, 0.241, 0.18).translate(0, 0, 0.168)],
  ]);
  return [
    ...shapes.map(([paint, shape]) => part(paint, shape.translate(...HEAD))),
    ...[1, -1].flatMap(makeEarpiece),
    part("Metal", rod([0.372, 0.47, -0.03], [0.4, 0.7, -0.07], 0.009)),
    part("Gold", new SphereGeometry(0.026, 8, 6).translate(0.4, 0.71, -0.07)),
  ];
}

/** Headphones, and a lamp above each. @param {number} side */
function makeEarpiece(side) {
  const turned = (/** @type {number} */ radius, /** @type {number} */ thick, /** @type {number} */ x) =>
    new CylinderGeometry(radius * 0.86, radius, thick, 16)
      .rotateZ((-side * Math.PI) / 2)
      .translate(side * x, HEAD[1] - 0.01, -0.02);
  const lampAt = new Vector3(side * 0.262, HEAD[1] + 0.222, 0.1);
  return [
    part("Gear", turned(0.1, 0.05, 0.335)),
    part("Stripe", turned(0.062, 0.03, 0.366)),
    part("Housing", facing(new CylinderGeometry(0.058, 0.046, 0.1, 14), lampAt)),
    part(
      "Lamp",
      facing(
        new SphereGeometry(0.047, 12, 6, 0, 2 * Math.PI, 0, Math.PI / 2)
          .scale(1, 0.6, 1)
          .translate(0, 0.048, 0),
        lampAt,
      ),
    ),
  ];
}

function makeTorso() {
  const near = {
    min: /** @type {Point} */ ([-0.4, -0.45, -0.45]),
    max: /** @type {Point} */ ([0.4, 0.2, 0.4]),
  };
  const trunk = join(
    0.07,
    ellipsoid([0, -0.02, 0], [0.2, 0.17, 0.15]),
    ellipsoid([0, -0.16, 0], [0.175, 0.13, 0.14]),
    ball([0.17, 0.06, 0], 0.085),
    ball([-0.17, 0.06, 0], 0.085),
  );
  const pack = join(
    0.02,
    box([0, 0.02, -0.21], [0.19, 0.2, 0.085], 0.05),
    box([0, 0.19, -0.2], [0.11, 0.05, 0.06], 0.03),
  );
  const chest = box([0, -0.045, 0.155], [0.09, 0.062, 0.035], 0.02);
  const button = (
    /** @type {Paint} */ paint,
    /** @type {number} */ x,
    /** @type {number} */ y,
    radius = 0.015,
  ) => part(paint, new SphereGeometry(radius, 8, 5).translate(x, y, 0.192));
  return [
    part("Suit", solid(trunk, near, 0.045, 0.003)),
    part("Metal", new TorusGeometry(0.15, 0.028, 8, 24).rotateX(Math.PI / 2).translate(0, 0.115, 0)),
    part(
      "Gear",
      new TorusGeometry(0.178, 0.02, 6, 24)
        .rotateX(Math.PI / 2)
        .scale(1, 1.1, 0.8)
        .translate(0, -0.15, 0),
    ),
    part("Gear", solid(pack, near, 0.05, 0.003)),
    part("Gear", solid(chest, near, 0.03, 0.002)),
    part("Dark", solid(box([0.022, -0.03, 0.19], [0.042, 0.022, 0.008], 0.004), near, 0.018, 0.001)),
    button("Gold", -0.052, -0.03, 0.017),
    button("Stripe", -0.045, -0.078),
    button("Dark", 0, -0.078, 0.011),
    button("Dark", 0.04, -0.078, 0.011),
    ...[1, -1].flatMap((side) => [
      // Tanks beside the pack, and hoses from it to the chest.
      part("Metal", new CapsuleGeometry(0.045, 0.22, 4, 10).translate(side * 0.2, 0.02, -0.22)),
      part(
        "Stripe",
        new TorusGeometry(0.047, 0.009, 6, 12).rotateX(Math.PI / 2).translate(side * 0.2, 0.07, -0.22),
      ),
      part("Dark", rod([side * 0.07, -0.08, 0.17], [side * 0.168, -0.13, 0.09], 0.013)),
      part("Dark", rod([side * 0.168, -0.13, 0.09], [side * 0.2, -0.1, -0.08], 0.013)),
    ]),
  ];
}

/** @param {1 | -1} side */
function makeArm(side) {
  const name = side === 1 ? "L" : "R";
  const elbow = new Vector3(side * 0.1, -0.17, 0.02);
  const reach = (/** @type {number} */ length) =>
    new Vector3(side * FOREARM.x, FOREARM.y, FOREARM.z).multiplyScalar(length);
  const near = {
    min: /** @type {Point} */ ([-0.4, -0.4, -0.2]),
    max: /** @type {Point} */ ([0.4, 0.25, 0.5]),
  };
  const sleeve = join(0.03, limb([0, 0, 0], spot(elbow), 0.082, 0.072), ball(spot(elbow), 0.076));
  const cuffedSleeve = limb([0, 0, 0], spot(reach(0.21)), 0.074, 0.062);

  // A mitten: palm, fingers together, and a thumb toward the body.
  const palm = reach(0.3);
  const glove = join(
    0.025,
    ball(spot(palm), 0.062),
    limb(spot(reach(0.25)), spot(reach(0.37).add(new Vector3(0, -0.02, 0))), 0.052, 0.043),
    limb(spot(palm), spot(palm.clone().add(new Vector3(-side * 0.072, 0.03, 0.02))), 0.03, 0.024),
  );
  const forearm = joint(
    `Forearm${name}`,
    spot(elbow),
    part("Suit", solid(cuffedSleeve, near, 0.035, 0.0025)),
    part("Metal", band(reach(0.215), reach(1), 0.062, 0.017)),
    part("Stripe", band(reach(0.15), reach(1), 0.066, 0.01)),
    part("Glove", solid(glove, near, 0.026, 0.002)),
  );
  return joint(
    `Arm${name}`,
    [side * 0.2, 0.06, 0],
    part("Suit", solid(sleeve, near, 0.035, 0.0025)),
    part("Stripe", band(elbow.clone().multiplyScalar(0.5), elbow, 0.074, 0.016)),
    forearm,
  );
}

/** @param {1 | -1} side */
function makeLeg(side) {
  const name = side === 1 ? "L" : "R";
  const near = {
    min: /** @type {Point} */ ([-0.25, -0.4, -0.25]),
    max: /** @type {Point} */ ([0.25, 0.2, 0.3]),
  };
  /** @type {Point} */
  const knee = [side * 0.03, -0.16, 0.05];
  const ankle = new Vector3(side * 0.008, -0.13, -0.04);
  const thigh = join(0.03, limb([0, 0, 0], knee, 0.098, 0.082), ball(knee, 0.084));
  const boot = join(
    0.04,
    limb(spot(ankle), [ankle.x, -0.2, -0.03], 0.074, 0.07),
    ellipsoid([ankle.x, -0.215, 0.03], [0.074, 0.058, 0.115]),
  );
  const shin = joint(
    `Shin${name}`,
    knee,
    part("Suit", solid(limb([0, 0, 0], spot(ankle), 0.08, 0.072), near, 0.035, 0.0025)),
    part("Shell", solid(boot, near, 0.035, 0.0025)),
    part("Dark", new SphereGeometry(1, 14, 6).scale(0.076, 0.022, 0.116).translate(ankle.x, -0.256, 0.028)),
    part("Stripe", band(ankle, ankle, 0.072, 0.016)),
  );
  return joint(
    `Leg${name}`,
    [side * 0.088, -0.2, 0],
    part("Suit", solid(thigh, near, 0.035, 0.0025)),
    // Wider only inside the knee, where no line is drawn around it.
    part("Gear", new SphereGeometry(1, 10, 8).scale(0.07, 0.07, 0.105).translate(side * 0.03, -0.155, 0.06)),
    shin,
  );
}

/** @param {string} name @param {Point} at @param {import("three").Object3D[]} parts */
function joint(name, at, ...parts) {
  const group = new Group();
  group.name = name;
  group.position.set(...at);
  if (parts.length > 0) group.add(...parts);
  return group;
}

/** @param {Paint} paint @param {import("three").BufferGeometry} shape */
function part(paint, shape) {
  shape.deleteAttribute("uv");
  const material = paints.get(paint) ?? new MeshStandardMaterial({ name: paint, color: PREVIEW[paint] });
  paints.set(paint, material);
  return new Mesh(shape, material);
}

/** The room has colours of its own; these are for whoever opens the file. @type {Record<Paint, string>} */
const PREVIEW = {
  Suit: "#f3efff",
  Shell: "#ffffff",
  Gear: "#b4aeda",
  Housing: "#3b3466",
  Glove: "#dedafa",
  Metal: "#c9c3ec",
  Dark: "#3b3466",
  Gold: "#f6c673",
  Cap: "#3b2f4e",
  Stripe: "#d56b4c",
  Lamp: "#fff1d6",
  Glass: "#cfe9ff",
};

/** A ring around a limb. @param {Vector3} at @param {Vector3} along @param {number} radius @param {number} thick */
function band(at, along, radius, thick) {
  return pointing(new TorusGeometry(radius, thick, 6, 18).rotateX(Math.PI / 2), along).translate(
    at.x,
    at.y,
    at.z,
  );
}

/** @param {Point} from @param {Point} to @param {number} radius */
function rod(from, to, radius) {
  const [start, end] = [new Vector3(...from), new Vector3(...to)];
  const way = end.clone().sub(start);
  const middle = start.add(end).multiplyScalar(0.5);
  return pointing(new CapsuleGeometry(radius, way.length(), 2, 7), way).translate(
    middle.x,
    middle.y,
    middle.z,
  );
}

/** Lamps look ahead and a little aside. @param {import("three").BufferGeometry} shape @param {Vector3} at */
function facing(shape, at) {
  return pointing(shape, new Vector3(at.x * 0.7, 0.1, 1)).translate(at.x, at.y, at.z);
}

/** @param {import("three").BufferGeometry} shape that stands upright @param {Vector3} along */
function pointing(shape, along) {
  const up = new Vector3(0, 1, 0);
  return shape.applyQuaternion(new Mesh().quaternion.setFromUnitVectors(up, along.clone().normalize()));
}

/** @param {Vector3} point @returns {Point} */
function spot({ x, y, z }) {
  return [x, y, z];
}
