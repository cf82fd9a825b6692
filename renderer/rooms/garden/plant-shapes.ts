/*
 * Turns a plant's springs and proportions into the blades and domes of one frame. `layShoot` has
 * to run for the shoots first, since leaves and flowers read their place and direction from the
 * points it writes. Leaves go into the petal batch before flowers, because the plant takes the
 * number of blades placed by then as its number of perches. For a flower, `faceBloom` settles the
 * axes and `placePetal` builds a matrix around them. The vectors, colours and matrix in between
 * belong to the module and are overwritten from call to call, so none may be kept.
 */
import { Color, Matrix4, Vector3 } from "three";
import type { BladeLook, CentreBatch, PetalBatch } from "./petal-kit";
import { type Bloom, type Leaf, SHOOT_PIECES, type Shoot } from "./plant-parts";
import type { Species } from "./species";

export const UP: Readonly<Vector3> = new Vector3(0, 1, 0);

/** Flowers look a little up at whoever sees them. */
export const FACE_VIEWER: Readonly<Vector3> = new Vector3(0, 0.3, 1).normalize();

type PlantColours = Readonly<
  Record<"petal" | "tip" | "sepal" | "leaf" | "leafTip" | "young" | "centre" | "ring", Color>
>;

/** How a plant stands in this frame. */
export type PlantPose = {
  readonly species: Species;
  readonly colours: PlantColours;
  readonly petals: PetalBatch;
  readonly centres: CentreBatch;
  readonly reducedMotion: boolean;
  /** Where its flowers look. */
  readonly facing: Vector3;
  /** How far a tip at full height is pushed, beside that height. */
  readonly wind: Vector3;
  /**
   * These fields change while the plant lives. Drawing reads them and writes only `top`, which has
   * to be back at 0 before a frame is drawn or it could never fall.
   */
  time: number;
  growth: number;
  /** How much its person holds the floor, how loud they are, and how much a reaction still moves it. */
  floor: number;
  voice: number;
  flush: number;
  breeze: number;
  /** The highest thing drawn so far. */
  top: number;
};

/** Lays a shoot's points out. Its parent comes before it. */
export function layShoot(shoot: Shoot, { species: { height }, wind }: PlantPose): void {
  const { parent, points, tangents, lean, arc } = shoot;
  const length = Math.max(0.001, shoot.length.value) * shoot.share * height;
  const base = parent ? pointAt(parent, shoot.at) : shoot.foot;
  const axis = parent ? tangentAt(parent, shoot.at) : UP;
  outward.set(Math.sin(shoot.heading), 0, Math.cos(shoot.heading));
  // Without the part along the parent, `lean` is the true angle between the two, and the tangent
  // below comes out with a length of 1.
  if (parent) outward.addScaledVector(axis, -outward.dot(axis)).normalize();

  for (let piece = 0; piece <= SHOOT_PIECES; piece++) {
    const way = piece / SHOOT_PIECES;
    const point = points[piece] as Vector3;
    const tangent = tangents[piece] as Vector3;
    if (shoot.isWinding) {
      // Turns 5.5 radians for each unit of height at a radius of 0.055. The slope is 0.055 * 5.5,
      // about 0.3, which is the sideways part of the tangent.
      const angle = 5.5 * way * length + shoot.heading;
      point.set(0.055 * Math.cos(angle), way * length, 0.055 * Math.sin(angle)).add(base);
      tangent.set(-0.3 * Math.sin(angle), 1, 0.3 * Math.cos(angle)).normalize();
    } else {
      // The direction turns evenly from `lean` to `lean + arc`, and the integrals of its cosine
      // and sine give the point. With a lean of 0.85 and an arc of -0.75 the tip ends 0.87 lengths
      // along the axis and 0.45 out. An arc near 0 would divide by almost nothing, so it takes a
      // straight line. `along` and `out` are numbers here and hide the module's vectors.
      const bend = lean + arc * way;
      const isStraight = Math.abs(arc) < 0.0001;
      const along = isStraight ? way * Math.cos(lean) : (Math.sin(bend) - Math.sin(lean)) / arc;
      const out = isStraight ? way * Math.sin(lean) : (Math.cos(lean) - Math.cos(bend)) / arc;
      point
        .copy(base)
        .addScaledVector(axis, along * length)
        .addScaledVector(outward, out * length);
      tangent.copy(axis).multiplyScalar(Math.cos(bend)).addScaledVector(outward, Math.sin(bend));
    }
    const share = point.y / height;
    // The push grows with the square of the height: none at the ground, a quarter at half height.
    // The next line adds its slope, 2 * share, so that leaves and flowers turn with the bent stem.
    point.addScaledVector(wind, share * share * height);
    tangent.addScaledVector(wind, 2 * share).normalize();
  }
}

