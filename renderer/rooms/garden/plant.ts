import { type BufferGeometry, Color, Group, MathUtils, Matrix4, type ShaderMaterial, Vector3 } from "three";
import { smoothing } from "@/renderer/rooms/engine/easing";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import type { Spring } from "@/renderer/rooms/engine/spring";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import { PLANT_COLOURS } from "./colours";
import { CentreBatch, cloneLit, PetalBatch } from "./petal-kit";
import {
  bloomOpennessAt,
  bloomSizeAt,
  createPlantParts,
  createShoot,
  GOLDEN_ANGLE,
  leafUnfurlAt,
  PLANT_SPRINGS,
  type PlantParts,
  SHOOT_PIECES,
  type SpringOf,
  shootLengthAt,
} from "./plant-parts";
import { drawBloom, drawLeaf, FACE_VIEWER, layShoot, type PlantPose, pointAt, UP } from "./plant-shapes";
import type { BloomColour, Species } from "./species";
import { createStemTubes } from "./stem-tubes";
import { breezeAt } from "./weather";

/** What all plants share. */
export type PlantKit = Readonly<{
  reducedMotion: boolean;
  blade: BufferGeometry;
  dome: BufferGeometry;
  bladeMaterial: ShaderMaterial;
  stemMaterial: ShaderMaterial;
  domeMaterial: ShaderMaterial;
}>;

export type PlantFrame = Readonly<{
  time: number;
  dt: number;
  /** Whether its person holds the floor, and how loud they are. */
  floor: boolean;
  level: number;
  /** The top of the plant whose person speaks. */
  speaker?: Vector3;
  afternoon: number;
  /** Of a cloud over it. */
  shade: number;
}>;

/** A spot for something to stand on, and how it stands there. */
export type Perch = Readonly<{ position: Vector3; forward: Vector3; normal: Vector3 }>;

export type GardenPlant = Readonly<{
  /** Where it stands. */
  root: Group;
  species: Species;
  petal: Color;
  tip: Color;
  isLeaving(): boolean;
  /** Whether it has left, and nothing of it shows any more. */
  isGone(): boolean;
  /** From 0 to 1: how much it is lit for holding the floor, how grown it is, and how much of it is there. */
  light(): number;
  growth(): number;
  presence(): number;
  plant(place: Readonly<{ x: number; y: number; z: number }>, snap: boolean): void;
  /** It never shrinks. */
  grow(growth: number): void;
  answerReaction(): void;
  leave(isLeaving: boolean): void;
  frame(frame: PlantFrame): void;
  /** Writes where its person's name belongs, over its top. */
  labelAt(point: Vector3): Vector3;
  /** How far its flowers reach beneath that place. */
  flowersReach(): number;
  /** Where in the world its open flowers are. */
  flowers(): Vector3[];
  /** How many there are to perch on. */
  leaves(): number;
  /** On the midrib of a leaf, or without one on the main stem. `along` runs from 0 to 1. */
  perch(leaf: number | undefined, along: number, perch: Perch): void;
  dispose(): void;
}>;

/** Between a plant's top and its name. */
const LABEL_GAP = 0.18;
const SHORTEST_HEAD = 0.65;
const MAX_PETALS = 480;
const MAX_CENTRES = 48;
/** Whoever holds the floor stands out even before their plant has grown. */
const LARGER_IN_LIGHT = { young: 0.8, grown: 0.15 } as const;
const MAX_REACTION_BLOOMS = 5;
/** Beside the species' other flowers, and never larger than the size below. */
const REACTION_BLOOM_SCALE = { single: 0.38, clump: 0.6, spike: 1.4, vine: 0.8 } as const;
const LARGEST_REACTION_BLOOM = 0.2;

/** As if they had talked before, so that everybody has a flower to be known by. */
const HEAD_START_S = 15;

/** By how long somebody has talked. */
export function growthFromTalk({ spokenMs, speakingSince }: RoomPerson["talk"], now: number): number {
  const running = speakingSince === undefined ? 0 : Math.max(0, now - speakingSince);
  const seconds = HEAD_START_S + (spokenMs + running) / 1000;
  return seconds / (seconds + 20);
}

