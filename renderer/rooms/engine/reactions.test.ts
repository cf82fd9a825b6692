/*
 * Hands lists of people to a follower and timed reactions to burst listeners, and checks who is
 * reported and when. The follower's state carries over from call to call, so the expectations in
 * the first test only hold in this order.
 */
import { expect, test } from "vitest";
import { followReactions, hearBursts } from "./reactions";
import { sampleRoomPerson } from "./testing/sample-room-person";

test("a reaction is heard once, however often the people are handed over, and never from whoever comes with one", () => {
  const reactions = followReactions();
  const hear = (...people: (readonly [id: string, reaction?: string])[]) => {
    reactions.setPeople(
      people.map(([id, reaction]) =>
        sampleRoomPerson({ id, ...(reaction && { reaction: { id: reaction, emoji: "🎉" } }) }),
      ),
    );
    return reactions.take();
  };
  expect(hear(["ana", "1"], ["bo"])).toEqual([]);
  expect(hear(["ana", "1"], ["bo", "2"])).toEqual(["bo"]);
  expect(hear(["ana", "3"], ["bo", "2"], ["cem", "4"])).toEqual(["ana"]);
  expect(hear(["ana"], ["bo", "2"], ["cem", "4"])).toEqual([]);
  // The list before showed ana without a reaction, so 5 counts as new. Bo is absent here and
  // forgotten, which keeps the 2 silent when bo returns.
  expect(hear(["ana", "5"], ["cem", "6"])).toEqual(["ana", "cem"]);
  expect(hear(["ana", "5"], ["bo", "2"], ["cem", "6"])).toEqual([]);
});

test("a burst is so many reactions within so long, and the next one waits", () => {
  const burstsAt = (times: readonly number[], ids: readonly string[], byDifferentPeople = false) => {
    const isBurst = hearBursts({ reactions: 3, within: 8, rest: 60, byDifferentPeople });
    return times.filter((time, index) => isBurst(time, [ids[index % ids.length] ?? ""]));
  };
  expect(burstsAt([10, 13, 17], ["ana"])).toEqual([17]);
  expect(burstsAt([10, 13, 19], ["ana"])).toEqual([]);
  // The burst at 12 is followed by 60 seconds of rest: 32 comes 20 after it, 82 comes 70 after.
  expect(burstsAt([10, 11, 12, 30, 31, 32, 80, 81, 82], ["ana"])).toEqual([12, 82]);
  expect(burstsAt([1, 2, 3, 4], ["ana", "ana", "bo", "cem"], true)).toEqual([4]);
});