/**
 * Returns the shoot's own vector and not a copy, so clone it before changing it.
 */
export function pointAt(shoot: Shoot, at: number): Vector3 {
  return shoot.points[pieceAt(at)] as Vector3;
}

function tangentAt(shoot: Shoot, at: number): Vector3 {
  return shoot.tangents[pieceAt(at)] as Vector3;
}

function pieceAt(at: number): number {
  return Math.min(SHOOT_PIECES, Math.round(SHOOT_PIECES * at));
}

export function drawBloom(pose: PlantPose, bloom: Bloom): void {
  const grown = Math.max(0, bloom.size.value);
  if (grown < 0.02) return;
  const { species, colours } = pose;
  const { flower } = species;
  faceBloom(pose, bloom);

  const open = Math.min(1, Math.max(0, bloom.openness.value));
  const size = species.size * bloom.scale * grown * (1 + 0.16 * pose.flush * open);
  if (size > 0.06) drawSepals(pose, bloom.spin, open, size);

  const gap = gapOf(flower) * size;
  const closed = (1 - open) ** 2;
  petalColour.copy(colours.petal).lerp(colours.sepal, 0.7 * closed);
  petalColour.multiplyScalar(1 - 0.75 * flower.blotch * open);
  tipColour.copy(colours.tip).lerp(colours.petal, 0.3 * closed);
  for (let ring = 0; ring < flower.rings; ring++) {
    // Inner rings are shorter and stand more upright.
    const inner = ring / Math.max(1, flower.rings);
    const length = size * flower.length * (1 - 0.2 * inner) * (0.62 + 0.38 * open);
    // Shut petals stand at 1.42, nearly along `face`. Open ones lie at `flower.open`, with less
    // than 0.5 more for inner rings, and a reaction folds them a little further back.
    const tilt = 1.42 - open * (1.42 - flower.open - 0.5 * inner) - 0.12 * pose.flush * open;
    const width = flower.width * (1.25 - 0.25 * open);
    for (let petal = 0; petal < flower.petals; petal++) {
      // Each ring is turned by half a step, so with 5 petals, 72 degrees apart, the second ring
      // stands 36 degrees on, in the gaps of the first.
      const angle = bloom.spin + ((petal + 0.5 * ring) * 2 * Math.PI) / flower.petals;
      placePetal(angle, tilt, length, width, gap * (1 - 0.4 * inner) * open);
      pose.petals.add(matrix, petalLook(species), petalColour, tipColour);
    }
  }

  if (flower.centre && open > 0.05) {
    const reach = flower.centre.size * size * (0.4 + 0.6 * open);
    // Scaling spoils the axes, so the centre has to come after the petals. The next flower settles
    // them anew.
    side.multiplyScalar(reach);
    third.multiplyScalar(reach);
    matrix.makeBasis(side, third, face.multiplyScalar(0.45 * reach)).setPosition(spot);
    pose.centres.add(matrix, flower.centre.kind, colours.centre, colours.ring);
  }
  pose.top = Math.max(pose.top, spot.y + 0.8 * size);
}

/** How far from the middle petals begin, beside the flower's size. */
function gapOf({ centre, outline }: Species["flower"]): number {
  if (!centre) return 0.06;
  // Round petals have a narrow base, which would leave holes around the centre if it weren't under it.
  return (outline === "round" ? 0.35 : 0.75) * centre.size;
}