type Needs = Readonly<{
  kit: PlantKit;
  species: Species;
  colour: BloomColour;
  /** Its look comes from it. */
  key: string;
  growth: number;
  /** Whether it comes up from nothing rather than standing there already. */
  isEntering: boolean;
}>;

/** A person's plant. It is the caller's to add to the scene. */
export function createGardenPlant({
  kit,
  species,
  colour,
  key,
  growth: start,
  isEntering,
}: Needs): GardenPlant {
  const { reducedMotion } = kit;
  const { spring } = springMaker(reducedMotion);
  const springOf: SpringOf = (name, value) => spring(PLANT_SPRINGS[name], value);
  const parts = createPlantParts(species, key, springOf);
  const presence = springOf("presence", isEntering ? 0 : 1);
  const [light, voice, flush] = [springOf("light"), springOf("voice"), springOf("flush")];
  const place = { x: springOf("move"), y: springOf("move"), z: springOf("move") };
  const target = { x: 0, y: 0, z: 0 };

  const blade = cloneLit(kit.bladeMaterial);
  const stem = cloneLit(kit.stemMaterial);
  const dome = cloneLit(kit.domeMaterial);
  const lits = [blade, stem, dome];
  const pose = createPose(kit, species, colour, {
    petals: new PetalBatch(kit.blade, blade.material, MAX_PETALS),
    centres: new CentreBatch(kit.dome, dome.material, MAX_CENTRES),
  });
  const tubes = createStemTubes(stem.material);
  const root = new Group().add(tubes.mesh, pose.petals.mesh, pose.centres.mesh);
  let isLeaving = false;
  let leafCount = 0;
  let reactionBlooms = 0;

  const placeRoot = () => {
    const larger = MathUtils.lerp(LARGER_IN_LIGHT.young, LARGER_IN_LIGHT.grown, pose.growth);
    root.position.set(place.x.value, place.y.value, place.z.value);
    root.scale.setScalar(Math.max(0.001, presence.value * (1 + larger * light.value)));
  };

  const draw = () => {
    pose.petals.begin();
    pose.centres.begin();
    pose.top = 0;
    for (const shoot of parts.shoots) layShoot(shoot, pose);
    for (const leaf of parts.leaves) drawLeaf(pose, leaf);
    leafCount = pose.petals.placed;
    for (const bloom of parts.blooms) drawBloom(pose, bloom);
    for (const shoot of parts.shoots) pose.top = Math.max(pose.top, pointAt(shoot, 1).y);
    pose.petals.commit();
    pose.centres.commit();
    tubes.write(parts.shoots, pose.growth);
  };

  pose.growth = start;
  followGrowth(parts, pose, undefined);
  // Most plants have nobody who speaks, and needn't follow a growth that stands still.
  let restsAt: number | undefined;

  return {
    root,
    species,
    petal: pose.colours.petal,
    tip: pose.colours.tip,
    isLeaving: () => isLeaving,
    isGone: () => isLeaving && presence.value < 0.02,
    light: () => light.value,
    growth: () => pose.growth,
    presence: () => presence.value,
    plant({ x, y, z }, snap) {
      Object.assign(target, { x, y, z });
      if (!snap) return;
      for (const axis of AXES) Object.assign(place[axis], { value: target[axis], velocity: 0 });
      placeRoot();
    },
    grow(growth) {
      pose.growth = Math.max(pose.growth, growth);
    },
    answerReaction() {
      if (!reducedMotion) flush.velocity += 6;
      if (reactionBlooms === MAX_REACTION_BLOOMS) return;
      reactionBlooms += 1;
      restsAt = undefined;
      addReactionBloom(parts, species, springOf, reactionBlooms);
    },
    leave(leaving) {
      isLeaving = leaving;
    },
    frame({ time, dt, floor, level, speaker, afternoon, shade }) {
      turnFlowers(pose, root.position, floor ? undefined : speaker, dt);
      pose.floor += ((floor ? 1 : 0) - pose.floor) * smoothing(floor ? 3 : 1.5, dt);
      if (!floor && pose.floor < RESTING) pose.floor = 0;
      light.step(floor ? 1 : 0, dt);
      pose.voice = voice.step(floor ? level : 0, dt);
      pose.flush = flush.step(0, dt);
      presence.step(isLeaving ? 0 : 1, dt);
      for (const axis of AXES) place[axis].step(target[axis], dt);
      placeRoot();
      pose.time = time;
      blow(pose, root.position, parts.phase);
      const wanted = pose.growth + pose.floor;
      if (wanted !== restsAt) restsAt = followGrowth(parts, pose, dt) ? wanted : undefined;
      draw();
      for (const lit of lits) {
        lit.light.glow.value = light.value;
        lit.light.afternoon.value = afternoon;
        lit.light.shade.value = shade;
      }
    },
    labelAt: (point) => {
      point.copy(root.position);
      point.y += (pose.top + LABEL_GAP) * root.scale.y;
      return point;
    },
    flowersReach: () => {
      const { habit, flowering = 0.5 } = species;
      const isLong = habit === "spike" || habit === "vine";
      return Math.max(SHORTEST_HEAD, isLong ? LABEL_GAP + pose.top * (1 - flowering) : 0) * root.scale.y;
    },
    flowers: () =>
      parts.blooms
        .filter(({ openness }) => openness.value >= 0.5)
        .map(({ shoot, at }) => root.localToWorld(pointAt(shoot, at).clone())),
    leaves: () => leafCount,
    perch(leaf, along, perch) {
      if (leaf !== undefined && leaf < leafCount) perchOnLeaf(pose, leaf, along, perch);
      else perchOnStem(parts, species, along, perch);
      perch.position.multiplyScalar(root.scale.x).add(root.position);
    },
    dispose() {
      root.removeFromParent();
      for (const part of [tubes, pose.petals, pose.centres]) part.dispose();
      for (const { material } of lits) material.dispose();
    },
  };
}

