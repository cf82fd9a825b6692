// The pilot, around the middle of the head. The head is a joint of its own, and its front carries the person's face.

import { CircleGeometry, Mesh, SphereGeometry, TorusGeometry } from "three";
import { rod } from "../kit/rod.mjs";
import { assemble, body, both, egg, materialOf, part, ring } from "./shapes.mjs";

const FACE = 0.178;
/** Faces have to be known from afar. */
const HEAD_SIZE = 1.18;

export function makePilot() {
  const pilot = assemble("Pilot", [
    part(
      "Jacket",
      body(
        [
          [0.13, -0.44, 0.12, 0.08],
          [0.08, -0.42, 0.2, 0.13],
          [-0.03, -0.42, 0.235, 0.155],
          [-0.12, -0.43, 0.19, 0.13],
          [-0.17, -0.44, 0.1, 0.08],
        ],
        { sides: 16, steps: 2 },
      ),
    ),
    part("Jacket", both(rod([0.2, -0.42, 0], [0.19, -0.5, 0.2], 0.062))),
    // A collar of fleece.
    part(
      "Linen",
      new TorusGeometry(0.13, 0.058, 8, 20).rotateX(Math.PI / 2 + 0.12).translate(0, -0.275, -0.01),
    ),
  ]);
  pilot.add(makeHead());
  return pilot;
}

function makeHead() {
  // Open in front, where the face is.
  const opening = 0.95;
  const cap = new SphereGeometry(0.218, 28, 18, 0, 2 * Math.PI, opening, Math.PI - opening).rotateX(
    Math.PI / 2,
  );
  const rim = 0.218 * Math.sin(opening);
  const front = 0.218 * Math.cos(opening);
  const goggles = (/** @type {number} */ x) => [x, 0.172, 0.15];
  const lens = (/** @type {import("three").BufferGeometry} */ shape) =>
    both(
      shape
        .rotateX(-0.62)
        .rotateY(0.3)
        .translate(.../** @type {[number, number, number]} */ (goggles(0.072))),
    );
  const head = assemble("Pilot_Head", [
    part("Leather", cap),
    part("Leather", ring([0, 0, front], rim, 0.02)),
    part("Leather", both(egg([0.212, -0.035, -0.005], [0.035, 0.082, 0.07]))),
    part("Dark", both(egg([0.243, -0.03, -0.005], [0.014, 0.045, 0.04]))),
    // A seam over the top.
    part("Dark", new TorusGeometry(0.218, 0.007, 5, 24, 1.9).rotateY(-Math.PI / 2).rotateX(-1.05)),
    part("Metal", lens(new TorusGeometry(0.055, 0.0145, 8, 20))),
    part("Glass", lens(new SphereGeometry(0.052, 14, 8).scale(1, 1, 0.35))),
    part("Dark", rod([-0.02, 0.184, 0.165], [0.02, 0.184, 0.165], 0.011)),
  ]);
  head.add(makeFace(front + 0.012));
  head.traverse(
    (part) => void (part instanceof Mesh && part.geometry.scale(HEAD_SIZE, HEAD_SIZE, HEAD_SIZE)),
  );
  return head;
}

/** Its picture begins at the top. @param {number} z */
function makeFace(z) {
  const shape = new CircleGeometry(FACE, 40);
  const rings = shape.getAttribute("position");
  const uv = shape.getAttribute("uv");
  for (let index = 0; index < rings.count; index++) {
    const [x, y] = [rings.getX(index), rings.getY(index)];
    uv.setXY(index, 0.5 + x / FACE / 2, 0.5 - y / FACE / 2);
  }
  shape.translate(0, 0, z);
  const face = new Mesh(shape, materialOf("Face"));
  face.name = "Pilot_Face";
  return face;
}
