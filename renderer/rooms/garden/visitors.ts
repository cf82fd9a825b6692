/*
 * Runs the garden's butterflies, birds and flying petals, which are drawn together as one batch.
 * Events such as `celebrate` or `gust` just start something, and `frame` then lets each group
 * write its pieces into the batch anew. Under reduced motion those events do nothing and the birds
 * are left out, while dance and butterflies got the setting when they were made.
 */
import { type BufferGeometry, Color, type Scene, type ShaderMaterial, Vector3 } from "three";
import { BIRD_PARTS, createBirds, FLOCK } from "./birds";
import { createBlownPetals, MAX_BLOWN_PETALS } from "./blown-petals";
import {
  BUTTERFLY_PARTS,
  createButterflies,
  createButterflyDance,
  DANCERS,
  MAX_BUTTERFLIES,
} from "./butterflies";
import { cloneLit, PetalBatch } from "./petal-kit";

/** A plant's open flowers in the world, and its colours. */
export type Flowering = Readonly<{ blooms: readonly Vector3[]; petal: Color; tip: Color }>;

/** Butterflies, birds, and the petals that fly. */
export type GardenVisitors = Readonly<{
  /** Somebody has reacted. Petals fly up from their plant, and butterflies with them. */
  celebrate(plant: Flowering, root: Vector3): void;
  /** Petals blow off all flowers. */
  gust(plants: readonly Flowering[]): void;
  /** Blossom falls on the whole garden. */
  shower(centre: Readonly<{ x: number; z: number }>, width: number): void;
  dance(a: Vector3 | undefined, b: Vector3 | undefined, time: number): void;
  frame(time: number, dt: number, flowers: readonly Vector3[]): void;
  dispose(): void;
}>;

/**
 * Room for each group at its fullest, since they share one batch. A group that gets more parts or
 * members has to be counted here.
 */
const CAPACITY = BUTTERFLY_PARTS * (MAX_BUTTERFLIES + DANCERS) + BIRD_PARTS * FLOCK + MAX_BLOWN_PETALS;

const BLOSSOM = ["#FFC4D8", "#FFFFFF", "#FFD9E6"].map((colour) => new Color(colour));
const BLOSSOM_TIP = new Color("#FF9EC0");
const BLOSSOMS = 60;

export function createGardenVisitors(
  scene: Scene,
  blade: BufferGeometry,
  petalMaterial: ShaderMaterial,
  reducedMotion: boolean,
): GardenVisitors {
  // A copy of its own, so `dispose` can drop it while the plants go on using theirs.
  const { material } = cloneLit(petalMaterial);
  const batch = new PetalBatch(blade, material, CAPACITY);
  scene.add(batch.mesh);
  const butterflies = createButterflies(reducedMotion);
  const dance = createButterflyDance(reducedMotion);
  const petals = createBlownPetals();
  const birds = createBirds();

  return {
    celebrate({ blooms, petal, tip }, root) {
      if (reducedMotion) return;
      // A plant without open flowers lets its petals rise from one unit above its root. The new
      // vector takes the sum, so `root` stays as it was.
      const points = blooms.length > 0 ? blooms : [new Vector3(0, 1, 0).add(root)];
      petals.blow(points, 16, petal, tip, { x: 0.6, y: 0.6 });
      for (let index = 0; index < 2; index++) {
        // With a single bloom both butterflies start from it, as 1 % 1 is 0 again.
        butterflies.release(points[index % points.length] as Vector3, petal, tip);
      }
    },
    gust(plants) {
      if (reducedMotion) return;
      for (const { blooms, petal, tip } of plants) petals.blow(blooms, 9, petal, tip, { x: 2.4, y: 0.9 });
    },
    shower({ x, z }, width) {
      if (reducedMotion) return;
      // Blossoms start between 3 and 5.5 high, and from 2.5 behind the centre to 0.7 before it.
      for (let index = 0; index < BLOSSOMS; index++) {
        const from = new Vector3(
          x + width * (Math.random() - 0.5),
          3 + 2.5 * Math.random(),
          z - 2.5 + 3.2 * Math.random(),
        );
        petals.drop(from, BLOSSOM[index % BLOSSOM.length] as Color, BLOSSOM_TIP);
      }
    },
    dance: dance.set,
    frame(time, dt, flowers) {
      // The groups may write only between `begin` and `commit`, so a new one belongs in between.
      batch.begin();
      if (!reducedMotion) birds.frame(batch, time);
      dance.frame(batch, time, dt);
      butterflies.frame(batch, time, dt, flowers);
      petals.frame(batch, time, dt);
      batch.commit();
    },
    dispose() {
      // Out of the scene first, so that nothing draws the batch once it is disposed.
      scene.remove(batch.mesh);
      batch.dispose();
      material.dispose();
    },
  };
}