const AXES = ["x", "y", "z"] as const;

function createPose(
  { reducedMotion }: PlantKit,
  species: Species,
  { petal, tip }: BloomColour,
  batches: Pick<PlantPose, "petals" | "centres">,
): PlantPose {
  const leaf = new Color(species.leaf.colour);
  const { centre } = species.flower;
  return {
    ...batches,
    species,
    reducedMotion,
    colours: {
      petal: new Color(petal),
      tip: new Color(tip),
      sepal: new Color(PLANT_COLOURS.sepal),
      leaf,
      leafTip: leaf.clone().lerp(new Color(PLANT_COLOURS.leafLight), 0.45),
      young: new Color(PLANT_COLOURS.young),
      centre: new Color(centre?.colour),
      ring: new Color(centre?.ring),
    },
    facing: FACE_VIEWER.clone(),
    wind: new Vector3(),
    time: 0,
    growth: 0,
    floor: 0,
    voice: 0,
    flush: 0,
    breeze: 0,
    top: 0.3 * species.height,
  };
}

/** Sunflowers look at whoever speaks. */
function turnFlowers(pose: PlantPose, root: Vector3, speaker: Vector3 | undefined, dt: number): void {
  wanted.copy(FACE_VIEWER);
  if (speaker && pose.species.name === "sunflower") {
    wanted.subVectors(speaker, root).setY(0).normalize().add(FACE_VIEWER).normalize();
  }
  pose.facing.lerp(wanted, Math.min(1, 0.7 * dt)).normalize();
}

function blow(pose: PlantPose, root: Vector3, phase: number): void {
  if (pose.reducedMotion) return;
  const { time, species } = pose;
  pose.breeze = breezeAt(root.x, root.z, time);
  const sway =
    0.02 +
    0.07 * pose.breeze +
    0.012 * Math.sin(1.9 * time + phase) +
    0.05 * pose.voice * Math.sin(3.1 * time + phase);
  pose.wind.set(sway, 0, 0.3 * sway * Math.sin(0.7 * time + phase)).divideScalar(species.height);
}

