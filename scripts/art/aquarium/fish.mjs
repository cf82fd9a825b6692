// The fish of the aquarium's model, with the nose toward +z. They are shaded here and painted by the room.
import {
  Color,
  ConeGeometry,
  Group,
  Mesh,
  MeshStandardMaterial,
  SphereGeometry,
  TorusGeometry,
  Vector3,
} from "three";
import { mergeGeometries } from "three/examples/jsm/utils/BufferGeometryUtils.js";
import { tint } from "../kit/model-file.mjs";
import { clamp, smoothstep } from "../smoothstep.mjs";
import { mix, sheet, through } from "./curves.mjs";
import { bodySpot, finSpot, PLAIN_T } from "./markings-layout.mjs";

/** @typedef {import("./species.mjs").Species} Species */
/** @typedef {import("three").BufferGeometry} BufferGeometry */

const [AROUND, ALONG] = [32, 44];
/** Fins grow out of the body, not onto it. */
const ROOT = 0.018;
/** An eye that is a whole ball stands out of a narrow head when it is seen from the front. */
const FLAT = 0.58;

/** @param {Species} species @param {number} place in the markings' picture */
export function makeFish(species, place) {
  const body = shapeBody(species);
  const fins = [
    ...species.ridges.map((ridge) => makeRidge(species, body, ridge, place)),
    ...makeTail(species, body, place),
    ...[-1, 1].map((side) => makePectoral(species, body, side, place)),
    ...(species.pelvic ? [-1, 1].map((side) => makePelvic(species, body, side, place)) : []),
  ];
  const skin = [makeSkin(body, place), makeLips(species, place)];
  if (species.name === "Puffer") skin.push(...makeSpines(body, place));
  const eyes = [-1, 1].map((side) => makeEye(species, body, side));

  const fish = new Group();
  fish.name = `Fish_${species.name}`;
  fish.add(
    part("Skin", shadeSkin(merged(skin), species).deleteAttribute("uv1")),
    part("Fin", shadeFins(merged(fins))),
    part("Eye", merged(eyes.flatMap(({ white }) => white))),
    part("Pupil", merged(eyes.map(({ pupil }) => pupil))),
  );
  return fish;
}

/** @typedef {ReturnType<typeof shapeBody>} Body */

/** @param {Species} species */
function shapeBody({ body, length, cap }) {
  const profile = through(body);
  const nose = length / 2;
  /** @param {number} s */
  function at(s) {
    const [middle = 0, half = 0, wide = 0] = profile(s);
    const round = Math.sqrt(Math.max(0, 1 - (1 - Math.min(1, s / cap)) ** 2));
    const end = Math.sqrt(Math.max(0, 1 - clamp((s - 0.97) / 0.03) ** 2));
    return { middle, half: half * round * end, wide: wide * round * end, z: nose - s * length };
  }
  return {
    at,
    /** Where its side lies at a height over the middle. @param {number} s @param {number} up */
    sideAt(s, up) {
      const { half, wide } = at(s);
      return wide * Math.sqrt(Math.max(0, 1 - (up / half) ** 2));
    },
  };
}

/** @param {Body} body @param {number} place */
function makeSkin(body, place) {
  return sheet(AROUND, ALONG, (a, b) => {
    const s = b ** 1.5;
    const { middle, half, wide, z } = body.at(s);
    const angle = -2 * Math.PI * a - Math.PI / 2;
    const [across, up] = [Math.cos(angle), Math.sin(angle)];
    // A little fuller than an ellipse over the shoulders, and sharper along the back.
    const full = Math.sign(across) * Math.abs(across) ** 0.92;
    return { at: [full * wide, middle + up * half, z], uv: bodySpot(place, s, (1 + up) / 2) };
  });
}

/** @param {Species} species @param {number} place */
function makeLips({ length, mouth, name }, place) {
  const size = { Puffer: 0.05, Butterfly: 0.016, Goldfish: 0.034, Clown: 0.042 }[name] ?? 0.026;
  const lips = new TorusGeometry(size, size * 0.42, 8, 18).scale(0.95, 0.62, 0.9);
  lips.translate(0, mouth, length / 2 - size * 0.1 - (name === "Butterfly" ? -0.004 : size * 0.25));
  return plain(lips, bodySpot(place, 0.5, PLAIN_T));
}

