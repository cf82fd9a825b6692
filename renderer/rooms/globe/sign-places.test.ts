import { expect, test } from "vitest";
import { sampleRoomPerson } from "@/renderer/rooms/engine/testing/sample-room-person";
import { placeVector } from "./planet-places";
import { arrangeSigns, type SignPlace } from "./sign-places";

test("neighbours fan out around what links them, every second one taller", () => {
  // Each lives 0.1 radians east of the one before.
  const sticksOf = (ids: string) => {
    const signs = [...ids].map((id, place): SignPlace => {
      const home = placeVector(0, (place * 18) / Math.PI);
      return { person: sampleRoomPerson({ id }), home, fanTo: 0, reach: 1, phase: 0 };
    });
    arrangeSigns(signs);
    return signs.map(({ fanTo, reach }) => `${fanTo.toFixed(2)} ${reach}`);
  };
  expect(sticksOf("abc")).toEqual(["-0.70 1", "0.00 1.75", "0.70 1"]);
  // Whoever is asked last joins the first fan that is close.
  expect(sticksOf("acb")).toEqual(["-0.35 1", "0.35 1.75", "0.00 1"]);
});