/** Brings every part to where the growth wants it: over time, or at once without a step. True once all rest there. */
function followGrowth(parts: PlantParts, { growth, floor }: PlantPose, dt: number | undefined): boolean {
  let isResting = true;
  const lead = (spring: Spring, target: number) => {
    if (
      dt === undefined ||
      (Math.abs(spring.value - target) < RESTING && Math.abs(spring.velocity) < RESTING)
    ) {
      spring.value = target;
      spring.velocity = 0;
    } else {
      spring.step(target, dt);
      isResting = false;
    }
  };
  for (const shoot of parts.shoots) {
    lead(shoot.length, shootLengthAt(shoot, shoot === parts.main, growth, floor));
  }
  for (const leaf of parts.leaves) lead(leaf.unfurl, leafUnfurlAt(leaf, growth));
  for (const bloom of parts.blooms) {
    lead(bloom.size, bloomSizeAt(bloom, growth));
    lead(bloom.openness, bloomOpennessAt(bloom, growth));
  }
  return isResting;
}

/** So little that nobody sees it move. */
const RESTING = 0.0002;

function addReactionBloom(
  { main, heading, shoots, blooms }: PlantParts,
  { stem, habit, size }: Species,
  springOf: SpringOf,
  count: number,
): void {
  const shoot = createShoot(springOf, {
    parent: main,
    at: 0.25 + 0.3 * Math.random(),
    heading: heading + 2 * count * GOLDEN_ANGLE,
    lean: 0.85,
    arc: -0.75,
    share: 0.16,
    radius: 0.45 * stem,
    length: springOf("grow", 0.4),
  });
  shoots.push(shoot);
  blooms.push({
    shoot,
    at: 1,
    azimuth: 0,
    scale: Math.min(REACTION_BLOOM_SCALE[habit], LARGEST_REACTION_BLOOM / size),
    born: 0,
    opens: 0,
    isReaction: true,
    spin: 2 * Math.PI * Math.random(),
    size: springOf("pop", 0.2),
    openness: springOf("pop"),
  });
}

/** A visitor this wide, in units, rests on the raised sides of a leaf rather than in its fold. */
const VISITOR_WIDTH = 0.14;

/** In the plant's own frame, like the next one. */
function perchOnLeaf({ petals }: PlantPose, leaf: number, along: number, perch: Perch): void {
  const curl = petals.curlOf(leaf);
  petals.mesh.getMatrixAt(leaf, matrix);
  const across = Math.min(0.7, VISITOR_WIDTH / perch.normal.setFromMatrixColumn(matrix, 0).length());
  perch.position
    .set(0, along, curl * along * along + petals.cupOf(leaf) * across * across)
    .applyMatrix4(matrix);
  perch.normal.setFromMatrixColumn(matrix, 2);
  perch.forward.setFromMatrixColumn(matrix, 1);
  perch.forward.addScaledVector(perch.normal, 2 * curl * along).normalize();
  perch.normal.normalize();
}

function perchOnStem({ main }: PlantParts, { stem }: Species, along: number, perch: Perch): void {
  const piece = MathUtils.clamp(SHOOT_PIECES * along, 0, SHOOT_PIECES);
  const before = Math.min(SHOOT_PIECES - 1, Math.floor(piece));
  const [from, to] = [main.points[before] as Vector3, main.points[before + 1] as Vector3];
  perch.position.lerpVectors(from, to, piece - before);
  perch.forward.subVectors(to, from);
  if (perch.forward.lengthSq() === 0) perch.forward.copy(UP);
  perch.forward.normalize();
  // On the side that whoever looks can see.
  perch.normal.set(0, 0, 1).addScaledVector(perch.forward, -perch.forward.z).normalize();
  perch.position.addScaledVector(perch.normal, 1.2 * stem);
}

const wanted = new Vector3();
const matrix = new Matrix4();