/** @param {Body} body @param {number} place */
function makeSpines(body, place) {
  const spines = [];
  for (let row = 0; row < 6; row++) {
    for (let index = 0; index < 13; index++) {
      const s = 0.3 + row * 0.085;
      const angle = ((index + (row % 2) / 2) / 13) * 2 * Math.PI;
      const { middle, half, wide, z } = body.at(s);
      const out = new Vector3(Math.cos(angle) / wide, Math.sin(angle) / half, -0.9).normalize();
      const spine = new ConeGeometry(0.011, 0.05, 5, 1, true).translate(0, 0.02, 0);
      const turn = new Mesh(spine);
      turn.quaternion.setFromUnitVectors(new Vector3(0, 1, 0), out);
      turn.position.set(Math.cos(angle) * wide, middle + Math.sin(angle) * half, z);
      turn.updateMatrix();
      spines.push(plain(spine.applyMatrix4(turn.matrix), bodySpot(place, s, (1 + Math.sin(angle)) / 2)));
    }
  }
  return spines;
}

/** @param {Species} species @param {Body} body @param {import("./species.mjs").Ridge} ridge @param {number} place */
function makeRidge({ length }, body, { side, from, to, edge }, place) {
  const outline = through(edge);
  return sheet(24, 6, (a, b) => {
    const { middle, half, z } = body.at(mix(from, to, a));
    const [high = 0, back = 0] = outline(a);
    const frayed = high * (1 + 0.035 * b * Math.cos(2 * Math.PI * 9 * a));
    const y = middle + side * (half - ROOT + (frayed + ROOT) * b);
    const wave = 0.012 * b * b * Math.sin(9 * a);
    return {
      at: [wave, y, z - back * b ** 1.25 * Math.min(1, length)],
      uv: finSpot(place, side > 0 ? "dorsal" : "anal", a, b),
      uv1: [0, b],
    };
  });
}

/** @param {Species} species @param {Body} body @param {number} place */
function makeTail({ tail, length }, body, place) {
  const { middle, half } = body.at(0.955);
  const outline = through(tail.edge);
  const root = -length / 2 + 0.05 * length;
  return (tail.parts ?? [0]).map((tilt) =>
    sheet(28, 8, (a, b) => {
      const [long = 0] = outline(a);
      const angle = mix(-tail.spread, tail.spread, a);
      const reach = long * (1 + 0.02 * Math.cos(2 * Math.PI * 11 * a)) * b;
      const rise = half * 0.92 * (2 * a - 1) + reach * Math.sin(angle);
      const back = reach * Math.cos(angle);
      const ruffle = (tail.ruffle ?? 0.012) * b ** 1.5 * Math.sin(16 * a + (tilt > 0 ? 1.4 : 0));
      return {
        at: [ruffle + Math.sin(tilt) * back, middle + rise, root - Math.cos(tilt) * back],
        uv: finSpot(place, "tail", a, b),
        uv1: [0, b],
      };
    }),
  );
}

/** @param {Species} species @param {Body} body @param {number} side @param {number} place */
function makePectoral({ pectoral: { s, up, long, spread, droop } }, body, side, place) {
  const { middle, z } = body.at(s);
  const out = body.sideAt(s, up) * 0.94;
  return sheet(10, 8, (a, b) => {
    const angle = mix(-0.62, 0.62, a) - droop;
    const reach =
      long * b * (0.82 + 0.18 * Math.sin(Math.PI * a)) * (1 + 0.03 * Math.cos(2 * Math.PI * 5 * a));
    const away = Math.sin(spread * 0.62) * reach * Math.cos(angle);
    const back = Math.cos(spread * 0.62) * reach * Math.cos(angle);
    return {
      at: [
        side * (out + away + 0.02 * Math.sin(Math.PI * b)),
        middle + up + (a - 0.5) * 0.06 + reach * Math.sin(angle),
        z - back,
      ],
      uv: finSpot(place, "pectoral", a, b),
      uv1: [Math.max(0.04, b), 0.75 * b],
    };
  });
}

