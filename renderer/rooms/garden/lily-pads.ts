/*
 * Scatters pads and lilies over the near ponds once, then redraws them as instanced blades on
 * every frame. Creation settles a place, size, turn and phase for each plant from one seeded
 * stream. A frame begins the batch, turns these values into one blade for a pad or several for a
 * lily, and commits. The drawing functions share scratch vectors and one matrix, so a blade has to
 * be added before the next one is built.
 */
import { type BufferGeometry, Color, Matrix4, type Scene, type ShaderMaterial, Vector3 } from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { type BladeLook, cloneLit, PetalBatch } from "./petal-kit";
import { UP } from "./plant-shapes";
import { NEAR_PONDS, type Pond } from "./ponds";
import { groundAt } from "./weather";

export type LilyPads = Readonly<{ frame(time: number): void; dispose(): void }>;

type Floating = Readonly<{ place: Vector3; size: number; turn: number; phase: number }>;

const PADS_PER_POND = 9;
const LILIES_PER_POND = 2;
const LILY_PETALS = 8;
/**
 * An exact fit: 9 pads and 2 lilies of 8 petals and a heart make 27 blades a pond. PetalBatch.add
 * silently drops a blade that gets no index, so a plant that gains blades must be counted here
 * too.
 */
const CAPACITY = NEAR_PONDS.length * (PADS_PER_POND + LILIES_PER_POND * (LILY_PETALS + 1));

const PAD: BladeLook = { outline: "heart", marking: "leaf", curl: -0.04, cup: 0.05 };
const PETAL: BladeLook = { outline: "pointed", marking: "petal", curl: 0.08, cup: 0.35 };
const HEART: BladeLook = { outline: "round", marking: "petal", curl: 0, cup: 0.6 };

const PAD_COLOUR = new Color("#3F8E45");
const PAD_EDGE = new Color("#86C25A");
const PETAL_COLOUR = new Color("#FF9DBE");
const PETAL_TIP = new Color("#FFE4EE");
const HEART_COLOUR = new Color("#FFD24A");

export function createLilyPads(
  scene: Scene,
  blade: BufferGeometry,
  petalMaterial: ShaderMaterial,
  reducedMotion: boolean,
): LilyPads {
  const random = seededRandom(53);
  const pads: Floating[] = [];
  const lilies: Floating[] = [];
  // The draws run in field order: two for the place, then size, turn and phase. Reordering the
  // fields or the loops below changes the layout.
  const float = (pond: Pond, inner: number, size: number, sizes: number): Floating => ({
    place: spotOnWater(pond, inner, random),
    size: size + sizes * random(),
    turn: 2 * Math.PI * random(),
    phase: 10 * random(),
  });
  for (const pond of NEAR_PONDS) {
    for (let pad = 0; pad < PADS_PER_POND; pad++) pads.push(float(pond, 0.45, 0.32, 0.28));
    for (let lily = 0; lily < LILIES_PER_POND; lily++) lilies.push(float(pond, 0.4, 0.17, 0.05));
  }
  const { material } = cloneLit(petalMaterial);
  const batch = new PetalBatch(blade, material, CAPACITY);
  scene.add(batch.mesh);

  return {
    frame(time) {
      const now = reducedMotion ? undefined : time;
      batch.begin();
      for (const pad of pads) drawPad(batch, pad, now);
      for (const lily of lilies) drawLily(batch, lily, now);
      batch.commit();
    },
    dispose() {
      scene.remove(batch.mesh);
      batch.dispose();
      material.dispose();
    },
  };
}

/** Between the inner limit and the shore. */
function spotOnWater({ x, z, rx, rz }: Pond, inner: number, random: () => number): Vector3 {
  const angle = 2 * Math.PI * random();
  // With an inner limit of 0.45, a draw of 0.5 gives 0.65 of the way to the rim.
  const reach = inner + (0.85 - inner) * random();
  return new Vector3(x + Math.cos(angle) * rx * reach, groundAt(z) + 0.012, z + Math.sin(angle) * rz * reach);
}

/** Without a time they lie still. */
function drawPad(batch: PetalBatch, { place, size, turn, phase }: Floating, time?: number): void {
  const yaw = turn + (time === undefined ? 0 : 0.04 * Math.sin(0.6 * time + phase));
  along.set(Math.sin(yaw), 0, Math.cos(yaw));
  across.crossVectors(UP, along);
  spot.copy(place).addScaledVector(along, -0.5);
  across.multiplyScalar(1.9 * size);
  along.multiplyScalar(2 * size);
  // Width, length and UP form a mirrored basis here. The petal shader makes up for it with the
  // sign of the determinant.
  matrix.makeBasis(across, along, out.copy(UP).multiplyScalar(size)).setPosition(spot);
  batch.add(matrix, PAD, PAD_COLOUR, PAD_EDGE);
}

function drawLily(batch: PetalBatch, { place, size, turn, phase }: Floating, time?: number): void {
  spot.copy(place);
  // The bob of 0.01 stays below the 0.012 that spotOnWater adds, so the base never sinks to the
  // height of groundAt.
  if (time !== undefined) spot.y += 0.01 * Math.sin(1.1 * time + phase);
  for (let petal = 0; petal < LILY_PETALS; petal++) {
    // Petals 0 to 3 lie a quarter turn apart. Petals 4 to 7 repeat those angles 0.4 radians
    // further on, steeper and shorter.
    const isInner = petal >= LILY_PETALS / 2;
    const angle = turn + (petal * Math.PI) / 2 + (isInner ? 0.4 : 0);
    const tilt = isInner ? 0.95 : 0.45;
    const length = isInner ? 0.8 * size : size;
    radial.set(Math.sin(angle), 0, Math.cos(angle));
    along.copy(radial).multiplyScalar(Math.cos(tilt)).addScaledVector(UP, Math.sin(tilt));
    across.crossVectors(UP, radial);
    out.crossVectors(across, along).normalize().multiplyScalar(length);
    across.multiplyScalar(0.5 * length);
    matrix.makeBasis(across, along.multiplyScalar(length), out).setPosition(spot);
    batch.add(matrix, PETAL, PETAL_COLOUR, PETAL_TIP);
  }
  spot.y += 0.05 * size;
  matrix.makeScale(0.35 * size, 0.3 * size, 0.35 * size).setPosition(spot);
  batch.add(matrix, HEART, HEART_COLOUR, HEART_COLOUR);
}

const spot = new Vector3();
const radial = new Vector3();
const across = new Vector3();
const along = new Vector3();
const out = new Vector3();
const matrix = new Matrix4();
