/*
 * Checks where callPeople puts raised hands, in one call that is large enough to move them forward
 * and one that isn't.
 */
import { expect, test } from "vitest";
import { sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { callPeople } from "./call-people";

test.each([
  [12, ["me", "p7", "p3", "p9", "p0", "p1", "p2"]],
  [10, ["me", "p0", "p1", "p2", "p3", "p4", "p5"]],
])(
  "among %s people, raised hands come first in their order only where they would be missed",
  (count, first) => {
    const handsAt = new Map([
      ["p3", 20],
      ["p7", 10],
      // An older client doesn't say when.
      ["p9", undefined],
    ]);
    // Of 12 participants, ten are p0 to p9, and this device and the assistant make up the rest.
    // Without the assistant 11 people are left, or 9 of 10, one on each side of the limit of 10.
    const participants = Array.from({ length: count - 2 }, (_, at) => `p${at}`).map((id) =>
      sampleParticipant({ id, isHandRaised: handsAt.has(id), handRaisedAt: handsAt.get(id) }),
    );
    participants.splice(5, 0, sampleParticipant({ id: "me", isLocal: true }));
    participants.push(sampleParticipant({ id: "vesk", isAssistant: true }));
    const ids = callPeople({ participants }).map(({ id }) => id);
    expect(ids.slice(0, 7)).toEqual(first);
    expect(ids).toHaveLength(count - 1);
  },
);
