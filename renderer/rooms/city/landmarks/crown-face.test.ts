/*
 * Drives crownFace through simulated nights and checks whose face is held and how strongly it is
 * mixed in. openCrown replaces the face source with a fake that logs ids in `held` on show and
 * removes them on release, so `held` lists the faces not yet given back. Time passes through
 * `pass` alone, and the clock carries over between calls within a test.
 */
import { Texture, Vector4 } from "three";
import { expect, test } from "vitest";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { CROWN_FACE, crownFace } from "./crown-face";

const quiet = sampleRoomPerson({ id: "quiet" });
const talker = sampleRoomPerson({ id: "talker", talk: { spokenMs: 9000, answered: new Map() } });

function openCrown() {
  const held: string[] = [];
  const uniforms = {
    face: { value: null as Texture | null },
    faceMix: { value: 0 },
    faceCrop: { value: new Vector4(1, 1, 0, 0) },
  };
  const crown = crownFace(
    {
      show(person, onTexture) {
        held.push(person.id);
        onTexture(new Texture());
        return { update() {}, release: () => void held.splice(held.indexOf(person.id), 1) };
      },
    },
    uniforms,
  );
  // Runs 20 frames of 0.05 per second, so a pass of 4 seconds makes 80 calls.
  const pass = (seconds: number, people = [quiet, talker], floor: readonly string[] = [], night = 1) => {
    for (let step = 0; step < seconds * 20; step++) crown.frame({ dt: 0.05, night, people, floor });
  };
  return { held, uniforms, pass };
}

test("deep in the night the crown shows who has said most, for a while", () => {
  const { held, uniforms, pass } = openCrown();
  pass(CROWN_FACE.delay - 1);
  expect(held).toEqual([]);
  pass(CROWN_FACE.fade + 2);
  expect(held).toEqual(["talker"]);
  expect(uniforms.faceMix.value).toBe(1);
  // The showing time ends 105 seconds into the night; the clock now stands at 110, past the
  // four-second fade as well.
  pass(CROWN_FACE.showing);
  expect([held, uniforms.faceMix.value, uniforms.face.value]).toEqual([[], 0, null]);
  pass(CROWN_FACE.period - CROWN_FACE.showing);
  expect(held).toEqual(["talker"]);
});

test("whoever holds the floor comes first, and keeps the crown", () => {
  const { held, pass } = openCrown();
  pass(CROWN_FACE.delay + 1, undefined, ["quiet"]);
  pass(5, undefined, ["talker"]);
  expect(held).toEqual(["quiet"]);
});

test("somebody who leaves fades out before the next one shows", () => {
  const { held, uniforms, pass } = openCrown();
  pass(CROWN_FACE.delay + CROWN_FACE.fade + 1);
  pass(CROWN_FACE.fade / 2, [quiet]);
  expect(held).toEqual(["talker"]);
  expect(uniforms.faceMix.value).toBeCloseTo(0.5, 1);
  // The extra 0.2 covers rounding and the further frame in which the next person is chosen.
  pass(CROWN_FACE.fade / 2 + 0.2, [quiet]);
  expect(held).toEqual(["quiet"]);
});

test("daylight and an empty call show nobody", () => {
  const { held, pass } = openCrown();
  pass(CROWN_FACE.delay + 10, []);
  pass(CROWN_FACE.delay + 10, undefined, [], 0.5);
  expect(held).toEqual([]);
});
