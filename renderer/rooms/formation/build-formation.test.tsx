/*
 * Tests the rules of the formation without drawing it: where names stand, who leads, which
 * aircraft people get and when the companion has a name. Each test builds a room, sets people or a
 * companion, lets stepped time pass, and reads the result from label positions or from names in
 * the scene. The time between changes is part of what is tested, as flights and absences last for
 * a while.
 */
import { type Object3D, Vector3 } from "three";
import { expect, test } from "vitest";
import { buildUndrawn, CALL_INSETS } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildFormation } from "./build-formation";
import { DESIGNS } from "./hangar";

const people = (...ids: string[]) => ids.map((id) => sampleRoomPerson({ id }));

/** In the order in which they came. */
function designsIn(scene: Object3D): string[] {
  const names: string[] = [];
  for (const child of scene.children) {
    // An aircraft is recognised by the name of the first child of its root. Lights and other
    // things in the scene match no design and are passed over.
    const name = child.children[0]?.name ?? "";
    if ((DESIGNS as readonly string[]).includes(name)) names.push(name);
  }
  return names;
}

test("everybody's name stays between the call's own controls, in a narrow and in a wide window", async () => {
  const ids = Array.from({ length: 24 }, (_, index) => `person ${index}`);
  for (const [width, count] of [
    [1280, 1],
    [1280, 24],
    [480, 12],
    [2200, 5],
  ] as const) {
    const { room, step, labelOf } = await buildUndrawn(buildFormation, { width });
    room.setPeople(people(...ids.slice(0, count)));
    // The last in the list speaks and so takes the lead, and 120 steps give the V time to regroup
    // before names are read.
    step(6, [ids[count - 1] as string]);
    for (const id of ids.slice(0, count)) {
      const { x, y } = labelOf(id) ?? expect.fail(`${id} has no name`);
      expect(x).toBeGreaterThan(10);
      expect(x).toBeLessThan(width - 10);
      // The height is buildUndrawn's default of 800, so names have to stand between 64 and 676.
      expect(y).toBeGreaterThan(CALL_INSETS.top);
      expect(y).toBeLessThan(800 - CALL_INSETS.bottom);
    }
  }
});

test("the speaker takes the lead, and keeps it when nobody speaks", async () => {
  const { room, step } = await buildUndrawn(buildFormation, { reducedMotion: true });
  const placeOf = (id: string) => {
    const point = new Vector3();
    expect(room.labelAt(id, point)).toBe(true);
    return point;
  };
  // Heads are not in the middle of each aircraft, but much nearer to it than to the next one.
  const near = 0.8;
  // Dana comes last in the list but is the local one, and has to lead while nobody has spoken yet.
  room.setPeople([...people("ana", "ben", "cem"), sampleRoomPerson({ id: "dana", isLocal: true })]);
  step(0.05);
  const front = placeOf("dana");
  expect(Math.hypot(front.x, front.z)).toBeLessThan(near);
  const left = placeOf("ben");
  // The first id on the floor belongs to no one in the room, so Ben is the first who can lead, and
  // Ana after him doesn't take it.
  step(5, ["nobody", "ben", "ana"]);
  expect(Math.hypot(placeOf("ben").x, placeOf("ben").z)).toBeLessThan(near);
  // The two swap: who led before goes to the slot that the new leader left.
  expect(Math.hypot(placeOf("dana").x - left.x, placeOf("dana").z - left.z)).toBeLessThan(near);
  step(5);
  expect(Math.hypot(placeOf("ben").x, placeOf("ben").z)).toBeLessThan(near);
});

test("each newcomer gets the rarest aircraft, and who is back soon keeps theirs", async () => {
  const { room, scene, step } = await buildUndrawn(buildFormation);
  const five = ["ana", "ben", "cem", "dana", "eli"];
  room.setPeople(people(...five));
  expect(designsIn(scene)).toEqual([...DESIGNS]);
  const others = five.filter((id) => id !== "ben");
  room.setPeople(people(...others));
  expect(room.labelAt("ben", new Vector3())).toBe(false);
  step(2);
  room.setPeople(people(...five));
  expect(room.labelAt("ben", new Vector3())).toBe(true);
  // Added anew, Ben's aircraft would come last, so the equal order also shows that it stayed in
  // the scene.
  expect(designsIn(scene)).toEqual([...DESIGNS]);

  room.setPeople(people(...others));
  step(4);
  expect(designsIn(scene)).not.toContain("Triplane");
  // The other four designs fly once each and the Triplane not at all, so it is the rarest.
  room.setPeople(people(...others, "fay"));
  expect(designsIn(scene)).toContain("Triplane");
});

test("the companion is named once it is halfway there, stays in view, and leaves with its name", async () => {
  const companion = { id: "vesk", isSpeaking: false, isWorking: false, isSilenced: false };
  for (const [reducedMotion, seconds] of [
    [true, 0.05],
    [false, 4],
  ] as const) {
    const { room, step } = await buildUndrawn(buildFormation, { reducedMotion, width: 480 });
    const point = new Vector3();
    const isNamed = () => room.companionAt?.(point);
    room.setPeople(people("ana"));
    room.setCompanion?.(companion);
    expect(isNamed()).toBe(false);
    step(0.05);
    // With reduced motion a single step brings the companion to its place. Otherwise it is still
    // on its way and has no name yet.
    expect(isNamed()).toBe(reducedMotion);
    step(seconds);
    expect(isNamed()).toBe(true);
    for (let second = 0; second < 60; second += 0.5) {
      step(0.5);
      // Called for the place that it writes into the point, which the projection below overwrites
      // each time.
      isNamed();
      // Projected coordinates run from -1 to 1 across the view, so 0.97 leaves 1.5% of the width
      // free at each edge, about 7 of 480 pixels.
      point.project(room.camera);
      // It is still on its way at first, and so is the camera.
      if (second >= 3) expect(Math.max(Math.abs(point.x), Math.abs(point.y))).toBeLessThan(0.97);
    }
    room.setCompanion?.(undefined);
    step(seconds);
    expect(isNamed()).toBe(false);
  }
});
