// What grows on the reef. How much of their own light corals give stands in their colour's alpha.
import { Color, LatheGeometry, SphereGeometry, Vector2, Vector3 } from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";
import { layeredNoise } from "../kit/noise.mjs";
import { createRandom } from "../kit/random.mjs";
import { smoothstep } from "../smoothstep.mjs";
import { mix, weigh } from "./curves.mjs";
import { stem } from "./tubes.mjs";

/** @typedef {import("three").BufferGeometry} BufferGeometry */
/** @typedef {{ x: number, y: number, z: number }} Spot */

const PALETTE = [
  { deep: "#8E1F4B", tip: "#FF7FA8" },
  { deep: "#A8441A", tip: "#FFB45A" },
  { deep: "#4B2A8C", tip: "#B98CFF" },
  { deep: "#1C6B62", tip: "#7DF0C4" },
  { deep: "#9A7A16", tip: "#FFE27A" },
];

/** @type {readonly { kind: keyof typeof KINDS, x: number, z: number, size: number, hue: number }[]} */
const CORALS = [
  { kind: "staghorn", x: -8.9, z: -4.9, size: 1.15, hue: 0 },
  { kind: "fan", x: -6.3, z: -5.4, size: 1.3, hue: 2 },
  { kind: "brain", x: -10.3, z: -3.9, size: 0.7, hue: 3 },
  { kind: "tubes", x: -5.6, z: -4.6, size: 0.9, hue: 4 },
  { kind: "table", x: -7.6, z: -5.2, size: 0.85, hue: 1 },
  { kind: "brain", x: -4.7, z: -4.7, size: 0.42, hue: 0 },
  { kind: "staghorn", x: -11.8, z: -3.9, size: 0.95, hue: 1 },
  { kind: "table", x: 8.2, z: -4.1, size: 0.85, hue: 2 },
  { kind: "staghorn", x: 9.7, z: -4.9, size: 1.15, hue: 1 },
  { kind: "fan", x: 10.9, z: -5.2, size: 1.45, hue: 0 },
  { kind: "tubes", x: 6.9, z: -4.1, size: 1, hue: 2 },
  { kind: "brain", x: 7.7, z: -3.4, size: 0.52, hue: 4 },
  { kind: "brain", x: 12.4, z: -3.4, size: 0.8, hue: 3 },
  { kind: "staghorn", x: 0.8, z: -7.3, size: 0.95, hue: 0 },
  { kind: "tubes", x: -1, z: -7, size: 0.8, hue: 1 },
  { kind: "fan", x: 2.2, z: -7.1, size: 0.9, hue: 2 },
  { kind: "staghorn", x: 6.75, z: -1.85, size: 0.55, hue: 2 },
  { kind: "brain", x: 6, z: -2.25, size: 0.3, hue: 3 },
  { kind: "tubes", x: -7.3, z: -1.7, size: 0.5, hue: 0 },
];

/** @param {(x: number, z: number) => number} topAt how high the reef or the sand is there */
export function makeCorals(topAt) {
  // One row of random numbers runs through the whole list, so a coral added, removed or given more
  // draws changes the shape and turn of those after it. Add new ones at the end to leave the rest
  // as they are.
  const random = createRandom(97);
  return mergeGeometries(
    CORALS.map(({ kind, x, z, size, hue }) => {
      const colors = /** @type {typeof PALETTE[number]} */ (PALETTE[hue]);
      const shape = KINDS[kind](random);
      shape.deleteAttribute("uv");
      const { deep, tip } = colors;
      const [dark, light, color] = [new Color(deep), new Color(tip), new Color()];
      // Measured while the shape still stands at its own origin. Colour and weight depend on this
      // height, so both must be done before it is scaled and moved.
      const high = Math.max(...heightsOf(shape));
      // From 0 for the deep colour to 1 for the tip's. A brain is lit by the distance from its
      // middle, which picks out its ridges; the others by their share of the height, with faces
      // that look down dimmed to 0.75.
      const brightAt = (/** @type {Vector3} */ at, /** @type {Vector3} */ normal) =>
        kind === "brain"
          ? smoothstep(0.92, 1.04, at.length())
          : smoothstep(0.1, 1, at.y / high) * mix(0.75, 1, 0.5 + 0.5 * normal.y);
      tint(shape, (at, normal) => color.lerpColors(dark, light, brightAt(at, normal)));
      const [at, normal] = [new Vector3(), new Vector3()];
      const normals = shape.getAttribute("normal");
      // Must follow `tint`: the weight goes into the alpha of the colours that it wrote. Squaring
      // keeps the glow near the tips: brightness 1 gives 0.9, but 0.5 only 0.225.
      weigh(
        shape,
        (px, py, pz, index) =>
          0.9 * brightAt(at.set(px, py, pz), normal.fromBufferAttribute(normals, index)) ** 2,
      );
      // A fan turns at most a quarter radian either way, to stay across the current; the others
      // turn freely. Each is sunk by 0.08 of its size, so that its foot doesn't hover over uneven
      // ground.
      return shape
        .rotateY(kind === "fan" ? 0.5 * (random() - 0.5) : 6 * random())
        .scale(size, size, size)
        .translate(x, topAt(x, z) - 0.08 * size, z);
    }),
  );
}

