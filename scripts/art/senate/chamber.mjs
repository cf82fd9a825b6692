// The hall: tiers around a floor, with docks for the pods, and the wall that carries them.
import { BoxGeometry, CircleGeometry, Group, Vector3 } from "three";
import { createRandom } from "../kit/random.mjs";
import { endAt, FLOOR_RADIUS, frontOf, pointAt, radians, seats, TIERS, topOf } from "./measures.mjs";
import { readout } from "./readout.mjs";
import { addRostrum } from "./rostrum.mjs";
import { block, loft, material, meshOf, softBox, sweepAround } from "./shapes.mjs";

/** @typedef {import("three").BufferGeometry} Shape */
/** @typedef {import("./shapes.mjs").Step} Step */

const metals = {
  step: material("Step"),
  hull: material("Hull"),
  alcove: material("Alcove"),
  trim: material("Trim"),
  floor: material("Floor"),
  steel: material("Steel", { color: "#8d97a3" }),
  strip: material("StripLight", { color: "#10141a", emissive: "#cfe0ff", emissiveIntensity: 1.1 }),
  amber: material("Amber", { color: "#1a1209", emissive: "#ffa24a", emissiveIntensity: 0.9 }),
  screen: material("Screen", { color: "#0a1016", emissive: "#58a6d8", emissiveIntensity: 0.75 }),
  podLight: material("PodLight", { color: "#10141a", emissive: "#a9c8ff", emissiveIntensity: 0.7 }),
};

/** How far the edge of a tier stands over its front. */
const LIP = 0.16;

/** As far as the hall reaches on both sides. @param {readonly Step[]} profile */
const sweep = (profile, smooth = false) => sweepAround(profile, (away) => -endAt(away), endAt, { smooth });

export function makeHall() {
  /** @type {Parts} */
  const parts = {
    step: [],
    hull: [],
    alcove: [],
    trim: [],
    steel: [],
    strip: [],
    amber: [],
    screen: [],
    podLight: [],
  };
  addTiers(parts);
  addDocks(parts);
  addBoards(parts);
  addShell(parts);
  addRostrum(parts);
  const hall = new Group().add(addFloor(parts), ...meshesOf(parts));
  hall.name = "Chamber_Hall";
  return hall;
}

/** What the hall is made of, by its metal. @typedef {Record<Exclude<keyof typeof metals, "floor">, Shape[]>} Parts */

/** @param {Parts} parts */
function addTiers(parts) {
  for (let tier = 0; tier < TIERS; tier++) {
    const [front, back, low, top] = [frontOf(tier), frontOf(tier + 1), topOf(tier - 1), topOf(tier)];
    parts.hull.push(
      onCourse(
        tier,
        sweep([
          [front, low + 0.14],
          [front, low + 0.55],
          [front, top - 0.34],
        ]),
      ),
    );
    parts.trim.push(
      // A foot that meets the tread below, and the edge above.
      sweep([
        [front - 0.1, low],
        [front - 0.1, low + 0.08],
        [front - 0.04, low + 0.14],
        [front, low + 0.14],
      ]),
      sweep(
        [
          [front, top - 0.34],
          [front - 0.05, top - 0.31],
          [front - 0.12, top - 0.24],
          [front - LIP, top - 0.16],
        ],
        true,
      ),
      sweep([
        [front - LIP, top - 0.1],
        [front - LIP, top - 0.03],
        [front - LIP + 0.03, top],
        [front + 0.08, top],
      ]),
    );
    parts.strip.push(
      // It stands out a little, or the edges around it would hide it from the side.
      sweep([
        [front - LIP - 0.015, top - 0.165],
        [front - LIP - 0.015, top - 0.095],
      ]),
    );
    parts.step.push(
      onCourse(
        tier + 1,
        sweep([
          [front + 0.08, top],
          [(front + back) / 2, top],
          [back, top],
        ]),
      ),
    );
    addRibs(parts, tier);
  }
}

