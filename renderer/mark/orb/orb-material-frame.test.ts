/*
 * Checks the values handed to the shader at chosen moments. Times are plain numbers passed in, so
 * neither a clock nor a GPU is needed.
 */
import { expect, test } from "vitest";
import { EasedLevel } from "@/renderer/design/composites/sound-level/eased-level";
import { ORB_LOOPS, type OrbLook, orbMaterialFrame } from "./orb-material-frame";

const moving = new EasedLevel(1);

test("an orb leaves the picture of its rest and settles into it", () => {
  const { loopTime, sampleTime } = ORB_LOOPS.esfera;
  const start = new EasedLevel().changing(1, 10);
  expect(orbMaterialFrame("esfera", start, 10)).toMatchObject({ seconds: loopTime, resting: 1 });
  expect(orbMaterialFrame("esfera", start, 10.9)).toMatchObject({ restTime: sampleTime, resting: 0 });
  const stop = start.changing(0, 12);
  // The level has yet to ease down, so the lap goes on from where it was. It is set to `loopTime`
  // once the level has settled.
  expect(orbMaterialFrame("esfera", stop, 12).seconds).not.toBe(loopTime);
  expect(orbMaterialFrame("esfera", stop, 12.9)).toMatchObject({ seconds: loopTime, resting: 1 });
});

// Time runs on from a look's `loopTime` and wraps at the end of its lap: for "original", 4.75 + 4
// × 1.5 = 10.75, which leaves 0.75 of a lap of 10.
test.each<[OrbLook, number, object]>([
  ["esfera", 3, { seconds: expect.closeTo(0.41), restTime: 1.95, warm: 1, sunset: 0, themed: 0 }],
  ["original", 4, { seconds: 0.75, restTime: 4.75, warm: 0, sunset: 1, themed: 0, tint: [0, 0, 0] }],
  [
    "lime",
    2,
    { seconds: 7.5, restTime: 4.5, warm: 0, sunset: 1, themed: 1, tint: [140 / 255, 216 / 255, 169 / 255] },
  ],
])(
  "the look %s has its own loop and colours, and only the assistant's own turns warm",
  (look, time, frame) => {
    expect(orbMaterialFrame(look, moving, time, moving)).toMatchObject(frame);
  },
);
