// The pod in which everybody rides: a bowl with a prow, a high seat back and a readout in front. It faces z.
import { CylinderGeometry, Group, LatheGeometry, TorusGeometry, Vector2, Vector3 } from "three";
import { loft, material, meshOf, softBox } from "./shapes.mjs";

/** @typedef {import("three").BufferGeometry} Shape */

const AROUND = 28;

const look = {
  shell: material("PodShell", { color: "#76808c" }),
  trim: material("PodTrim", { color: "#343c47" }),
  inside: material("PodInside", { color: "#1d232a", roughness: 0.85, metalness: 0.1 }),
  padding: material("PodPadding", { color: "#59616c", roughness: 0.8, metalness: 0 }),
  light: material("PodLight", { color: "#10141a", emissive: "#9cc2ff" }),
  screen: material("Screen", { color: "#0a1016", emissive: "#5fc0ea" }),
  thruster: material("Thruster", { color: "#10141a", emissive: "#7fb4ff" }),
  outfit: material("Outfit", { color: "#d56b4c", roughness: 0.7, metalness: 0 }),
};

export function makePod() {
  const pod = new Group();
  pod.name = "Pod";
  const bowl = turned([
    [0.3, -0.4],
    [0.52, -0.37],
    [0.73, -0.26],
    [0.88, -0.08],
    [0.955, 0.12],
  ]);
  const collar = turned([
    [0.985, 0.2],
    [1, 0.27],
    [0.985, 0.37],
    [0.94, 0.42],
  ]);
  const groove = turned([
    [0.955, 0.12],
    [0.925, 0.135],
    [0.925, 0.185],
    [0.985, 0.2],
  ]);
  const nozzle = turned([
    [0.12, -0.52],
    [0.28, -0.52],
    [0.35, -0.48],
    [0.35, -0.42],
    [0.28, -0.39],
  ]);
  const frame = turned(
    [
      [1, 0.185],
      [1.035, 0.2],
      [1.035, 0.4],
      [0.97, 0.425],
    ],
    -0.48,
    0.96,
  );
  const inside = turned([
    [0.9, 0.43],
    [0.85, 0.33],
    [0.8, 0.1],
    [0.01, 0.06],
  ]);
  const readout = turned(
    [
      [1.045, 0.235],
      [1.045, 0.365],
    ],
    -0.42,
    0.84,
  );
  // A stroke of the person's colour on each side.
  const colours = [0.62, -1.27].map((from) =>
    turned(
      [
        [0.893, -0.06],
        [0.962, 0.115],
      ],
      from,
      0.65,
    ),
  );
  const seat = seatBack();
  const bench = new TorusGeometry(0.56, 0.13, 6, 12, 3.4)
    .rotateX(Math.PI / 2)
    .rotateY(0.13)
    .scale(1, 0.8, 1)
    .translate(0, 0.2, -0.04);
  pod.add(
    meshOf("PodBowl", look.shell, [prowed(bowl), prowed(collar), seat.outside]),
    meshOf("PodEdges", look.trim, [
      ...[ring(0.92, 0.035, 0.43), groove, frame].map(prowed),
      nozzle,
      seat.edge,
      ...[-1, 1].map(fin),
    ]),
    meshOf("PodInside", look.inside, [prowed(inside), seat.inside]),
    meshOf("PodBench", look.padding, [bench]),
    // It stands out of its groove, so that a reaction and a voice are seen in it from above.
    meshOf("PodRim", look.light, [prowed(ring(0.968, 0.032, 0.16))]),
    meshOf("PodThruster", look.thruster, [new CylinderGeometry(0.25, 0.16, 0.05, 14).translate(0, -0.53, 0)]),
    meshOf("PodScreen", look.screen, [prowed(readout)]),
    meshOf("PodColours", look.outfit, colours.map(prowed)),
  );
  return pod;
}

/** Turned around y, from the bottom up for what is seen from outside. @param {readonly (readonly [number, number])[]} profile @param {number} [from] @param {number} [length] */
function turned(profile, from = 0, length = 2 * Math.PI) {
  const points = profile.map(([x, y]) => new Vector2(x, y));
  return new LatheGeometry(points, Math.ceil((AROUND * length) / (2 * Math.PI)), from, length);
}

/** @param {number} radius @param {number} thick @param {number} height */
function ring(radius, thick, height) {
  return new TorusGeometry(radius, thick, 4, AROUND).rotateX(Math.PI / 2).translate(0, height, 0);
}

/** Draws a round shape out to a prow. @param {Shape} shape */
function prowed(shape) {
  const position = shape.getAttribute("position");
  for (let index = 0; index < position.count; index++) {
    const z = position.getZ(index);
    if (z > 0) position.setZ(index, z * (1 + 0.13 * z * z));
  }
  return shape;
}

/** @param {number} side */
function fin(side) {
  return softBox(0.06, 0.17, 0.7, 0.028)
    .rotateZ(side * 0.35)
    .translate(side * 0.97, -0.02, -0.16);
}

/** Stands on the rim behind the rider, highest in the middle. */
function seatBack() {
  const reach = 1.05;
  const steps = 12;
  const side = (/** @type {readonly (readonly [thick: number, up: number])[]} */ profile) =>
    loft(
      Array.from({ length: steps + 1 }, (_, step) => {
        const turn = (step / steps - 0.5) * 2;
        const height = 0.05 + 0.56 * (1 - turn ** 4);
        return profile.map(([thick, up]) => {
          const away = 0.93 + thick - 0.12 * up * height;
          const angle = Math.PI + turn * reach;
          return new Vector3(away * Math.sin(angle), 0.42 + up * height, away * Math.cos(angle));
        });
      }),
    );
  return {
    outside: side([
      [0.03, 0],
      [0.05, 0.5],
      [0.03, 0.96],
    ]),
    edge: side([
      [0.03, 0.96],
      [0.015, 1.03],
      [-0.035, 1.03],
      [-0.05, 0.96],
    ]),
    inside: side([
      [-0.05, 0.96],
      [-0.07, 0.5],
      [-0.05, 0],
    ]),
  };
}
