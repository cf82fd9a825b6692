/*
 * Builds the garden at three window sizes with 1 to 24 people, and checks that each name label
 * lands inside the window and between the insets at its top and bottom.
 */
import { expect, test } from "vitest";
import { buildUndrawn, CALL_INSETS } from "@/renderer/rooms/engine/testing/build-undrawn";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { buildGarden } from "./build-garden";

test.each([
  [1280, 800],
  [480, 800],
  [2200, 900],
])("at %i × %i everybody's name stays between the call's own controls", async (width, height) => {
  const { room, step, labelOf } = await buildUndrawn(buildGarden, { width, height });
  for (const count of [1, 4, 5, 12, 24]) {
    const talk = { spokenMs: 3_600_000, answered: new Map() };
    const ids = Array.from({ length: count }, (_, index) => `person ${index}`);
    room.setPeople(ids.map((id) => sampleRoomPerson({ id, talk })));
    step(8, ids.slice(0, 1));
    for (const id of ids) {
      // A label that is not found counts as 0, 0 and so fails the first check.
      const { x, y } = labelOf(id) ?? { x: 0, y: 0 };
      expect(x).toBeGreaterThan(0);
      expect(x).toBeLessThan(width);
      expect(y).toBeGreaterThan(CALL_INSETS.top);
      expect(y).toBeLessThan(height - CALL_INSETS.bottom);
    }
  }
});
