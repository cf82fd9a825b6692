/*
 * Checks the seating of the V through its public methods: first who sits where after joins,
 * promotions and removals, then that the places themselves keep their distance.
 */
import { expect, test } from "vitest";
import { createFormationOrder } from "./formation-order";

test("who takes the lead swaps places with whoever had it, and the arms stay as long as each other", () => {
  const order = createFormationOrder();
  const places = () => ({ lead: order.lead(), near: [...order.arm(0)], far: [...order.arm(1)] });
  for (const id of ["ana", "ben", "cem", "dana"]) order.join(id);
  order.promote("cem");
  expect(places()).toEqual({ lead: "cem", near: ["ben"], far: ["ana", "dana"] });
  order.promote("ana");
  expect(places()).toEqual({ lead: "ana", near: ["ben"], far: ["cem", "dana"] });
  // The lead's place stays empty, since nobody moves up by themselves.
  order.remove("ana");
  expect(places()).toEqual({ lead: undefined, near: ["ben"], far: ["cem", "dana"] });
  // This leaves the near arm two shorter than the far one, so dana, the last of the far arm,
  // changes sides.
  order.remove("ben");
  expect(places()).toEqual({ lead: undefined, near: ["dana"], far: ["cem"] });
  expect(order.slotOf("dana")).toMatchObject({ key: "0:1", rank: 1 });
  expect(order.slotOf("dana")?.position.toArray()).toEqual([-3.1, -1.1, 1.8]);
  expect(order.slotOf("ben")).toBeUndefined();
});

test("nobody flies into anybody else, however many there are and however narrow the view is", () => {
  for (const isUpright of [false, true]) {
    const order = createFormationOrder();
    order.setUpright(isUpright);
    order.promote("0");
    // Runs up to 24 people, past the change from one V to several. The tightest neighbours are
    // upright rows, about 2.28 apart.
    for (let count = 1; count < 24; count++) {
      order.join(String(count));
      const places = Array.from({ length: count + 1 }, (_, id) => order.slotOf(String(id))?.position);
      for (const [index, place] of places.entries()) {
        for (const other of places.slice(0, index)) {
          expect(place?.distanceTo(other ?? expect.fail("no place"))).toBeGreaterThan(2.2);
        }
      }
    }
  }
});