/** Lays each tier on another course of the plates, so that they don't repeat above each other. @param {number} tier @param {Shape} shape */
function onCourse(tier, shape) {
  const uv = shape.getAttribute("uv");
  const low = [0.01, 0.26, 0.74][tier % 3] ?? 0;
  for (let index = 0; index < uv.count; index++)
    uv.setXY(index, uv.getX(index) + 0.37 * tier, uv.getY(index) + low);
  return shape;
}

/** Ribs divide each front into bays, but for where a pod docks. @param {Parts} parts @param {number} tier */
function addRibs(parts, tier) {
  const [front, low, top] = [frontOf(tier), topOf(tier - 1), topOf(tier)];
  const height = top - 0.34 - low;
  const docks = seats.filter((seat) => seat.tier === tier);
  const bays = Math.round((endAt(front) * front) / 2.1);
  for (let bay = -bays + 1; bay < bays; bay++) {
    const around = (bay / bays) * endAt(front);
    if (docks.some((dock) => Math.abs(dock.around - around) * front < 1.1)) continue;
    parts.trim.push(block([0.2, height, 0.1], front, low + height / 2, around, 0.035));
    parts.steel.push(block([0.045, height - 0.34, 0.05], front - 0.06, low + height / 2 + 0.03, around, 0));
  }
}

/** Boards on the upper tiers tell what is being spoken about. @param {Parts} parts */
function addBoards(parts) {
  const random = createRandom(611);
  for (const [tier, degrees] of /** @type {const} */ ([
    [4, 17],
    [5, 34],
    [5, 50],
    [6, 44],
    [3, 47],
  ])) {
    for (const side of [-1, 1]) {
      const [front, middle] = [frontOf(tier) - 0.03, (topOf(tier - 1) + topOf(tier)) / 2 - 0.1];
      const around = side * radians(degrees);
      parts.alcove.push(block([1.62, 0.78, 0.1], front, middle, around, 0.03));
      parts.screen.push(
        ...readout({ radius: front - 0.06, height: middle, around, size: [1.4, 0.6] }, random),
      );
    }
  }
}

/** Behind each pod lies a dark bay in a lit frame. @param {Parts} parts */
function addDocks(parts) {
  for (const { tier, around } of seats) {
    const [front, low, top] = [frontOf(tier), topOf(tier - 1), topOf(tier)];
    const height = top - 0.36 - low - 0.14;
    const middle = low + 0.14 + height / 2;
    const aside = (/** @type {number} */ metres) => around + metres / front;
    parts.alcove.push(block([1.7, height, 0.05], front, middle, around, 0));
    for (const side of [-1, 1]) {
      parts.trim.push(block([0.16, height, 0.16], front, middle, aside(side * 0.9), 0.045));
      parts.podLight.push(block([0.035, height - 0.22, 0.03], front - 0.075, middle, aside(side * 0.9), 0));
    }
    // The arm that holds a parked pod.
    parts.steel.push(block([0.3, 0.08, 0.5], front - 0.26, top - 0.05, around, 0.03));
  }
}

/**
 * A broad band closes the hall where it is open. It rises from the rim of the floor, past the end of each tier, to the wall
 * behind the highest.
 * @param {Parts} parts
 */
function addShell(parts) {
  addBand(parts);

  const top = topOf(TIERS - 1);
  const wall = frontOf(TIERS);
  parts.hull.push(
    sweep([
      [wall, top],
      [wall, top + 0.8],
    ]),
  );
  parts.trim.push(
    sweep([
      [wall, top + 0.8],
      [wall - 0.12, top + 0.88],
      [wall - 0.12, top + 1],
      [wall - 0.06, top + 1.06],
      [wall + 0.34, top + 1.06],
    ]),
  );
  const end = endAt(wall);
  for (let around = -end + radians(3); around < end; around += radians(5)) {
    parts.amber.push(block([0.3, 0.05, 0.03], wall - 0.125, top + 0.94, around, 0));
    parts.trim.push(block([0.14, 0.8, 0.1], wall, top + 0.4, around + radians(2.5), 0.03));
  }
}

