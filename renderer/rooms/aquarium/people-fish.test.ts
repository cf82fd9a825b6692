import {
  BoxGeometry,
  type BufferAttribute,
  Group,
  Mesh,
  MeshStandardMaterial,
  PlaneGeometry,
  Scene,
  Texture,
  Vector3,
} from "three";
import { expect, test, vi } from "vitest";
import type { RoomFaces } from "@/renderer/rooms/engine/room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { FISH_SPECIES, readFishKinds } from "./fish-kinds";
import { createPeopleFish } from "./people-fish";
import { createTankCamera } from "./tank-camera";
import { createWater } from "./water";

/**
 * Offers just update and release, hence the cast; no face is ever drawn.
 */
const FACES = { show: () => ({ update() {}, release() {} }) } as unknown as RoomFaces;

/**
 * The least that readFishKinds accepts: one group for each species with its name, holding a mesh
 * whose material is called Skin. The second set of texture coordinates simply reuses the first.
 */
function templates(): Group[] {
  return FISH_SPECIES.map((name) => {
    const geometry = new BoxGeometry(0.3, 0.5, 1);
    geometry.setAttribute("uv1", geometry.getAttribute("uv") as BufferAttribute);
    const fish = new Group().add(new Mesh(geometry, new MeshStandardMaterial({ name: "Skin" })));
    fish.name = `Fish_${name}`;
    return fish;
  });
}

function createTank(reducedMotion = false) {
  const view = createTankCamera();
  view.resize(1280, 800, { top: 64, bottom: 124 });
  const bubbles = { emit: vi.fn() };
  const scene = new Scene();
  const fish = createPeopleFish({
    scene,
    faces: FACES,
    reducedMotion,
    view,
    water: createWater(),
    markings: new Texture(),
    quad: new PlaneGeometry(),
    bubbles,
    obstacles: [],
    kinds: readFishKinds(templates()),
  });
  let time = 0;
  return {
    fish,
    view,
    scene,
    bubbles,
    step(seconds: number, floor: readonly string[] = [], reacted: readonly string[] = []) {
      // Counts whole frames, rounded because the division is inexact: 0.35 s must give 7. The same
      // floor and reactions go into each of these frames, so a single reaction needs a step of
      // 0.05.
      for (let left = Math.round(seconds / 0.05); left > 0; left--) {
        time += 0.05;
        fish.frame({ time, dt: 0.05, floor, reacted, level: (id) => (floor.includes(id) ? 0.5 : 0) });
      }
    },
    placeOf(id: string) {
      const place = new Vector3();
      return fish.labelAt(id, place) ? place : undefined;
    },
  };
}

const people = (...ids: string[]) => ids.map((id) => sampleRoomPerson({ id }));

test("seven people are seven species, and more share them", () => {
  const { fish } = createTank();
  fish.setPeople(people("a", "b", "c", "d", "e", "f", "g"));
  expect(new Set(fish.all().map(({ kind }) => kind.name)).size).toBe(7);
  fish.setPeople(people("a", "b", "c", "d", "e", "f", "g", "h"));
  expect(fish.all()).toHaveLength(8);
});

test("whoever speaks swims to the middle of the glass, and others leave them room", () => {
  const { fish, step, placeOf, bubbles } = createTank();
  fish.setPeople(people("a", "b", "c", "d", "e", "f", "g"));
  // The id "gone" belongs to nobody here. It must not use up a spot, so "a" comes second and not
  // third.
  step(4, ["c", "gone", "a"]);
  const [first, second] = fish
    .all()
    .filter(({ spot }) => spot >= 0)
    .sort((x, y) => x.spot - y.spot);
  expect([first?.person.id, second?.person.id]).toEqual(["c", "a"]);
  // The fish sways by up to 0.12 sideways and 0.07 in height around its spot, so an exact match
  // can't be expected.
  expect(first?.position.distanceTo(new Vector3(0, 3.25, 1.3))).toBeLessThan(0.3);
  expect(first?.size.value).toBeGreaterThan(second?.size.value ?? 0);
  expect(bubbles.emit).toHaveBeenCalled();

  step(6, ["c"]);
  // Now "a" has lost the floor too, which leaves six of seven roaming. Each must be well behind
  // the speaker or more than 2.5 to the side.
  const roaming = fish.all().filter(({ spot }) => spot < 0);
  expect(roaming).toHaveLength(6);
  for (const { position } of roaming) expect(position.z < -1 || Math.abs(position.x) > 2.5).toBe(true);
  expect(placeOf("gone")).toBeUndefined();
  fish.setPeople([]);
  expect(placeOf("c")).toBeUndefined();
});

