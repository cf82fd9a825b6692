// The crate that everybody sits on, and the tray that stands on one.
import { BufferAttribute, BufferGeometry } from "three";
import { block, coat, mesh } from "./coats.mjs";

const SIZE = 0.36;
const HEIGHT = 0.3;

/** A dairy's crate, closed above and below. The room gives each its colour, over these greys. */
export function makeCrate() {
  const [light, plain, dark] = ["#FFFFFF", "#E2E2E2", "#6A6A6A"];
  const half = SIZE / 2 - 0.012;
  const shapes = [block(dark, [SIZE - 0.05, HEIGHT - 0.02, SIZE - 0.05], [0, HEIGHT / 2, 0])];
  for (const y of [0.02, HEIGHT - 0.025]) shapes.push(block(light, [SIZE, 0.045, SIZE], [0, y, 0]));
  for (const x of [-half, half]) {
    for (const z of [-half, half])
      shapes.push(block(light, [0.045, HEIGHT, 0.045], [x * 0.94, HEIGHT / 2, z * 0.94]));
  }
  for (const side of [-half, half]) {
    for (const step of [-1, 0, 1]) {
      shapes.push(block(plain, [0.024, HEIGHT, 0.02], [step * 0.08, HEIGHT / 2, side]));
      shapes.push(block(plain, [0.02, HEIGHT, 0.024], [side, HEIGHT / 2, step * 0.08]));
    }
    shapes.push(
      block(plain, [SIZE, 0.024, 0.02], [0, 0.12, side]),
      block(plain, [0.02, 0.024, SIZE], [side, 0.12, 0]),
    );
    // The label, where the dairy's name was.
    shapes.push(
      block(light, [0.13, 0.06, 0.026], [0, 0.185, side]),
      block(light, [0.026, 0.06, 0.13], [side, 0.185, 0]),
    );
  }
  return mesh("Crate", shapes);
}

/** A paper boat in red and white squares. */
export function makeTray() {
  const [wide, deep, high, flare] = [0.2, 0.125, 0.05, 0.018];
  const squares = 7;
  const shapes = [
    coat(
      "#F4EBDD",
      quad([
        [-wide / 2, 0.004, deep / 2],
        [wide / 2, 0.004, deep / 2],
        [wide / 2, 0.004, -deep / 2],
        [-wide / 2, 0.004, -deep / 2],
      ]),
    ),
  ];
  const rim = [
    [-1, 1],
    [1, 1],
    [1, -1],
    [-1, -1],
  ];
  rim.forEach(([x = 0, z = 0], index) => {
    const [nextX = 0, nextZ = 0] = rim[(index + 1) % 4] ?? [];
    const at = (/** @type {number} */ along, /** @type {number} */ up) => [
      (x + (nextX - x) * along) * (wide / 2 + flare * up),
      high * up,
      (z + (nextZ - z) * along) * (deep / 2 + flare * up),
    ];
    for (let column = 0; column < squares; column++) {
      for (let row = 0; row < 2; row++) {
        const [from, to, low, top] = [column / squares, (column + 1) / squares, row / 2, (row + 1) / 2];
        const corners = [at(from, low), at(to, low), at(to, top), at(from, top)];
        const color = (column + row) % 2 ? "#F4EBDD" : "#C9463C";
        shapes.push(
          coat(color, quad(corners)),
          coat(
            "#E9DCC8",
            quad(corners.toReversed().map(([px = 0, py = 0, pz = 0]) => [px * 0.97, py, pz * 0.97])),
          ),
        );
      }
    }
  });
  return mesh("Tray", shapes);
}

/** Seen from where its corners run counterclockwise. @param {readonly (readonly number[])[]} corners */
function quad(corners) {
  const [a = [], b = [], c = [], d = []] = corners;
  const shape = new BufferGeometry();
  shape.setAttribute(
    "position",
    new BufferAttribute(Float32Array.from([...a, ...b, ...c, ...a, ...c, ...d]), 3),
  );
  shape.computeVertexNormals();
  return shape;
}