const BAND_STEPS = 64;

/** @param {Parts} parts */
function addBand({ hull, trim, amber, strip }) {
  const half = Array.from({ length: BAND_STEPS + 1 }, (_, index) => index / BAND_STEPS);
  const way = [
    ...half
      .slice(1)
      .reverse()
      .map((share) => bandAt(share, -1)),
    ...half.map((share) => bandAt(share, 1)),
  ];
  const sections = (/** @type {readonly (readonly [out: number, up: number])[]} */ profile) =>
    loft(
      way.map(({ point, out, deep }) =>
        profile.map(([away, up]) =>
          point
            .clone()
            .addScaledVector(out, away)
            .setY(point.y + (up > -0.4 ? up : up * deep)),
        ),
      ),
    );
  trim.push(
    sections([
      [0, -0.3],
      [0, 0.02],
      [0.04, 0.08],
      [0.34, 0.08],
      [0.38, 0.02],
      [0.38, -0.1],
    ]),
    sections([
      [0.38, -0.18],
      [0.38, -0.26],
      [0.32, -0.3],
    ]),
    sections([
      [0.32, -0.92],
      [0.37, -0.94],
      [0.37, -1],
      [0.3, -1.02],
    ]),
  );
  strip.push(
    sections([
      [0.395, -0.095],
      [0.395, -0.185],
    ]),
  );
  hull.push(
    sections([
      [0.32, -0.3],
      [0.32, -0.5],
      [0.32, -0.92],
    ]),
    // Its inner side, down to the tiers.
    sections([
      [0, -0.95],
      [0, -0.3],
    ]),
  );
  for (let index = 6; index < way.length - 4; index += 6) {
    const { point, out, deep } = /** @type {ReturnType<typeof bandAt>} */ (way[index]);
    const [top, bottom] = [-0.3, -0.92 * deep];
    const stand = (/** @type {Shape} */ shape, /** @type {number} */ away, /** @type {number} */ up) => {
      const { x, y, z } = point.clone().addScaledVector(out, away);
      return shape.rotateY(Math.atan2(out.x, out.z)).translate(x, y + up, z);
    };
    trim.push(stand(softBox(0.24, top - bottom, 0.16, 0.05), 0.32, (top + bottom) / 2));
    amber.push(stand(new BoxGeometry(0.05, 0.3, 0.03), 0.4, top - 0.32));
  }
}

/**
 * How the band runs, from the middle of the open side to the top of the hall.
 * @param {number} share @param {number} side
 */
function bandAt(share, side) {
  const at = (/** @type {number} */ way) => {
    const open = 0.4;
    if (way < open) {
      // Along the floor's rim, and up to the first tier's end.
      const rise = Math.max(0, (way / open - 0.55) / 0.45);
      const around = Math.PI + (endAt(FLOOR_RADIUS) - Math.PI) * (way / open);
      return new Vector3(...pointAt(FLOOR_RADIUS, 0.1 + 1.3 * rise * rise * (3 - 2 * rise), side * around));
    }
    const climb = (way - open) / (1 - open);
    const away = FLOOR_RADIUS + (frontOf(TIERS) + 0.3 - FLOOR_RADIUS) * climb;
    const line =
      topOf(0) +
      0.35 +
      ((topOf(TIERS - 1) + 0.7 - topOf(0)) * (away - FLOOR_RADIUS)) / (frontOf(TIERS) - FLOOR_RADIUS);
    return new Vector3(...pointAt(away, line, side * endAt(away)));
  };
  const point = at(share);
  const along = at(Math.min(1, share + 0.01))
    .sub(at(Math.max(0, share - 0.01)))
    .setY(0)
    .normalize();
  const out = new Vector3(-along.z * side, 0, along.x * side);
  return { point, out, deep: 1.25 + 1.9 * share };
}

