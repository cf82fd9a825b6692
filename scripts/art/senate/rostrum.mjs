// The tower in the middle, on which the first speaker stands.
import { createRandom } from "../kit/random.mjs";
import { radians } from "./measures.mjs";
import { readout } from "./readout.mjs";
import { block, sweepAround } from "./shapes.mjs";

/** @typedef {import("three").BufferGeometry} Shape */
/** @typedef {import("./shapes.mjs").Step} Step */

const SCREENS = 16;

/** @param {import("./chamber.mjs").Parts} parts */
export function addRostrum(parts) {
  addFoot(parts);
  addStem(parts);
  addHead(parts);
}

/** All the way round. Outer sides are drawn downward. @param {readonly Step[]} profile */
function round(profile, smooth = false) {
  return sweepAround(profile, 0, 2 * Math.PI, { every: 0.1, smooth });
}

/** @param {import("./chamber.mjs").Parts} parts */
function addFoot({ step, strip }) {
  step.push(
    round([
      [0.6, 0.3],
      [1.5, 0.3],
      [1.54, 0.27],
      [1.54, 0.15],
      [2.1, 0.15],
      [2.14, 0.12],
      [2.14, 0],
    ]),
  );
  strip.push(
    round([
      [1.55, 0.25],
      [1.55, 0.2],
    ]),
  );
}

/** Waisted, with fins that carry light. @param {import("./chamber.mjs").Parts} parts */
function addStem({ hull, trim, strip }) {
  const sides = Array.from({ length: 15 }, (_, index) => {
    const rise = 1 - index / 14;
    return /** @type {const} */ ([0.52 + 0.46 * (1 - rise) ** 5 + 0.95 * rise ** 6, 0.3 + 2.75 * rise]);
  });
  hull.push(round(sides, true));
  for (let index = 0; index < 8; index++) {
    const at = radians(45 * index + 22.5);
    trim.push(block([0.1, 2.1, 0.2], 0.6, 1.45, at, 0.03));
    strip.push(block([0.03, 1.7, 0.02], 0.705, 1.45, at, 0));
  }
}

/** A drum with readouts around it, under a deck with a lit edge. @param {import("./chamber.mjs").Parts} parts */
function addHead({ trim, strip, alcove, steel, amber, screen }) {
  trim.push(
    round([
      [2, 3.32],
      [2, 3.2],
      [1.9, 3.1],
      [1.45, 3.05],
    ]),
    round([
      [1.72, 4.02],
      [1.98, 4.02],
      [2.04, 3.97],
      [2.04, 3.9],
    ]),
    round([
      [2.04, 3.84],
      [2.04, 3.76],
      [1.94, 3.7],
    ]),
  );
  strip.push(
    round([
      [2.03, 3.9],
      [2.03, 3.84],
    ]),
  );
  alcove.push(
    round([
      [1.94, 3.72],
      [1.94, 3.3],
    ]),
  );
  steel.push(
    round([
      [0.01, 3.97],
      [1.5, 3.97],
      [1.72, 4.02],
    ]),
  );
  amber.push(
    round([
      [1.28, 3.976],
      [1.34, 3.976],
    ]),
  );
  const random = createRandom(31);
  for (let index = 0; index < SCREENS; index++) {
    const at = (index * 2 * Math.PI) / SCREENS;
    trim.push(block([0.09, 0.44, 0.1], 1.96, 3.51, at, 0.02));
    screen.push(
      ...readout({ radius: 1.95, height: 3.51, around: at + Math.PI / SCREENS, size: [0.58, 0.3] }, random),
    );
  }
}
