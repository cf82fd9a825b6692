/*
 * Checks the director by feeding it made-up people and frames and comparing the calls it makes,
 * written down as strings in the order they came. The director remembers earlier calls, so the
 * steps within a test build on each other and can't be reordered. Time is passed in with each
 * frame, except for speech still going on, which is measured by the system clock.
 */
import { expect, onTestFinished, test, vi } from "vitest";
import type { RoomPerson } from "@/renderer/rooms/engine/room";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { createConstellationDirector } from "./director";

/** Each answered the other one that is named, once. */
const answering = (answers: Readonly<Record<string, string>>): RoomPerson[] =>
  Object.entries(answers).map(([id, other]) =>
    sampleRoomPerson({ id, talk: { spokenMs: 0, answered: new Map(other ? [[other, 1]] : []) } }),
  );

function direct() {
  const events: string[] = [];
  const director = createConstellationDirector({
    glow: () => events.push("glow"),
    name: (keys) => events.push(keys.join()),
    shower: (count) => events.push(`shower of ${count}`),
  });
  // Taking the events also empties the list, so each check sees only what came since the last one.
  return { director, takeEvents: () => events.splice(0) };
}

test("a figure is named whenever it forms, but not one that was there at the opening", () => {
  const { director, takeEvents } = direct();
  const lists: [Record<string, string>, string[]][] = [
    [{ ana: "ben", ben: "ana", cleo: "ana" }, []],
    // Whom this one answered has left.
    [{ ana: "ben", ben: "ana", cleo: "dan" }, []],
    [{ ana: "ben", ben: "ana", cleo: "ben" }, ["glow", "ana,ben,cleo"]],
    [{ ana: "ben", ben: "ana", cleo: "ben" }, []],
    [{ ana: "ben", ben: "ana" }, []],
    [{ ana: "ben", ben: "ana", dan: "" }, []],
    [{ ana: "ben", ben: "ana", dan: "ana" }, ["glow", "ana,ben,dan"]],
  ];
  for (const [index, [answers, events]] of lists.entries()) {
    // The first list is heard before the room is ready: its figure is remembered but not
    // announced. It has to break up, as in the second list, before forming again counts.
    director.hear(answering(answers), new Map(), index > 0);
    expect([index, takeEvents()]).toEqual([index, events]);
  }
});

test("meteors come for three quick reactions, and in a long quiet, but not again and again", () => {
  const { director, takeEvents } = direct();
  const listen = (from: number, until: number, floor: readonly string[], count: number) => {
    for (let time = from; time < until; time++) director.frame({ time, dt: 1, floor, reacted: [] }, count);
  };
  const react = (time: number, ...reacted: string[]) => {
    director.frame({ time, dt: 0, floor: ["ana"], reacted }, 3);
    return takeEvents();
  };
  // The third reaction comes 6 s after the first two, outside the 5 s window. At 17 there are
  // three within 1 s, and the one at 18 falls into the rest of 30 s.
  expect([react(10, "ana", "ben"), react(16, "ana")]).toEqual([[], []]);
  expect([react(17, "ana", "ben"), react(18, "ben")]).toEqual([["shower of 5"], []]);

  // Somebody alone gets no shower, however long the quiet.
  listen(100, 200, [], 1);
  listen(200, 220, ["ana"], 3);
  listen(220, 240, [], 3);
  expect(takeEvents()).toEqual([]);
  // Quiet has counted from 220, so it first exceeds 25 s at 245 and brings the shower there. The
  // next must be more than 240 s later, at 486, which is why this stretch holds one and the last
  // stretch another.
  listen(240, 480, [], 3);
  expect(takeEvents()).toEqual(["shower of 8"]);
  listen(480, 500, [], 3);
  expect(takeEvents()).toEqual(["shower of 8"]);
});

test("dawn comes with what was spoken: at once in a call that goes on, then slowly", () => {
  // The clock stands at minute 60, so somebody speaking since minute 50 adds 10 minutes: 10 + 20 +
  // 10 = 40, the middle of the rise from 25 to 55, hence 0.5.
  vi.useFakeTimers({ now: 60 * 60_000 });
  onTestFinished(() => void vi.useRealTimers());
  const spoke = (minutes: number, speakingSince?: number) =>
    sampleRoomPerson({
      id: String(minutes),
      talk: { spokenMs: minutes * 60_000, answered: new Map(), ...(speakingSince && { speakingSince }) },
    });
  const still = { floor: [], reacted: [] };
  for (const [people, dawn] of [
    [[spoke(25)], 0],
    [[spoke(10), spoke(20, 50 * 60_000)], 0.5],
    [[spoke(60)], 1],
  ] as const) {
    // Each case needs a new director, as only the first frame jumps straight to the target.
    const { director } = direct();
    director.hear(people, new Map(), false);
    expect(director.frame({ ...still, time: 0, dt: 0.05 }, 1)).toBeCloseTo(dawn, 5);
    director.hear([], new Map(), true);
    // With nobody left the target is 0, but 10 s of the 40 s a full dawn takes allow a step of
    // only 0.25.
    expect(director.frame({ ...still, time: 10, dt: 10 }, 1)).toBeCloseTo(Math.max(0, dawn - 0.25), 5);
  }
});
