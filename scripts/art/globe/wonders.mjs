// What shows itself now and then: a whale, which swims toward +z, and a rocket, which stands on its fins.
import {
  CylinderGeometry,
  ExtrudeGeometry,
  Group,
  LatheGeometry,
  Shape,
  SphereGeometry,
  TorusGeometry,
  Vector2,
} from "three";
import { ellipsoid, join, limb, solid } from "../kit/solids.mjs";
import { named, painted } from "./model-parts.mjs";

/** @typedef {import("../kit/solids.mjs").Field} Field */

export function makeWhale() {
  const body = join(
    0.16,
    ellipsoid([0, 0, 0.5], [0.62, 0.56, 1.3]),
    limb([0, 0, 0], [0, 0.22, -1.5], 0.48, 0.12),
    limb([0, 0.5, -0.5], [0, 0.68, -0.74], 0.12, 0.05),
  );
  /** The pale belly with its grooves lies a little over the body. @type {Field} */
  const belly = (x, y, z) =>
    Math.min(
      body(x, y, z) + 0.024 + 0.012 * Math.cos(26 * x),
      -0.12 - 0.12 * Math.max(0, -z) - y + 0.07 * Math.max(0, z),
      0.55 - Math.abs(x),
      z + 0.85,
    );
  const bounds = {
    min: /** @type {const} */ ([-0.9, -0.75, -2]),
    max: /** @type {const} */ ([0.9, 0.95, 2]),
  };

  const tail = new Shape()
    .moveTo(0, 0.2)
    .quadraticCurveTo(0.5, 0.16, 0.86, -0.42)
    .quadraticCurveTo(0.42, -0.36, 0, -0.2)
    .quadraticCurveTo(-0.42, -0.36, -0.86, -0.42)
    .quadraticCurveTo(-0.5, 0.16, 0, 0.2);
  const flukes = cutOut(tail, 0.05)
    .rotateX(Math.PI / 2)
    .translate(0, 0.23, -1.5);
  const flippers = [-1, 1].map((side) => {
    const paddle = new Shape()
      .moveTo(0, 0.2)
      .quadraticCurveTo(0.62 * side, 0.12, 0.86 * side, -0.52)
      .quadraticCurveTo(0.4 * side, -0.34, 0, -0.16);
    return cutOut(paddle, 0.05)
      .rotateX(Math.PI / 2)
      .rotateZ(-0.4 * side)
      .translate(0.4 * side, -0.2, 0.62);
  });
  const eyes = [-1, 1].map((side) => new SphereGeometry(0.065, 12, 8).translate(0.545 * side, 0.03, 1.05));
  const whole = new Group().add(
    painted("WhaleSkin", "#a3b3ee", [solid(body, bounds, 0.12, 0.008), flukes, ...flippers], 0.3),
    painted("WhaleBelly", "#ffffff", [solid(belly, bounds, 0.06, 0.006)], 0.2),
    painted("WhaleEye", "#1c2a3a", eyes, 0),
  );
  // As long as still hides it below the sea before it leaps.
  whole.scale.setScalar(1.25);
  return named("Whale", new Group(), whole);
}

export function makeRocket() {
  const fin = new Shape()
    .moveTo(0.36, 1.15)
    .quadraticCurveTo(0.95, 0.95, 1.02, 0.02)
    .lineTo(0.84, 0.02)
    .quadraticCurveTo(0.74, 0.42, 0.34, 0.5);
  const fins = [0, 1, 2].map((index) => cutOut(fin, 0.1).rotateY((index * 2 * Math.PI) / 3 + 0.5));
  const porthole = new TorusGeometry(0.19, 0.055, 10, 24).translate(0, 1.9, 0.5);
  return named(
    "Rocket",
    new Group(),
    painted("RocketBody", "#fff6e8", [
      turned("0.02 0.34, 0.4 0.34, 0.5 0.7, 0.55 1.2, 0.53 1.75, 0.44 2.28, 0.35 2.56, 0.02 2.56"),
    ]),
    painted("RocketTrim", "#f0654c", [
      turned("0.37 2.53, 0.3 2.76, 0.17 3.02, 0.05 3.18, 0.01 3.22"),
      turned("0.535 0.98, 0.575 1, 0.58 1.12, 0.555 1.16"),
      ...fins,
    ]),
    painted("RocketSteel", "#8d92b4", [
      new CylinderGeometry(0.22, 0.34, 0.3, 20).translate(0, 0.2, 0),
      porthole,
    ]),
    painted(
      "RocketGlass",
      "#8fd4f2",
      [new SphereGeometry(0.18, 16, 10).scale(1, 1, 0.4).translate(0, 1.9, 0.5)],
      0,
    ),
  );
}

/** Turned on a lathe, from its radii and heights. @param {string} profile */
function turned(profile) {
  const points = profile.split(",").map((point) => new Vector2(...point.trim().split(" ").map(Number)));
  return new LatheGeometry(points, 28);
}

/** A flat piece with soft edges. @param {Shape} shape @param {number} thick */
function cutOut(shape, thick) {
  return new ExtrudeGeometry(shape, {
    depth: thick,
    bevelThickness: thick / 2,
    bevelSize: thick / 2,
    bevelSegments: 2,
    curveSegments: 10,
  }).translate(0, 0, -thick / 2);
}