/** Settles `spot`, where the flower sits, and `face`, `side` and `third`, the axes that its petals stand around. */
function faceBloom(pose: PlantPose, { shoot, at, azimuth, spin }: Bloom): void {
  const { flower, stem } = pose.species;
  spot.copy(pointAt(shoot, at));
  const tangent = tangentAt(shoot, at);
  // At the tip a flower looks the way the shoot points. Anywhere else it sits beside the shoot,
  // 1.6 times `stem` out, and looks along its azimuth with a little of the shoot's direction.
  if (at >= 1) {
    face.copy(tangent);
  } else {
    face.set(Math.sin(azimuth), 0, Math.cos(azimuth));
    spot.addScaledVector(face, 1.6 * stem);
    face.addScaledVector(tangent, 0.35);
  }
  face.lerp(pose.facing, flower.facing).normalize();
  if (flower.hang > 0) face.addScaledVector(UP, -Math.sin(flower.hang)).normalize();
  face.addScaledVector(UP, 0.15 * pose.floor).normalize();
  // A cross product with `UP` shrinks to nothing as `face` nears the vertical, so a steep flower
  // uses another direction.
  side.crossVectors(face, Math.abs(face.y) > 0.95 ? FACE_VIEWER : UP).normalize();
  third.crossVectors(face, side);
  if (pose.reducedMotion) return;
  // It nods as its person speaks.
  face.addScaledVector(UP, 0.18 * pose.voice * Math.sin(8.5 * pose.time + spin)).normalize();
}

/** They hold the bud, and fold back as the flower opens. */
function drawSepals({ petals, colours }: PlantPose, spin: number, open: number, size: number): void {
  for (let sepal = 0; sepal < 5; sepal++) {
    const angle = spin + (2 * Math.PI * sepal) / 5 + 0.3;
    placePetal(angle, 1.3 - 1.9 * open, 0.5 * size * (1.15 - 0.35 * open), 0.45, -0.02 * size);
    petals.add(matrix, SEPAL, colours.sepal, colours.leafTip);
  }
}

/** Around the flower's axes. A tilt of 0 lies flat, and the width is beside the length. */
function placePetal(angle: number, tilt: number, length: number, width: number, offset: number): void {
  const cos = Math.cos(angle);
  const sin = Math.sin(angle);
  radial.copy(side).multiplyScalar(cos).addScaledVector(third, sin);
  across.copy(side).multiplyScalar(sin).addScaledVector(third, -cos);
  along.copy(radial).multiplyScalar(Math.cos(tilt)).addScaledVector(face, Math.sin(tilt));
  out.crossVectors(across, along).normalize().multiplyScalar(length);
  across.multiplyScalar(length * width);
  along.multiplyScalar(length);
  matrix.makeBasis(across, along, out).setPosition(radial.multiplyScalar(offset).add(spot));
}

