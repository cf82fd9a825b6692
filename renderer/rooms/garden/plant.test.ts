/*
 * Checks how species are chosen and how talk becomes growth, then runs whole plants frame by frame
 * without a renderer. `grow` makes a plant that already stands there, and `play` moves it on in
 * steps of 0.05 s, since what a plant tells of its leaves and top comes from its last frame. The
 * geometry and materials are shared by the tests, and the plants are gathered in a list to be
 * disposed at the end.
 */
import { InstancedMesh, Vector3 } from "three";
import { afterAll, expect, test } from "vitest";
import {
  createBlade,
  createCentreMaterial,
  createDome,
  createPetalMaterial,
  createStemMaterial,
} from "./petal-kit";
import { createGardenPlant, type GardenPlant, growthFromTalk, type Perch, type PlantFrame } from "./plant";
import { bloomColourOf, chooseSpecies, GARDEN_SPECIES, SUNFLOWER } from "./species";

const kit = {
  reducedMotion: false,
  blade: createBlade(),
  dome: createDome(),
  bladeMaterial: createPetalMaterial(),
  stemMaterial: createStemMaterial(),
  domeMaterial: createCentreMaterial(),
};
const GOLD = bloomColourOf("#E3A83A");
const FRAME: PlantFrame = { time: 0, dt: 0.05, floor: false, level: 0, afternoon: 0, shade: 0 };

const plants: GardenPlant[] = [];
afterAll(() => {
  for (const plant of plants) plant.dispose();
});

test("neighbours get different flowers as long as their colour has any left", () => {
  const golden = GARDEN_SPECIES.filter(({ suits }) => suits.includes("gold")).map(({ name }) => name);
  const inUse = new Set<string>();
  // Each pass adds one name, so a flower given twice would leave the set short. With all of them
  // taken, the choice is the same as with none.
  for (const _ of golden) inUse.add(chooseSpecies("ana", "gold", inUse).name);
  expect([...inUse].sort()).toEqual([...golden].sort());
  expect(chooseSpecies("ana", "gold", inUse)).toBe(chooseSpecies("ana", "gold", new Set()));
});

test("a plant grows with the talk so far, the present turn included", () => {
  const answered = new Map<string, number>();
  expect(growthFromTalk({ spokenMs: 0, answered }, 5000)).toBeLessThan(0.5);
  // 15 s of head start and 5 s of talk give 20 / (20 + 20) = 0.5. In the case after it, the
  // negative running time counts as 0.
  expect(growthFromTalk({ spokenMs: 0, speakingSince: 1000, answered }, 6000)).toBe(0.5);
  // The other side's clock may be ahead.
  expect(growthFromTalk({ spokenMs: 5000, speakingSince: 9000, answered }, 6000)).toBe(0.5);
});

test.each(GARDEN_SPECIES.map((species) => [species.name, species] as const))(
  "a %s opens its flowers as it grows, and none is left out when it is full",
  (_, species) => {
    expect(grow(species, 0).flowers()).toEqual([]);
    const plant = grow(species, 0.999);
    // Two more than the 5 flowers that reactions may add.
    for (let reaction = 0; reaction < 7; reaction++) plant.answerReaction();
    play(plant, 4);
    expect(plant.flowers()).toHaveLength(species.heads + 5);
    const drawn = plant.root.children.flatMap((part) => (part instanceof InstancedMesh ? [part] : []));
    expect(drawn).toHaveLength(2);
    // `count` is what was placed and `instanceMatrix.count` the room for it, so a batch filled to
    // the brim fails.
    for (const { count, instanceMatrix } of drawn) expect(count).toBeLessThan(instanceMatrix.count);
  },
);

test("a plant shrinks away with its person, and grows back if they return in time", () => {
  const plant = grow(SUNFLOWER, 0.9);
  const full = plant.labelAt(new Vector3()).y;
  plant.leave(true);
  play(plant, 0.6);
  expect(plant.labelAt(new Vector3()).y).toBeLessThan(full * 0.8);
  plant.leave(false);
  play(plant, 4);
  // With 0 digits this passes within 0.5 units.
  expect(plant.labelAt(new Vector3()).y).toBeCloseTo(full, 0);
  plant.leave(true);
  play(plant, 4);
  expect(plant.isGone()).toBe(true);
});

test("visitors stand on a leaf, or on the side of the stem that can be seen", () => {
  const plant = grow(SUNFLOWER, 0.9);
  plant.plant({ x: 3, y: 0.5, z: -2 }, true);
  const perch: Perch = { position: new Vector3(), forward: new Vector3(), normal: new Vector3() };
  plant.perch(0, 0.5, perch);
  expect(perch.normal.y).toBeGreaterThan(0);
  expect(perch.position.distanceTo(plant.root.position)).toBeLessThan(SUNFLOWER.height);

  // `leaves()` is one past the last index, so both cases land on the stem.
  for (const leaf of [undefined, plant.leaves()]) {
    plant.perch(leaf, 0.5, perch);
    expect(perch.normal.z).toBeGreaterThan(0.9);
    expect(perch.forward.y).toBeGreaterThan(0.9);
  }
});

function grow(species: (typeof GARDEN_SPECIES)[number], growth: number): GardenPlant {
  const plant = createGardenPlant({ kit, species, colour: GOLD, key: "ana", growth, isEntering: false });
  plants.push(plant);
  play(plant, 0.05);
  return plant;
}

function play(plant: GardenPlant, seconds: number): void {
  // Every call starts its clock at 0 again, though the springs carry on from where they were.
  for (let time = 0; time < seconds; time += FRAME.dt) plant.frame({ ...FRAME, time });
}