/**
 * Each maker returns a shape that grows up from about y = 0 around the origin; makeCorals gives it
 * size, turn and place. A new kind needs only an entry here and a row in CORALS that names it.
 */
const KINDS = {
  /** Antlers, forking as they rise. @param {() => number} random */
  staghorn(random) {
    /** @type {BufferGeometry[]} */
    const parts = [];
    /** @param {Vector3} from @param {Vector3} way @param {number} long @param {number} thick @param {number} forks */
    function branch(from, way, long, thick, forks) {
      // The second half of a branch leans a random way and is pulled upwards, so that antlers rise
      // even from a flat fork.
      const bent = way
        .clone()
        .add(new Vector3(0.5 * (random() - 0.5), 0.35, 0.5 * (random() - 0.5)))
        .normalize();
      const middle = from.clone().addScaledVector(way, long / 2);
      const to = middle.clone().addScaledVector(bent, long / 2);
      parts.push(
        stem([from, middle, to], thick, (share) => (share === 1 ? 0.12 : mix(1, 0.66, share)), {
          along: 4,
          around: 5,
        }),
      );
      // Each branch carries two more until the count runs out: with 2 forks that is 1 + 2 + 4 = 7
      // pieces, and 42 for the six trunks.
      if (forks === 0) return;
      const turn = 2 * Math.PI * random();
      for (const side of [0, 1]) {
        // The second fork stands 2 to 3 radians from the first, so the two never leave on the same
        // side.
        const angle = turn + side * (2 + random());
        const next = bent
          .clone()
          .add(new Vector3(0.75 * Math.cos(angle), 0.15, 0.75 * Math.sin(angle)))
          .normalize();
        // Children start within the parent's upper half, not at its tip, so that the joint is
        // buried in it. Lengths go 0.48, 0.355, 0.263.
        branch(middle.clone().lerp(to, side ? 0.55 : 0.85), next, long * 0.74, thick * 0.72, forks - 1);
      }
    }
    for (let index = 0; index < 6; index++) {
      // Six steps of 1.05 make about a full turn, so the trunks stand evenly around, each off by
      // up to 0.4.
      const angle = index * 1.05 + 0.4 * random();
      const way = new Vector3(0.75 * Math.cos(angle), 1, 0.75 * Math.sin(angle)).normalize();
      branch(new Vector3(0.1 * Math.cos(angle), 0, 0.1 * Math.sin(angle)), way, 0.48, 0.075, 2);
    }
    return mergeGeometries(parts);
  },

  /** A dome with winding ridges. */
  brain() {
    // Goes a little past the equator, to y = -0.19, so that the rim ends in the ground.
    const dome = new SphereGeometry(1, 46, 18, 0, 2 * Math.PI, 0, 0.56 * Math.PI);
    const positions = dome.getAttribute("position");
    const at = new Vector3();
    for (let index = 0; index < positions.count; index++) {
      at.fromBufferAttribute(positions, index);
      // Where the sine crosses 0 lies a groove, where it reaches 1 or -1 a ridge. The radius runs
      // from 0.97 to 1.035, within the 0.92 to 1.04 by which makeCorals lights brains; change
      // these together.
      const winding = Math.sin(12 * layeredNoise(at.x * 1.5 + 3, at.y * 1.5, at.z * 1.5, 2));
      at.multiplyScalar(0.97 + 0.065 * Math.abs(winding) ** 0.6);
      positions.setXYZ(index, at.x, at.y, at.z);
    }
    dome.computeVertexNormals();
    return dome;
  },

  /** Sponges like organ pipes, open at the top. @param {() => number} random */
  tubes(random) {
    return mergeGeometries(
      Array.from({ length: 8 }, (_, index) => {
        const [high, wide] = [mix(0.5, 1.25, random()), mix(0.1, 0.16, random())];
        // Up the outside, over the lip and down within to half the height, where it all but
        // closes: an open pipe with a floor.
        const profile = [
          [0.6, 0],
          [0.78, 0.3],
          [0.95, 0.7],
          [1.08, 0.95],
          [1.02, 1],
          [0.82, 0.97],
          [0.66, 0.7],
          [0.02, 0.5],
        ].map(([across = 0, up = 0]) => new Vector2(across * wide, up * high));
        // Steps of about the golden angle and a distance that grows with the root pack the pipes
        // without rows. The further out one stands, the more it leans outwards, up to about 0.27
        // radians.
        const angle = index * 2.4;
        const away = 0.09 * Math.sqrt(index) + 0.04;
        return new LatheGeometry(profile, 12)
          .rotateZ(-0.32 * Math.cos(angle) * away * 3)
          .rotateX(0.32 * Math.sin(angle) * away * 3)
          .translate(away * 1.25 * Math.cos(angle), 0, away * 1.25 * Math.sin(angle));
      }),
    );
  },

  /** Plates on a short foot, one over the other. @param {() => number} random */
  table(random) {
    return mergeGeometries(
      [0, 1, 2].map((level) => {
        // Widths 1, 0.75 and 0.5 at heights 0.3, 0.56 and 0.82. A foot reaches 0.4 down, further
        // than the 0.26 between plates, so it passes into the plate below.
        const [wide, up] = [mix(1, 0.5, level / 2), 0.3 + 0.26 * level];
        const profile = [
          [0.14, -0.4],
          [0.13, -0.12],
          [0.6, -0.02],
          [1, 0.07],
          [1.02, 0.1],
          [0.96, 0.11],
          [0.5, 0.05],
          [0, 0.03],
        ].map(([across = 0, high = 0]) => new Vector2(across * wide, high + up));
        const plate = new LatheGeometry(profile, 28);
        const positions = plate.getAttribute("position");
        // Serves twice: as the phase of the waves, and as the direction in which the upper plates
        // are shifted.
        const lean = random() * 6;
        for (let index = 0; index < positions.count; index++) {
          const [x, y, z] = [positions.getX(index), positions.getY(index), positions.getZ(index)];
          const [angle, away] = [Math.atan2(z, x), Math.hypot(x, z) / wide];
          // The angle jumps from π to -π behind the plate. Whole multiples of it, 5, 13 and 7,
          // make the waves meet there without a tear.
          const wave = 1 + away * (0.07 * Math.sin(5 * angle + lean) + 0.04 * Math.sin(13 * angle));
          const up = 0.04 * away * away * Math.sin(7 * angle + lean);
          positions.setXYZ(
            index,
            x * wave + 0.16 * level * Math.cos(lean),
            y + up,
            z * wave + 0.1 * level * Math.sin(lean),
          );
        }
        // The corners have moved, so the lathe's normals no longer fit the waves.
        plate.computeVertexNormals();
        return plate;
      }),
    );
  },

  /** A net of fine twigs in one plane, across the current. @param {() => number} random */
  fan(random) {
    /** @type {BufferGeometry[]} */
    const parts = [];
    /** @param {Vector3} from @param {number} angle @param {number} long @param {number} thick @param {number} forks */
    function twig(from, angle, long, thick, forks) {
      // Angles are measured from straight up. Only the tiny steps in z leave the plane, which
      // keeps the fan flat.
      const bend = 0.25 * (random() - 0.5);
      const middle = from
        .clone()
        .add(
          new Vector3(Math.sin(angle) * long * 0.5, Math.cos(angle) * long * 0.5, 0.02 * (random() - 0.5)),
        );
      const to = middle
        .clone()
        .add(
          new Vector3(
            Math.sin(angle + bend) * long * 0.5,
            Math.cos(angle + bend) * long * 0.5,
            0.02 * (random() - 0.5),
          ),
        );
      parts.push(stem([from, middle, to], thick, (share) => mix(1, 0.75, share), { along: 2, around: 3 }));
      // With 4 forks a stem becomes 1 + 2 + 4 + 8 + 16 = 31 twigs, and the four stems 124. One
      // more fork would about double that.
      if (forks === 0) return;
      for (const side of [-1, 1]) {
        twig(
          to,
          angle + bend + side * mix(0.24, 0.46, random()),
          long * mix(0.76, 0.92, random()),
          thick * 0.76,
          forks - 1,
        );
      }
    }
    for (const angle of [-0.62, -0.2, 0.2, 0.62]) twig(new Vector3(0, 0.02, 0), angle, 0.27, 0.032, 4);
    return mergeGeometries(parts);
  },
};