test("in a narrow tank, the silent ones are on both sides of whoever speaks", () => {
  const { fish, step, view } = createTank();
  view.resize(480, 800, { top: 64, bottom: 124 });
  fish.setPeople(people("a", "b", "c", "d", "e"));
  // Puts all the silent ones on the left first, so that any found on the right have swum there
  // after "a" began to speak.
  for (const { position, person } of fish.all()) if (person.id !== "a") position.x = -4;
  step(12, ["a"]);
  const right = fish.all().filter(({ spot, position }) => spot < 0 && position.x > 0);
  expect(right).toHaveLength(2);
});

test("everybody stays in the picture", () => {
  const { fish, step, view } = createTank();
  fish.setPeople(people(..."abcdefghijklmnopqrstuvwx"));
  step(20, ["a"]);
  // The second stretch has no speaker, so it also covers the way back from the glass.
  step(20);
  for (const { position } of fish.all()) {
    // The visible frame depends on the depth, so each fish is measured against the one at its own
    // z.
    const { left, right, low, high } = view.frameAt(position.z);
    expect(position.x).toBeGreaterThan(left);
    expect(position.x).toBeLessThan(right);
    expect(position.y).toBeGreaterThan(low);
    expect(position.y).toBeLessThan(high);
  }
});

test("without motion everybody rests at a place of their own, whoever came and went", () => {
  const { fish, step, view } = createTank(true);
  const nearest = () => {
    const places = fish.all().map(({ position }) => position);
    // Compares each pair once: three fish give three distances, and the smallest counts.
    return Math.min(
      ...places.flatMap((place, index) => places.slice(index + 1).map((other) => place.distanceTo(other))),
    );
  };
  fish.setPeople(people("a", "b", "c"));
  // "a" leaves as "d" arrives, so the newcomer must get a place that neither "b" nor "c" holds.
  fish.setPeople(people("b", "c", "d"));
  step(1);
  expect(nearest()).toBeGreaterThan(1);

  view.resize(480, 800, { top: 64, bottom: 124 });
  // Homes are stored in the fish, so a changed view moves nobody until this is called; the five
  // seconds then let them swim over.
  fish.resize();
  step(5);
  const { left, right } = view.frameAt(-4);
  for (const { position } of fish.all()) {
    expect(position.x).toBeGreaterThan(left);
    expect(position.x).toBeLessThan(right);
  }
});

test("a reaction turns a fish over once", () => {
  const { fish, step } = createTank();
  fish.setPeople(people("a"));
  const [only] = fish.all();
  // One frame with the reaction, then seven without: 0.4 s in, the fish must be well into its
  // turn.
  step(0.05, [], ["a"]);
  step(0.35);
  expect(only?.tilt.rotation.z).toBeGreaterThan(1);
  step(1.6);
  // The angle must end near 0 and not near a full turn. The 9 makes the check fail if there is no
  // fish.
  expect(Math.abs(only?.tilt.rotation.z ?? 9)).toBeLessThan(0.5);
});

test("a model without one of the fish, or without its skin, is refused", () => {
  const [clown, tang, ...others] = templates();
  expect(() => readFishKinds([clown as Group, ...others])).toThrow("The aquarium's model has no Tang");
  // Empties the group but leaves its name, so the species is found and just its skin is missing.
  tang?.clear();
  expect(() => readFishKinds([clown as Group, tang as Group, ...others])).toThrow(
    "The aquarium's Tang has no skin",
  );
});
