// The assistant's droid: a round body with one eye. It faces z.
import { CylinderGeometry, Group, LatheGeometry, Mesh, SphereGeometry, TorusGeometry, Vector2 } from "three";
import { mergeGeometries, mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";
import { material, softBox } from "./shapes.mjs";

/** @typedef {import("three").BufferGeometry} Shape */

const look = {
  body: material("DroidBody", { color: "#dadde4", roughness: 0.35 }),
  trim: material("DroidTrim", { color: "#3a424d", roughness: 0.4 }),
  light: material("DroidLight", { color: "#10141a", emissive: "#b4aeff" }),
};

/** The eye lies in the body, turned up a little. */
const EYE = { up: (12 * Math.PI) / 180, away: 0.22, radius: 0.11 };
const BODY = 0.275;
const [WHITE, SHADE, ACCENT] = ["#c9ccd2", "#7d8594", "#d9703a"];

export function makeDroid() {
  const droid = new Group();
  droid.name = "Droid";
  const [eyeY, eyeZ] = [Math.sin(EYE.up), Math.cos(EYE.up)];
  const towardEye = (/** @type {Shape} */ shape, /** @type {number} */ away) =>
    shape.rotateX(-EYE.up).translate(0, eyeY * away, eyeZ * away);
  const socket = [
    new TorusGeometry(EYE.radius + 0.022, 0.024, 12, 40),
    new CylinderGeometry(EYE.radius + 0.04, EYE.radius + 0.06, 0.07, 40, 1, true)
      .rotateX(Math.PI / 2)
      .translate(0, 0, -0.035),
  ].map((shape) => towardEye(shape, 0.252));
  droid.add(
    part("Cap", look.body, [zone(0.02, 0.62, BODY + 0.005)], ACCENT),
    part("Shell", look.body, [zone(0.66, 1.78, BODY)], WHITE),
    part("Bowl", look.body, [zone(1.9, 2.75, BODY)], SHADE),
    part("Core", look.trim, [new SphereGeometry(BODY - 0.014, 40, 24)], "#ffffff"),
    part("Socket", look.trim, socket, "#ffffff"),
    part(
      "Strip",
      look.light,
      [
        new TorusGeometry(BODY * Math.sin(1.84) - 0.004, 0.009, 6, 56)
          .rotateX(Math.PI / 2)
          .translate(0, BODY * Math.cos(1.84), 0),
      ],
      "#ffffff",
    ),
    part("Lens", look.trim, [towardEye(eyeball(), EYE.away)], "#ffffff"),
    part(
      "Nozzle",
      look.trim,
      [
        turned([
          [0.07, -0.315],
          [0.1, -0.315],
          [0.12, -0.29],
          [0.12, -0.25],
          [0.09, -0.22],
        ]),
      ],
      "#ffffff",
    ),
    part("Jet", look.trim, [new CylinderGeometry(0.075, 0.055, 0.02, 24).translate(0, -0.316, 0)], "#ffffff"),
    makeAntenna(),
    makeFin("FinL", -1),
    makeFin("FinR", 1),
  );
  return droid;
}

/** A part of the round body, between two angles from the top. @param {number} from @param {number} to @param {number} radius */
function zone(from, to, radius) {
  const steps = 14;
  const rim = radius - 0.016;
  const arc = Array.from({ length: steps + 1 }, (_, step) => {
    const angle = to + ((from - to) * step) / steps;
    return /** @type {const} */ ([radius * Math.sin(angle), radius * Math.cos(angle)]);
  });
  // Its edges turn in.
  const [low, high] = [to + 0.02, from - 0.02].map(
    (angle) => /** @type {const} */ ([rim * Math.sin(angle), rim * Math.cos(angle)]),
  );
  return turned([...(low ? [low] : []), ...arc, ...(high && from > 0.1 ? [high] : [])]);
}

/** Its picture lies on the side that looks out. */
function eyeball() {
  const lens = new SphereGeometry(EYE.radius, 32, 20).rotateX(Math.PI / 2);
  const [position, uv] = [lens.getAttribute("position"), lens.getAttribute("uv")];
  const scale = 0.42 / EYE.radius;
  for (let index = 0; index < position.count; index++) {
    const isBehind = position.getZ(index) < 0;
    uv.setXY(
      index,
      isBehind ? 0 : 0.5 + position.getX(index) * scale,
      isBehind ? 0 : 0.5 - position.getY(index) * scale,
    );
  }
  return lens;
}

function makeAntenna() {
  const antenna = new Group();
  antenna.name = "Antenna";
  antenna.position.set(0, 0.262, -0.06);
  const rod = turned([
    [0.036, 0],
    [0.036, 0.02],
    [0.015, 0.035],
    [0.009, 0.17],
  ]);
  const knot = new TorusGeometry(0.018, 0.007, 6, 14).rotateX(Math.PI / 2).translate(0, 0.11, 0);
  antenna.add(
    part("Rod", look.trim, [rod, knot], "#ffffff"),
    part("Lamp", look.light, [new SphereGeometry(0.032, 16, 12).translate(0, 0.185, 0)], "#ffffff"),
  );
  return antenna;
}

/** Hinged at the body. @param {string} name @param {1 | -1} side */
function makeFin(name, side) {
  const fin = new Group();
  fin.name = name;
  fin.position.set(side * 0.262, 0.03, -0.02);
  const blade = (/** @type {number} */ from, /** @type {number} */ to, /** @type {number} */ deep) =>
    softBox(to - from, 0.026, deep, 0.012).translate((side * (from + to)) / 2, 0.008, -0.02 - from * 0.3);
  fin.add(
    part(`${name}Blade`, look.body, [blade(0.02, 0.115, 0.15)], WHITE),
    part(`${name}Tip`, look.body, [blade(0.118, 0.155, 0.13)], ACCENT),
    part(
      `${name}Hinge`,
      look.trim,
      [new CylinderGeometry(0.028, 0.028, 0.1, 16).rotateX(Math.PI / 2)],
      "#ffffff",
    ),
  );
  return fin;
}

/** @param {readonly (readonly [number, number])[]} profile from the bottom up */
function turned(profile) {
  return new LatheGeometry(
    profile.map(([x, y]) => new Vector2(x, y)),
    40,
  );
}

/** @param {string} name @param {import("three").MeshStandardMaterial} worn @param {readonly Shape[]} shapes @param {string} color */
function part(name, worn, shapes, color) {
  const plain = shapes.map((shape) => {
    const copy = shape.index ? shape.toNonIndexed() : shape.clone();
    // Only the eye shows a picture.
    if (name !== "Lens") copy.deleteAttribute("uv");
    return copy;
  });
  const mesh = new Mesh(
    tint(mergeVertices(mergeGeometries(plain), 1e-5), () => color),
    worn,
  );
  mesh.name = name;
  return mesh;
}