/** @param {Parts} parts @returns the disc itself, which has a picture of its own */
function addFloor(parts) {
  const disc = new CircleGeometry(FLOOR_RADIUS + 0.05, 96).rotateX(-Math.PI / 2);
  const [positions, uvs] = [disc.getAttribute("position"), disc.getAttribute("uv")];
  for (let index = 0; index < positions.count; index++) {
    uvs.setXY(index, positions.getX(index) / 6, 1 + positions.getZ(index) / 6);
  }
  // Lights in rings around the rostrum.
  const rings = /** @type {const} */ ([
    [2.75, 16],
    [3.85, 32],
    [4.95, 32],
    [6.2, 64],
  ]);
  for (const [radius, count] of rings) {
    for (let index = 0; index < count; index++) {
      parts.amber.push(block([0.2, 0.02, 0.045], radius, 0.004, ((index + 0.5) * 2 * Math.PI) / count, 0));
    }
  }
  return meshOf("Floor", metals.floor, [disc]);
}

/** Soft lights over the hall and in front of it. They look away from the camera, which therefore doesn't see them. */
export function makeLamps() {
  const lamp = material("Lamp", { color: "#000", emissive: "#dbe6ff", emissiveIntensity: 3 });
  const warm = material("WarmLamp", { color: "#000", emissive: "#ffe3c2", emissiveIntensity: 3.5 });
  const lamps = new Group();
  lamps.name = "Chamber_Lamps";
  const overhead = (
    /** @type {number} */ near,
    /** @type {number} */ far,
    /** @type {number} */ from,
    /** @type {number} */ to,
  ) =>
    sweepAround(
      [
        [far, 17],
        [near, 17],
      ],
      from,
      to,
      { every: 0.3 },
    );
  const front = sweepAround(
    [
      [15.5, 4],
      [14, 12],
    ],
    radians(135),
    radians(225),
    { every: 0.3 },
  );
  lamps.add(
    meshOf("LampsAround", lamp, [overhead(6.5, 10, -2.6, -0.4), overhead(6.5, 10, 0.4, 2.6), front]),
    meshOf("LampAbove", warm, [overhead(0.01, 2.6, 0, 2 * Math.PI)]),
  );
  return lamps;
}

/** The plates themselves are dark. Each metal is brighter than they are, and brightest beside the strips of light. */
const BRIGHTER = { hull: 2.7, step: 2.6, trim: 2.6, alcove: 1.8 };

/** One mesh for each metal. @param {Parts} parts */
function meshesOf(parts) {
  return Object.entries(parts).map(([key, shapes]) => {
    const metal = /** @type {keyof Parts} */ (key);
    const brighter = BRIGHTER[/** @type {keyof typeof BRIGHTER} */ (metal)];
    if (metal === "trim") for (const shape of shapes) layJoints(shape);
    return meshOf(
      `Hall_${metal}`,
      metals[metal],
      shapes,
      brighter ? (point) => brighter * underStrip(point) : undefined,
    );
  });
}

/** Keeps an edge on one line of the plates, where it meets nothing but their joints. @param {Shape} shape */
function layJoints(shape) {
  const uv = shape.getAttribute("uv");
  for (let index = 0; index < uv.count; index++) uv.setY(index, 0.036 + 0.004 * (uv.getY(index) % 1));
}

/** How much light the nearest strip above gives. @param {Vector3} point */
function underStrip({ x, y, z }) {
  const away = Math.hypot(x, z);
  const tier = Math.ceil((y - topOf(0) + 0.1) / (topOf(1) - topOf(0)));
  const below = topOf(Math.max(0, tier)) - y;
  const before = Math.abs(frontOf(Math.max(0, tier)) - away);
  return 0.85 + 0.9 / (1 + 3 * (below * below + before * before));
}
