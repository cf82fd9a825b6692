// What aircraft are built of: bodies drawn along their length, wings of ribs and cloth, rods, wires and wheels. Everything
// flies toward z.
import {
  BufferAttribute,
  BufferGeometry,
  CylinderGeometry,
  Group,
  Mesh,
  MeshStandardMaterial,
  SphereGeometry,
  TorusGeometry,
  Vector3,
} from "three";
import { mergeGeometries, mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";
import { layeredNoise } from "../kit/noise.mjs";
import { rod } from "../kit/rod.mjs";

/** @typedef {readonly [number, number, number]} Spot */
/** @typedef {keyof typeof PREVIEW} Paint */
/** @typedef {(at: Vector3, normal: Vector3) => number} Shade how much of its paint's brightness a place has */
/** @typedef {{ paint: Paint, shape: BufferGeometry, shade: Shade | undefined }} Part */

/** The room gives each its colour; these are for whoever opens the file. */
const PREVIEW = {
  Paint: "#c8644a",
  Linen: "#f4e9d0",
  Wood: "#be8752",
  Metal: "#d3d8db",
  Dark: "#4d433c",
  Wire: "#5e4c40",
  Leather: "#94603c",
  Jacket: "#6a4836",
  Glass: "#d6f1ff",
  Blade: "#be8752",
  BladeMetal: "#d3d8db",
  Face: "#fff6ec",
};

/** @type {Map<Paint, MeshStandardMaterial>} */
const materials = new Map();

/** @param {Paint} paint @param {BufferGeometry} shape @param {Shade} [shade] @returns {Part} */
export function part(paint, shape, shade) {
  return { paint, shape, shade };
}

/** One mesh of each paint. @param {string} name @param {readonly Part[]} parts @param {Spot} [at] */
export function assemble(name, parts, at = [0, 0, 0]) {
  const group = marker(name, at);
  for (const paint of new Set(parts.map((each) => each.paint))) {
    const shapes = parts.filter((each) => each.paint === paint).map(shaded);
    const shape = mergeVertices(mergeGeometries(shapes), 1e-5);
    const mesh = new Mesh(shape, materialOf(paint));
    mesh.name = `${name}_${paint}`;
    group.add(mesh);
  }
  return group;
}

/** @param {string} name @param {Spot} at */
export function marker(name, at) {
  const group = new Group();
  group.name = name;
  group.position.set(...at);
  return group;
}

/** @param {Paint} paint */
export function materialOf(paint) {
  const material = materials.get(paint) ?? new MeshStandardMaterial({ name: paint, color: PREVIEW[paint] });
  materials.set(paint, material);
  return material;
}

/** Laid on by hand, and a little darker where less light comes. @param {Part} part */
function shaded({ shape, shade }) {
  const copy = shape.index ? shape.toNonIndexed() : shape.clone();
  for (const name of Object.keys(copy.attributes)) {
    if (name !== "position" && name !== "normal") copy.deleteAttribute(name);
  }
  return tint(copy, (at, normal) => {
    const brush = 0.95 + 0.12 * layeredNoise(3 * at.x, 5 * at.y, 2.2 * at.z, 2);
    const light = Math.min(1, brush * (0.93 + 0.07 * normal.y) * (shade?.(at, normal) ?? 1));
    return `rgb(${[1, 0.985, 0.96].map((part) => Math.round(255 * light * (light > 0.9 ? 1 : part))).join(",")})`;
  });
}

/** The same on both sides. @param {BufferGeometry} shape */
export function both(shape) {
  const other = shape.index ? shape.toNonIndexed() : shape.clone();
  other.scale(-1, 1, 1);
  for (const { array, itemSize } of Object.values(other.attributes)) {
    for (let corner = 0; corner < array.length; corner += 3 * itemSize) {
      for (let at = corner + itemSize; at < corner + 2 * itemSize; at++) {
        [array[at], array[at + itemSize]] = [array[at + itemSize] ?? 0, array[at] ?? 0];
      }
    }
  }
  return mergeGeometries([shape.index ? shape.toNonIndexed() : shape, other]);
}

/**
 * A closed skin over rings that lie one behind the other and have as many points.
 * @param {readonly (readonly Vector3[])[]} rings
 */
function skin(rings) {
  const around = rings[0]?.length ?? 0;
  const points = rings.flat();
  /** @type {number[]} */
  const faces = [];
  rings.slice(1).forEach((_, ring) => {
    for (let step = 0; step < around; step++) {
      const [a, b] = [ring * around + step, ring * around + ((step + 1) % around)];
      faces.push(a, b, a + around, b, b + around, a + around);
    }
  });
  const sides = new BufferGeometry().setFromPoints(points);
  sides.setIndex(faces);
  sides.computeVertexNormals();
  const ends = [rings[0] ?? [], [...(rings.at(-1) ?? [])].reverse()].map((ring) => {
    const middle = ring.reduce((sum, point) => sum.add(point), new Vector3()).divideScalar(around);
    const lid = ring.flatMap((point, step) => [
      middle,
      /** @type {Vector3} */ (ring[(step + 1) % around]),
      point,
    ]);
    const shape = new BufferGeometry().setFromPoints(lid);
    shape.computeVertexNormals();
    return shape;
  });
  const whole = mergeGeometries([sides.toNonIndexed(), ...ends]);
  return isInsideOut(whole) ? turned(whole) : whole;
}

/**
 * @typedef {readonly [z: number, y: number, wide: number, high: number, boxy?: number]} Station
 * where a body's section is, half its size, and how square: 2 is round
 */

/** From the nose to the tail. @param {readonly Station[]} stations @param {{ sides?: number, steps?: number }} [fineness] */
export function body(stations, { sides = 20, steps = 4 } = {}) {
  const rings = [];
  for (let index = 0; index < stations.length - 1; index++) {
    const last = index === stations.length - 2;
    for (let step = 0; step < steps + (last ? 1 : 0); step++) {
      const [z = 0, y = 0, wide = 0, high = 0, boxy = 2] = between(stations, index, step / steps);
      rings.push(
        Array.from({ length: sides }, (_, side) => {
          const angle = (2 * Math.PI * (side + 0.5)) / sides;
          const [across, up] = [Math.cos(angle), Math.sin(angle)].map(
            (part) => Math.sign(part) * Math.abs(part) ** (2 / boxy),
          );
          return new Vector3((across ?? 0) * wide, y + (up ?? 0) * high, z);
        }),
      );
    }
  }
  return skin(rings);
}

/** Through all stations without a corner. @param {readonly Station[]} stations @param {number} index @param {number} way */
function between(stations, index, way) {
  const part = (/** @type {number} */ at, /** @type {number} */ place) =>
    stations[Math.min(stations.length - 1, Math.max(0, at))]?.[place] ?? 2;
  return [0, 1, 2, 3, 4].map((place) => {
    const [start, end] = [part(index, place), part(index + 1, place)];
    const [leave, arrive] = [(end - part(index - 1, place)) / 2, (part(index + 2, place) - start) / 2];
    const bend = 3 * (end - start) - 2 * leave - arrive + way * (leave + arrive - 2 * (end - start));
    // Never beyond its two neighbours, or a nose would swell.
    return Math.min(Math.max(start, end), Math.max(Math.min(start, end), start + way * (leave + way * bend)));
  });
}

/**
 * @typedef {object} WingPlan
 * @property {number} half its span to one side
 * @property {number} chord
 * @property {number} y
 * @property {number} z of its leading edge
 * @property {number} [thick]
 * @property {number} [round] how square its tips are: 2 is an ellipse
 * @property {number} [sweep] how far back the tips lie
 * @property {(away: number) => number} [rise] by how much it is higher there
 * @property {number} [ribs] to one side
 */

/** Cloth over ribs, scalloped where it hangs between them. @param {WingPlan} plan */
export function wing({ half, chord, y, z, thick = 0.05, round = 5, sweep = 0, rise = () => 0, ribs = 7 }) {
  const inner = Array.from({ length: ribs * 4 }, (_, station) => station / (ribs * 4));
  // Closer together at the tips, where the outline turns.
  const side = [...inner, 0.985, 0.995, 1];
  const ways = [
    ...side
      .slice(1)
      .reverse()
      .map((way) => -way),
    ...side,
  ];
  const rings = ways.map((way) => {
    const away = Math.abs(way);
    const length = chord * Math.max(0.04, (1 - away ** round) ** (1 / round));
    const slack = 0.045 * chord * Math.abs(Math.sin(Math.PI * ribs * away)) * (1 - away ** 6);
    const lead = z - sweep * away - (chord - length) * 0.42;
    return SECTION.map(
      ([along, up]) =>
        new Vector3(
          way * half,
          y + rise(away * half) + up * thick * (0.4 + (0.6 * length) / chord),
          lead - along * (length - slack),
        ),
    );
  });
  return skin(rings);
}

/** A thin wing's section, as shares of its chord and its thickness. @type {readonly (readonly [number, number])[]} */
const SECTION = [
  [0, 0.1],
  [0.02, 0.45],
  [0.12, 0.85],
  [0.32, 1],
  [0.6, 0.75],
  [0.85, 0.32],
  [1, 0],
  [0.98, -0.1],
  [0.7, 0.12],
  [0.35, 0.2],
  [0.1, -0.05],
  [0.02, -0.2],
];

/** Darker over each rib. @param {{ half: number, ribs?: number }} plan @returns {Shade} */
export function ribbed({ half, ribs = 7 }) {
  return ({ x }) => 1 - 0.17 * Math.max(0, Math.cos((2 * Math.PI * ribs * x) / half)) ** 6;
}

/** A board that stands upright along the body, such as a rudder, by its outline. @param {readonly (readonly [z: number, y: number])[]} outline @param {number} thick @param {number} [x] */
export function fin(outline, thick, x = 0) {
  const points = rounded(outline);
  const ring = (/** @type {number} */ side, /** @type {number} */ size) => {
    const [mz, my] = [0, 1].map(
      (axis) => points.reduce((sum, point) => sum + (point[axis] ?? 0), 0) / points.length,
    );
    return points.map(
      ([pz, py]) =>
        new Vector3(x + side, (my ?? 0) + (py - (my ?? 0)) * size, (mz ?? 0) + (pz - (mz ?? 0)) * size),
    );
  };
  return skin([ring(-thick / 2, 0.94), ring(-thick / 4, 1), ring(thick / 4, 1), ring(thick / 2, 0.94)]);
}

/** @param {readonly (readonly [number, number])[]} outline @returns {[number, number][]} */
function rounded(outline) {
  /** @type {[number, number][]} */
  let points = outline.map(([z, y]) => [z, y]);
  for (let pass = 0; pass < 2; pass++) {
    points = points.flatMap(([z, y], index) => {
      const [nextZ, nextY] = points[(index + 1) % points.length] ?? [z, y];
      return /** @type {[number, number][]} */ ([
        [z * 0.75 + nextZ * 0.25, y * 0.75 + nextY * 0.25],
        [z * 0.25 + nextZ * 0.75, y * 0.25 + nextY * 0.75],
      ]);
    });
  }
  return points;
}

/** @param {BufferGeometry} shape of triangles */
function isInsideOut(shape) {
  const position = shape.getAttribute("position");
  const [a, b, c] = [new Vector3(), new Vector3(), new Vector3()];
  let volume = 0;
  for (let index = 0; index < position.count; index += 3) {
    a.fromBufferAttribute(position, index);
    b.fromBufferAttribute(position, index + 1);
    c.fromBufferAttribute(position, index + 2);
    volume += a.dot(b.cross(c));
  }
  return volume < 0;
}

/** @param {BufferGeometry} shape of triangles */
function turned(shape) {
  const [position, normal] = [shape.getAttribute("position"), shape.getAttribute("normal")];
  for (const attribute of [position, normal]) {
    const { array } = attribute;
    for (let corner = 0; corner < array.length; corner += 9) {
      for (let at = corner + 3; at < corner + 6; at++) {
        [array[at], array[at + 3]] = [array[at + 3] ?? 0, array[at] ?? 0];
      }
    }
  }
  shape.setAttribute(
    "normal",
    new BufferAttribute(
      normal.array.map((value) => -value),
      3,
    ),
  );
  return shape;
}

/** @param {Spot} from @param {Spot} to */
export const wire = (from, to) => rod(from, to, 0.0065, { sides: 4 });

/** @param {Spot} at @param {Spot} radii */
export function egg([x, y, z], [wide, high, long]) {
  return new SphereGeometry(1, 18, 12).scale(wide, high, long).translate(x, y, z);
}

/** Around the way of flight. @param {Spot} at @param {number} radius @param {number} thick */
export function ring([x, y, z], radius, thick) {
  return new TorusGeometry(radius, thick, 8, 28).translate(x, y, z);
}

/** A drum around the way of flight. @param {Spot} at its middle @param {number} front @param {number} back radii @param {number} long */
export function drum([x, y, z], front, back, long, sides = 20) {
  return new CylinderGeometry(front, back, long, sides).rotateX(Math.PI / 2).translate(x, y, z);
}

/** @param {Spot} at @param {number} radius @param {Paint} [cover] @returns {Part[]} */
export function wheel([x, y, z], radius, cover = "Linen") {
  const across = (/** @type {BufferGeometry} */ shape) => shape.rotateY(Math.PI / 2).translate(x, y, z);
  return [
    part("Dark", across(new TorusGeometry(radius * 0.82, radius * 0.18, 8, 22))),
    part(cover, across(new SphereGeometry(radius * 0.76, 18, 8).scale(1, 1, 0.18))),
    part("Metal", across(new SphereGeometry(radius * 0.18, 8, 6).scale(1, 1, 0.9))),
  ];
}

/** Cylinders around a shaft, with their cooling fins. @param {Spot} at @param {number} reach @param {number} count @returns {Part[]} */
export function starEngine([x, y, z], reach, count) {
  const cylinders = Array.from({ length: count }, (_, index) => {
    const angle = (2 * Math.PI * index) / count + Math.PI / 2;
    const turn = (/** @type {BufferGeometry} */ shape) =>
      shape.rotateZ(angle - Math.PI / 2).translate(x, y, z);
    return [
      part(
        "Metal",
        turn(
          new CylinderGeometry(reach * 0.15, reach * 0.17, reach * 0.62, 10).translate(0, reach * 0.62, 0),
        ),
      ),
      ...[0.45, 0.62, 0.79].map((height) =>
        part(
          "Dark",
          turn(
            new CylinderGeometry(reach * 0.2, reach * 0.2, reach * 0.05, 10).translate(0, reach * height, 0),
          ),
        ),
      ),
    ];
  });
  return [part("Dark", drum([x, y, z], reach * 0.34, reach * 0.38, reach * 0.4, 14)), ...cylinders.flat()];
}

/**
 * A carved propeller. The room hides what is painted as a blade once it turns.
 * @param {string} name @param {Spot} at @param {number} reach @param {{ blades?: number, paint?: "Blade" | "BladeMetal", cone?: number }} [look]
 */
export function propeller(name, at, reach, { blades = 2, paint = "Blade", cone = 0.07 } = {}) {
  const shapes = Array.from({ length: blades }, (_, index) => {
    const rings = Array.from({ length: 9 }, (_, step) => {
      const way = step / 8;
      const wide =
        reach *
        (0.05 + 0.11 * Math.sin(Math.PI * Math.min(1, 0.16 + 0.8 * way)) ** 0.8) *
        (way > 0.95 ? 0.6 : 1);
      const pitch = 1.1 - 0.75 * way;
      return Array.from({ length: 8 }, (_, side) => {
        const angle = (-2 * Math.PI * side) / 8;
        const [across, deep] = [Math.cos(angle) * wide, Math.sin(angle) * wide * 0.22];
        return new Vector3(
          across * Math.cos(pitch) - deep * Math.sin(pitch),
          reach * way,
          across * Math.sin(pitch) + deep * Math.cos(pitch),
        );
      });
    });
    return part(paint, skin(rings).rotateZ((2 * Math.PI * index) / blades));
  });
  const boss = [part("Metal", egg([0, 0, cone * 0.4], [cone, cone, cone * 1.3]))];
  return assemble(name, [...shapes, ...boss], at);
}