/** The clownfish's home: a foot, and arms that sway around whoever hides between them. @param {Spot} at */
export function makeAnemone({ x, y, z }) {
  const random = createRandom(13);
  const color = new Color();
  const foot = new LatheGeometry(
    [
      [0.3, -0.1],
      [0.24, 0.06],
      [0.3, 0.2],
      [0.44, 0.29],
      [0.4, 0.32],
      [0, 0.26],
    ].map(([across = 0, up = 0]) => new Vector2(across, up)),
    26,
  );
  foot.deleteAttribute("uv");
  const [purple, pale] = [new Color("#7A2B6B"), new Color("#F09AC4")];
  tint(foot, (at) => color.lerpColors(purple, pale, smoothstep(0, 0.34, at.y)));
  weigh(foot, (_, up) => 0.35 * smoothstep(0.1, 0.3, up));

  const [root, tip] = [new Color("#8C5A3C"), new Color("#FFD9B0")];
  const bulb = new Color("#FF8FC7");
  const arms = Array.from({ length: 96 }, (_, index) => {
    // The golden angle with a root spreads the arms evenly over a disc: the first stands 0.03 from
    // the middle, the last 0.419, just inside 0.42.
    const [angle, away] = [index * 2.39996, 0.42 * Math.sqrt((index + 0.5) / 96)];
    const [outward, long] = [away / 0.42, mix(0.3, 0.46, random())];
    const foot = new Vector3(away * Math.cos(angle), 0.26 + 0.04 * outward, away * Math.sin(angle));
    // Arms in the middle stand nearly upright, leaning by 0.08 of their length; those at the rim
    // lean by up to 0.62 and, below, also end lower.
    const lean = mix(0.08, 0.62, outward ** 2) * long;
    const side = new Vector3(
      Math.cos(angle + 0.6 * (random() - 0.5)),
      0,
      Math.sin(angle + 0.6 * (random() - 0.5)),
    );
    const bend = foot
      .clone()
      .addScaledVector(side, lean * 0.35)
      .add(new Vector3(0, long * 0.55, 0));
    const end = foot
      .clone()
      .addScaledVector(side, lean * 1.35)
      .add(new Vector3(0, long * mix(1, 0.72, outward), 0));
    const arm = stem(
      [foot, bend, end],
      0.03,
      (share) => (share > 0.99 ? 0.15 : share > 0.7 ? 1.08 : mix(1, 0.72, share)),
      {
        along: 5,
        around: 5,
      },
    );
    arm.deleteAttribute("uv");
    // The share of the arm's height, held to 0 to 1 because corners around the tube can lie below
    // its root or above its end. The end is at least 0.72 × 0.3 above the root, so this never
    // divides by 0.
    const shareOf = (/** @type {number} */ up) => Math.min(1, Math.max(0, (up - foot.y) / (end.y - foot.y)));
    tint(arm, (at) =>
      color.lerpColors(root, tip, shareOf(at.y)).lerp(bulb, smoothstep(0.72, 0.9, shareOf(at.y))),
    );
    // From 0 at the root, which stays with the foot, to 0.7 at the tip. It is measured from the
    // arm's own foot, so it has to come before the arms are moved to their spot.
    return weigh(arm, (_, up) => 0.7 * shareOf(up));
  });
  return {
    foot: foot.translate(x, y, z),
    arms: mergeGeometries(arms).translate(x, y, z),
  };
}

/** @param {BufferGeometry} shape */
function heightsOf(shape) {
  const positions = shape.getAttribute("position");
  return Array.from({ length: positions.count }, (_, index) => positions.getY(index));
}
