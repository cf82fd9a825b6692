// The scenery of the aquarium's model, and the marks by which the room finds its way in it.
import {
  BufferAttribute,
  Group,
  Mesh,
  MeshStandardMaterial,
  Raycaster,
  SphereGeometry,
  Vector3,
} from "three";
import { RoundedBoxGeometry } from "three/examples/jsm/geometries/RoundedBoxGeometry.js";
import { mergeGeometries, mergeVertices } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { smoothstep } from "../smoothstep.mjs";
import { makeChest } from "./chest.mjs";
import { makeAnemone, makeCorals } from "./corals.mjs";
import { named } from "./curves.mjs";
import { groundAt, makeSand } from "./ground.mjs";
import { makePlants } from "./plants.mjs";
import { makeRocks } from "./rocks.mjs";

const CHEST = { x: -4.3, z: -1.9, turn: 0.34 };
/** The room's clownfish lives here. */
const HOME = { x: 5.3, z: -1.4 };
const BUBBLER = { x: 3.4, z: -5.2 };

/** What fish swim around, in balls: x, height over the sand, z and radius. @type {readonly (readonly [number, number, number, number])[]} */
const OBSTACLES = [
  [-9.5, 1.7, -5.4, 2.3],
  [-7, 1.9, -5.6, 1.9],
  [9.2, 1.3, -5.2, 2.1],
  [10.8, 2.7, -5.6, 1.8],
  [0.5, 0.5, -7.4, 1.5],
  [CHEST.x, 0.4, CHEST.z, 1.05],
  [5.9, 0.2, -1.7, 1.05],
];

export function makeTank() {
  const rocks = makeRocks();
  const rockMesh = new Mesh(mergeGeometries(rocks), new MeshStandardMaterial({ name: "Rock" }));
  const topAt = measureFrom(rockMesh);
  const anemone = makeAnemone({ x: HOME.x, y: groundAt(HOME.x, HOME.z) - 0.05, z: HOME.z });
  const chest = makeChest();
  chest.position.set(CHEST.x, groundAt(CHEST.x, CHEST.z) - 0.05, CHEST.z);
  chest.rotation.set(0.03, CHEST.turn, -0.04);

  return [
    makeSand(shadeOfThings),
    scenery("Tank_Rocks", "Rock", rockMesh.geometry),
    scenery("Tank_Corals", "Decor", mergeGeometries([makeCorals(topAt), anemone.foot])),
    scenery("Tank_Plants", "Sway", mergeGeometries([makePlants(), anemone.arms])),
    scenery("Tank_AirStone", "Rock", airStone()),
    ...makeFrame(),
    chest,
    mark("Bubbler", BUBBLER.x, groundAt(BUBBLER.x, BUBBLER.z) + 0.16, BUBBLER.z),
    ...OBSTACLES.map(([x, up, z, radius], index) => {
      const obstacle = mark(`Avoid_${index}`, x, groundAt(x, z) + up, z);
      obstacle.scale.setScalar(radius);
      return obstacle;
    }),
  ];
}

/** @param {Mesh} rocks */
function measureFrom(rocks) {
  const ray = new Raycaster();
  rocks.geometry.computeBoundingSphere();
  return (/** @type {number} */ x, /** @type {number} */ z) => {
    ray.set(new Vector3(x, 20, z), new Vector3(0, -1, 0));
    return Math.max(groundAt(x, z), ray.intersectObject(rocks)[0]?.point.y ?? 0);
  };
}

/** Less light reaches the sand beside what stands on it. @param {number} x @param {number} z */
function shadeOfThings(x, z) {
  return OBSTACLES.reduce(
    (light, [atX, , atZ, radius]) =>
      light * (1 - 0.45 * smoothstep(1.25, 0.55, Math.hypot(x - atX, z - atZ) / radius)),
    1,
  );
}

function airStone() {
  const stone = new SphereGeometry(0.17, 16, 10).scale(1, 0.75, 1);
  stone.translate(BUBBLER.x, groundAt(BUBBLER.x, BUBBLER.z) + 0.05, BUBBLER.z);
  const { count } = stone.getAttribute("position");
  stone.setAttribute("color", new BufferAttribute(new Uint16Array(4 * count).fill(50_000), 4, true));
  return stone;
}

/** The hood over the water and the cabinet under the sand, which only a tall window shows. */
function makeFrame() {
  const [front, wide] = [2.75, 40];
  const board = (/** @type {number} */ low, /** @type {number} */ high, /** @type {number} */ out) =>
    new RoundedBoxGeometry(wide, high - low, 0.3, 1, 0.05).translate(0, (low + high) / 2, front + out);
  const enamel = new MeshStandardMaterial({ name: "Enamel", color: "#12343d", roughness: 0.55 });
  const trim = new MeshStandardMaterial({ name: "Trim", color: "#b98d4a", roughness: 0.35, metalness: 0.6 });
  const boards = mergeGeometries([
    board(9.3, 12.4, 0),
    board(12.5, 24, -0.05),
    board(-4.6, -1.55, 0),
    board(-18, -4.7, -0.05),
  ]);
  const strips = mergeGeometries([board(8.95, 9.25, 0.05), board(-1.5, -1.2, 0.05)]);
  return [
    named("Tank_Frame", new Mesh(mergeVertices(boards), enamel)),
    named("Tank_Trim", new Mesh(mergeVertices(strips), trim)),
  ];
}

/** @param {string} name @param {string} material @param {import("three").BufferGeometry} shape */
function scenery(name, material, shape) {
  shape.deleteAttribute("uv");
  return named(name, new Mesh(mergeVertices(shape), new MeshStandardMaterial({ name: material })));
}

/** @param {string} name @param {number} x @param {number} y @param {number} z */
function mark(name, x, y, z) {
  const spot = named(name, new Group());
  spot.position.set(x, y, z);
  return spot;
}
