/*
 * Sets up the tray of fries on its upturned crate and the one fry on the ground, and makes the
 * fries, cups and crates that others hold. Each take is counted, and frame watches the heap: when
 * it has been low for a while, or the half hour is up, the tray is filled, pops up in size and
 * steams. Time comes only through frame, so a take shows at once but a refill waits for the next
 * frame.
 */
import {
  CylinderGeometry,
  Group,
  InstancedMesh,
  type Material,
  Mesh,
  type MeshToonMaterial,
  RepeatWrapping,
  type Scene,
  Vector3,
} from "three";
import { seededRandom } from "@/renderer/gpu/kit/seeded-random";
import { createCanvasTexture } from "@/renderer/rooms/engine/canvas-texture";
import { springMaker } from "@/renderer/rooms/engine/spring-maker";
import type { DinerKit } from "./diner-kit";
import { cupFries, fryShape, HEAP_FRIES, heapPlaces } from "./fry-shapes";
import { DINER_LAYOUT } from "./layout";
import type { DinerPalette } from "./palette";
import { createSteamPuffs } from "./steam-puffs";

export type Fries = Readonly<{
  /** What those around the tray reach for. */
  tray: Vector3;
  fry(): Mesh;
  /** With fries in it. */
  cup(): Group;
  /** The material is the caller's. */
  crateIn(colour: string): MeshToonMaterial;
  crate(material: Material): Mesh;
  /** Somebody takes one from the tray. */
  take(): void;
  /** The one that lies on the ground, while it does. */
  dropped: Vector3;
  droppedThere(): boolean;
  showDropped(shown: boolean): void;
  frame(time: number, dt: number, neon: number): void;
  dispose(): void;
}>;

const TRAY_SCALE = 1.35;
const TAKES_PER_FRY = 3;
const LOW = 8;
const LOW_FOR_S = 4;
const REFILL_EVERY_S = 1800;
const STEAMS_S = 22;