/** @param {Species} species @param {Body} body @param {number} side @param {number} place */
function makePelvic({ pelvic }, body, side, place) {
  const { s, long, wide, back } = /** @type {NonNullable<Species["pelvic"]>} */ (pelvic);
  const { middle, half, wide: girth, z } = body.at(s);
  return sheet(5, 10, (a, b) => {
    const leaf = wide * Math.sin(Math.PI * Math.min(1, 0.16 + 0.84 * b)) ** 0.7 + wide * 0.12;
    return {
      at: [
        side * (girth * 0.3 + 0.05 * b),
        middle - half * 0.93 - long * b,
        z - back * b ** 1.5 - (a - 0.5) * 2 * leaf,
      ],
      uv: finSpot(place, "anal", a, b),
      uv1: [0, b],
    };
  });
}

/** @param {Species} species @param {Body} body @param {number} side */
function makeEye({ eye: { s, up, size }, name }, body, side) {
  const { middle, z } = body.at(s);
  const out = body.sideAt(s, up);
  // Turned a little to the front and up, so that a fish looks where it swims.
  const gaze = new Vector3(side, 0.12, name === "Puffer" ? 0.62 : 0.36).normalize();
  const centre = new Vector3(side * (out - size * 0.3), middle + up, z);
  const ball = new SphereGeometry(size, 16, 10).scale(FLAT, 1, 1).translate(...centre.toArray());
  const onBall = (/** @type {Vector3} */ away) => centre.clone().add(away.multiply(new Vector3(FLAT, 1, 1)));
  const pupil = new SphereGeometry(size * 0.72, 14, 9)
    .scale(FLAT, 1, 1)
    .translate(...onBall(gaze.clone().multiplyScalar(size * 0.4)).toArray());
  const shine = gaze
    .clone()
    .add(new Vector3(0, 0.42, 0.3))
    .normalize();
  const glint = new SphereGeometry(size * 0.16, 6, 5)
    .scale(FLAT, 1, 1)
    .translate(...onBall(shine.multiplyScalar(size * 1.02)).toArray());
  for (const shape of [ball, glint, pupil]) shape.deleteAttribute("uv");
  return { white: [ball, glint], pupil };
}

/** Dark over the back and light under the belly, as fish are. @param {BufferGeometry} skin @param {Species} species */
function shadeSkin(skin, { length, eye }) {
  const eyeZ = length / 2 - eye.s * length;
  return tint(skin, ({ y, z }, { y: up }) => {
    const socket = smoothstep(eye.size * 1.7, eye.size * 0.9, Math.hypot(y - eye.up, z - eyeZ));
    const light =
      mix(1, 0.8, smoothstep(0.1, 1, up)) * mix(1, 0.94, smoothstep(0.3, 1, -up)) * (1 - 0.3 * socket);
    return gray(light);
  });
}

/** @param {BufferGeometry} fins */
function shadeFins(fins) {
  const masks = fins.getAttribute("uv1");
  let index = 0;
  return tint(fins, () => gray(mix(0.72, 1, smoothstep(0, 0.45, masks.getY(index++)))));
}

/** @param {number} light */
function gray(light) {
  return new Color().setScalar(clamp(light));
}

/** Gives a shape the same attributes as the sheets, all of it at one spot of the markings. @param {BufferGeometry} shape @param {readonly number[]} [spot] */
function plain(shape, [u = 0, v = 0] = []) {
  const { count } = shape.getAttribute("position");
  const [uv, uv1] = [shape.getAttribute("uv"), shape.getAttribute("uv").clone()];
  for (let index = 0; index < count; index++) {
    uv.setXY(index, u, v);
    uv1.setXY(index, 0, 0);
  }
  shape.setAttribute("uv1", uv1);
  return shape;
}

/** @param {readonly BufferGeometry[]} shapes */
function merged(shapes) {
  return mergeGeometries([...shapes]);
}

/** @param {string} name @param {BufferGeometry} geometry */
function part(name, geometry) {
  const mesh = new Mesh(geometry, new MeshStandardMaterial({ name, side: name === "Fin" ? 2 : 0 }));
  mesh.name = name;
  return mesh;
}