export function drawLeaf(pose: PlantPose, leaf: Leaf): void {
  const unfurl = Math.max(0, leaf.unfurl.value);
  if (unfurl < 0.03) return;
  const { species, colours, floor } = pose;
  const size = species.leaf.length * leaf.scale * unfurl * (0.85 + 0.15 * pose.growth);
  const flutter = pose.reducedMotion
    ? 0
    : 0.08 * Math.sin(2.1 * pose.time + leaf.phase) * (0.4 + pose.breeze);
  leafColour.copy(colours.leaf).lerp(colours.young, Math.max(0, 0.6 * (1 - unfurl)));
  tipColour.copy(colours.leafTip).lerp(colours.young, Math.max(0, 0.4 * (1 - unfurl)));
  const look = leafLook(species, unfurl);

  if (leaf.shoot) {
    const tangent = tangentAt(leaf.shoot, leaf.at);
    spot.copy(pointAt(leaf.shoot, leaf.at));
    // On a vine they point away from what it winds around.
    const azimuth = leaf.shoot.isWinding ? Math.atan2(spot.x, spot.z) : leaf.azimuth;
    outward.set(Math.sin(azimuth), 0, Math.cos(azimuth));
    outward.addScaledVector(tangent, -outward.dot(tangent)).normalize();
    // Measured from the shoot: 0.25 while folded, `leaf.angle` when unfurled. With an angle of
    // 1.05, half unfurled gives 0.25 + 0.8 * 0.5 = 0.65. Holding the floor draws the leaf in by
    // 0.12.
    const opening = 0.25 + (leaf.angle - 0.25) * unfurl - 0.12 * floor + flutter;
    along.copy(outward).multiplyScalar(Math.sin(opening)).addScaledVector(tangent, Math.cos(opening));
    placeLeaf(pose, look, across.crossVectors(tangent, outward).normalize(), size);
    return;
  }

  outward.set(Math.sin(leaf.azimuth), 0, Math.cos(leaf.azimuth));
  if (leaf.stalk) spot.copy(pointAt(leaf.stalk, 1));
  else spot.copy(outward).multiplyScalar(0.04);
  const { leaflets } = species.leaf;
  // Young leaves stand up.
  const rise = leaflets > 1 ? 0.3 : 1.25 - (1.25 - leaf.angle) * unfurl + flutter + 0.1 * floor;
  // A leaf of several leaflets has a fixed rise, so its flutter comes in here. A single one has it
  // in `rise` already and would get it twice.
  const lift = leaflets > 1 ? flutter : 0;
  for (let leaflet = 0; leaflet < leaflets; leaflet++) {
    const azimuth = leaf.azimuth + (2 * Math.PI * leaflet) / leaflets;
    outward.set(Math.sin(azimuth), 0, Math.cos(azimuth));
    along.copy(outward).multiplyScalar(Math.cos(rise));
    along.addScaledVector(UP, Math.sin(rise) + lift).normalize();
    placeLeaf(pose, look, across.crossVectors(UP, outward).normalize(), size);
  }
}

/** At `spot`, lengthwise along `along`, with its upper side up. */
function placeLeaf(pose: PlantPose, look: BladeLook, sideways: Vector3, size: number): void {
  out.crossVectors(along, sideways).normalize();
  // Turning both `sideways` and `out` brings the upper side up and keeps the handedness of the
  // basis, which turning one alone would reverse.
  const flip = out.y < 0 ? -1 : 1;
  sideways.multiplyScalar(flip * size * pose.species.leaf.width);
  along.multiplyScalar(size);
  matrix.makeBasis(sideways, along, out.multiplyScalar(flip * size)).setPosition(spot);
  pose.petals.add(matrix, look, leafColour, tipColour);
  pose.top = Math.max(pose.top, spot.y + 0.5 * size);
}

const SEPAL: BladeLook = { outline: "pointed", marking: "petal", curl: -0.05, cup: 0.2 };

type Bent = { -readonly [Name in keyof BladeLook]: BladeLook[Name] };

// One record for all of them, since a plant has hundreds in every frame.
const bent: Bent = { outline: "round", marking: "petal", curl: 0, cup: 0, detail: 0 };

/**
 * Hands out the shared record, which the next call of this or `leafLook` overwrites. Use it at
 * once.
 */
function petalLook({ flower }: Species): BladeLook {
  bent.outline = flower.outline;
  bent.marking = "petal";
  bent.curl = flower.curl;
  bent.cup = flower.cup;
  bent.detail = flower.detail;
  return bent;
}

/** A young leaf is rolled. */
function leafLook({ leaf }: Species, unfurl: number): BladeLook {
  bent.outline = leaf.outline;
  bent.marking = "leaf";
  bent.curl = (leaf.basal ? -0.32 : -0.2) * unfurl;
  bent.cup = 0.8 - 0.62 * unfurl;
  // Has to be reset, or the last flower's `detail` would stay on the leaf.
  bent.detail = 0;
  return bent;
}

/**
 * `spot`, `face`, `side` and `third` hold from `faceBloom` until that flower is done. `across`,
 * `along` and `out` last for one blade only.
 */
const spot = new Vector3();
const face = new Vector3();
const side = new Vector3();
const third = new Vector3();
const radial = new Vector3();
const across = new Vector3();
const along = new Vector3();
const out = new Vector3();
const outward = new Vector3();
const matrix = new Matrix4();
const petalColour = new Color();
const tipColour = new Color();
const leafColour = new Color();