export function createFries(
  scene: Scene,
  kit: DinerKit,
  palette: DinerPalette,
  reducedMotion: boolean,
): Fries {
  // Seeded, so the fries lie the same way each time. The cup's fries draw from it before the
  // heap's, and swapping the two would rearrange both.
  const random = seededRandom(31);
  const { crate: crateSize, tray: trayAt } = DINER_LAYOUT;
  const fryGeometry = fryShape();
  const friesMaterial = palette.fur("#E2BC62").material;
  const trayMaterial = palette.fur().material;
  const paper = createCanvasTexture(64, paintPaper);
  paper.wrapS = RepeatWrapping;
  const cupMaterial = palette.fur("#FFFFFF", false).material;
  cupMaterial.map = paper;
  const cupGeometry = new CylinderGeometry(0.05, 0.036, 0.1, 16, 1).translate(0, 0.05, 0);
  const inCup = cupFries(fryGeometry, random);

  function crateIn(colour: string): MeshToonMaterial {
    const material = palette.prop();
    material.color.set(colour);
    return material;
  }
  function crate(material: Material): Mesh {
    const made = new Mesh(kit.mesh("Crate").geometry, material);
    made.castShadow = true;
    made.receiveShadow = true;
    return made;
  }
  function fry(): Mesh {
    const made = new Mesh(fryGeometry, friesMaterial);
    made.castShadow = true;
    return made;
  }

  const standMaterial = crateIn("#5C7FA6");
  const stand = crate(standMaterial);
  // Turned over, the crate reaches down from its origin, hence the lift by its own height.
  stand.position.y = crateSize.height;
  stand.rotation.x = Math.PI;
  const trayGeometry = kit.mesh("Tray").geometry;
  const tray = new Mesh(trayGeometry, trayMaterial);
  tray.castShadow = true;
  tray.position.y = trayAt.y;
  tray.rotation.y = 0.25;
  // Has room for a full heap, and count says how many are drawn. The places stay stored, so a
  // refill only has to raise count again.
  const heap = new InstancedMesh(fryGeometry, friesMaterial, HEAP_FRIES);
  heap.castShadow = true;
  for (const [index, place] of heapPlaces(random).entries()) heap.setMatrixAt(index, place);
  tray.add(new Mesh(trayGeometry, palette.ink), heap);
  const table = new Group().add(stand, tray);

  const droppedFry = fry();
  droppedFry.add(new Mesh(fryGeometry, palette.ink));
  droppedFry.position.set(-0.42, 0.008, 0.62);
  droppedFry.rotation.set(Math.PI / 2, 0, 1.1);
  scene.add(table, droppedFry);

  const steam = createSteamPuffs(scene, new Vector3(0, trayAt.y + 0.12, 0), reducedMotion, {
    scale: 0.22,
    out: 0,
  });
  const pop = springMaker(reducedMotion).spring({ duration: 0.5, bounce: 0.45 }, 1);
  let takes = 0;
  let lowSince: number | undefined;
  // Infinitely long ago, so there is no steam before the first refill.
  let refilledAt = Number.NEGATIVE_INFINITY;
  let nextRefill = REFILL_EVERY_S;

  function refill(time: number): void {
    heap.count = HEAP_FRIES;
    lowSince = undefined;
    droppedFry.visible = true;
    refilledAt = time;
    // Only a refill that was due moves the next one; one for a low heap leaves the schedule alone.
    if (time > nextRefill) nextRefill = time + REFILL_EVERY_S;
    // The spring starts above its rest of 1, so the tray jumps to about 1.35 × 1.18 = 1.59 and
    // settles back to 1.35.
    if (!reducedMotion) pop.value = 1.18;
  }

  return {
    tray: new Vector3(0, trayAt.y + 0.07, 0),
    fry,
    cup() {
      const cup = new Mesh(cupGeometry, cupMaterial);
      cup.castShadow = true;
      return new Group().add(cup, new Mesh(cupGeometry, palette.ink), new Mesh(inCup, friesMaterial));
    },
    crateIn,
    crate,
    take() {
      takes++;
      // takes is not reset by a refill, so the rhythm of three carries over. An empty heap stays
      // at 0.
      if (takes % TAKES_PER_FRY === 0) heap.count = Math.max(0, heap.count - 1);
    },
    dropped: droppedFry.position,
    droppedThere: () => droppedFry.visible,
    showDropped(shown) {
      droppedFry.visible = shown;
    },
    frame(time, dt, neon) {
      // Keeps the moment it first became low; setting it anew each frame would put the refill off
      // for ever.
      if (heap.count <= LOW) lowSince ??= time;
      if ((lowSince !== undefined && time - lowSince > LOW_FOR_S) || time > nextRefill) refill(time);
      // The lower limit keeps a bouncing spring from shrinking the tray below half its size.
      tray.scale.setScalar(TRAY_SCALE * Math.max(0.5, pop.step(1, dt)));
      steam.frame(time, dt, neon, time - refilledAt < STEAMS_S);
    },
    // Frees only what was made here. The crate and tray geometries are the kit's, the ink is the
    // palette's, and materials from crateIn are their callers', except the stand's own.
    dispose() {
      scene.remove(table, droppedFry);
      steam.dispose();
      for (const material of [friesMaterial, trayMaterial, cupMaterial, standMaterial]) material.dispose();
      for (const made of [fryGeometry, cupGeometry, inCup, paper, heap]) made.dispose();
    },
  };
}

function paintPaper(context: CanvasRenderingContext2D): void {
  context.fillStyle = "#F3E8D6";
  context.fillRect(0, 0, 64, 64);
  context.fillStyle = "#C8453B";
  // Four red stripes of 8 pixels with 8 between them. The last gap ends at the edge, so the
  // pattern repeats without a seam.
  for (let x = 0; x < 64; x += 16) context.fillRect(x, 0, 8, 64);
}
