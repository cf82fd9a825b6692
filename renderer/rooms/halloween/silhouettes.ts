/*
 * Builds the dark shapes of a windmill and a telephone pole, with grass at the foot of the tower
 * and the pole. Simple solids are put in place by moving their vertices, then `join` paints and
 * merges them, so that each shape is one geometry. The caller must dispose of the results, and
 * needs a material that reads vertex colours to show them.
 */
import {
  BoxGeometry,
  type BufferGeometry,
  Color,
  ConeGeometry,
  CylinderGeometry,
  Float32BufferAttribute,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { unitHash } from "./unit-hash";

/** Of the shapes themselves, in their vertices. */
export const SILHOUETTE = "#17204A";
const GRASS = "#1D4A48";

const TOWER_HEIGHT = 4.4;
export const POLE_HEIGHT = 6.2;

/** The tower stands on its foot. The wheel turns about z at its own middle. */
export function buildWindmill(): Readonly<{ tower: BufferGeometry; wheel: BufferGeometry }> {
  const parts: BufferGeometry[] = [];
  for (const x of [-0.38, 0.38]) {
    for (const z of [-0.38, 0.38]) {
      // Each leg leans in toward the middle on both axes, and the extra hundredth makes up for the
      // height lost by leaning.
      const leg = new CylinderGeometry(0.05, 0.07, 1.01 * TOWER_HEIGHT, 5)
        .rotateZ(0.08 * Math.sign(x))
        .rotateX(-0.08 * Math.sign(z));
      parts.push(leg.translate(x, TOWER_HEIGHT / 2, z));
    }
  }
  for (const share of [0.3, 0.55, 0.8]) {
    // The braces narrow with the legs: half is 0.6 at share 0.3, and 0.3 at share 0.8.
    const half = 0.78 - 0.6 * share;
    const y = share * TOWER_HEIGHT;
    parts.push(new BoxGeometry(2 * half, 0.05, 0.05).translate(0, y, half));
    parts.push(new BoxGeometry(2.4 * half, 0.04, 0.04).rotateZ(0.5).translate(0, y - 0.4, half));
  }
  parts.push(new BoxGeometry(0.06, 0.06, 1.6).translate(0, 4.5, -0.6));
  parts.push(new BoxGeometry(0.03, 0.7, 0.6).translate(0, 4.6, -1.35));

  // Each blade is pitched, then moved out from the middle, then turned to its place. Turning
  // before moving would stack all twelve above the hub.
  const blades = Array.from({ length: 12 }, (_, index) =>
    new BoxGeometry(0.14, 1.35, 0.02)
      .rotateY(0.25)
      .translate(0, 0.12 + 1.35 / 2, 0)
      .rotateZ((index * Math.PI) / 6),
  );
  const hub = new CylinderGeometry(0.16, 0.16, 0.2, 10).rotateX(Math.PI / 2);
  const failure = "The windmill's parts did not join";
  return { tower: join(parts, failure, tussock(0.75)), wheel: join([hub, ...blades], failure) };
}

export function buildTelephonePole(): BufferGeometry {
  const pole = new CylinderGeometry(0.07, 0.1, POLE_HEIGHT, 6).translate(0, POLE_HEIGHT / 2, 0);
  const arm = new BoxGeometry(1.5, 0.1, 0.1).translate(0, POLE_HEIGHT - 0.45, 0);
  return join([pole, arm], "The telephone pole's parts did not join", tussock(0.4));
}

/** Hides where something enters the ground. */
function tussock(reach: number): BufferGeometry[] {
  const count = Math.round(40 * reach);
  return Array.from({ length: count }, (_, index) => {
    // Runs evenly from -1 to 1, so `count` must be above 1. A reach of 0.75 gives 30 blades, and
    // 0.4 gives 16.
    const aside = (2 * index) / (count - 1) - 1;
    const height = (0.75 - 0.4 * aside ** 2) * (0.6 + 0.4 * unitHash(index));
    return new ConeGeometry(0.07, height, 3, 1, true)
      .translate(0, height / 2, 0)
      .rotateZ(-0.5 * aside + 0.4 * (unitHash(index + 30) - 0.5))
      .translate(reach * aside, -0.02, reach * (0.2 + 0.5 * unitHash(index + 60)));
  });
}

function join(shape: BufferGeometry[], failure: string, grass: BufferGeometry[] = []): BufferGeometry {
  const parts = [...shape.map((part) => paint(part, SILHOUETTE)), ...grass.map((part) => paint(part, GRASS))];
  // Gives null when the attributes of the parts differ, so every part is painted first. The parts
  // are copied into the result and can be freed either way, before the check.
  const joined = mergeGeometries(parts);
  for (const part of parts) part.dispose();
  if (!joined) throw new Error(failure);
  return joined;
}

function paint(part: BufferGeometry, colour: string): BufferGeometry {
  const { r, g, b } = new Color(colour);
  const colours = Array.from({ length: part.getAttribute("position").count }, () => [r, g, b]).flat();
  return part.setAttribute("color", new Float32BufferAttribute(colours, 3));
}
