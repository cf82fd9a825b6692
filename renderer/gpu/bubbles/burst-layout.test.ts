/*
 * Checks the layout's numbers without a graphics card. Exact values are possible because the same
 * shapes must give the same bubbles each time; the table then checks the limits on count, place
 * and radius for awkward shapes.
 */
import { expect, test } from "vitest";
import { layoutBurst } from "./burst-layout";

const CHAT = { width: 800, height: 600 };

test("a chat bubble bursts into the same soap bubbles every time, the farthest first", () => {
  const shape = { x: 100, y: 300, width: 200, height: 60, radius: 18 };
  const layout = layoutBurst([shape], 1, CHAT);
  // The shape with its margins of 88 and 160: 100 - 88 = 12 and 300 - 160 = 140, then 200 + 176 =
  // 376 and 60 + 320 = 380.
  expect(layout).toMatchObject({ count: 16, stage: { x: 12, y: 140, width: 376, height: 380 } });
  expect(layout?.swell).toMatchObject({ originX: 200, originY: 330 });
  // Growth is 0.154 * 60 = 9.24 pixels, below the limit of 9.9. That is 0.0462 of the width and
  // 0.154 of the height.
  expect(layout?.swell.x).toBeCloseTo(1.0462, 4);
  expect(layout?.swell.y).toBeCloseTo(1.154, 4);
  expect(layout?.end).toBeCloseTo(1.323, 3);

  const [, , radius, depth, velocityX, velocityY] = layout?.bubbles ?? [];
  expect(radius).toBeCloseTo(10.33, 2);
  expect(depth).toBeCloseTo(0.066, 3);
  const [emitX = 0, emitY = 0, ...rest] = layout?.states.slice(0, 8) ?? [];
  // Floats 8 and 9 of a bubble are where it starts, which its first state must repeat, along with
  // its velocity and no deformation.
  expect([...(layout?.bubbles.slice(8, 10) ?? [])]).toEqual([emitX, emitY]);
  expect(rest).toEqual([velocityX, velocityY, 0, 0, 0, 0]);

  const mirrored = layoutBurst([shape], -1, CHAT);
  // The direction shifts the sideways velocity only; the vertical one stays exactly the same.
  expect((velocityX ?? 0) - (mirrored?.bubbles[4] ?? 0)).toBeCloseTo(24, 3);
  expect(mirrored?.bubbles[5]).toBe(velocityY);
});

test.each([
  ["mostly outside", [{ x: -100, y: 590, width: 200, height: 60, radius: 18 }], 10],
  ["tiny", [{ x: 300, y: 300, width: 8, height: 8, radius: 0 }], 1],
  ["larger than the chat", [{ x: -500, y: -500, width: 2000, height: 2000, radius: 24 }], 48],
  ["outside", [{ x: 900, y: 0, width: 100, height: 100, radius: 0 }], undefined],
  ["without an area", [{ x: 100, y: 100, width: 0, height: 40, radius: 0 }], undefined],
  ["missing", [], undefined],
])("a shape that is %s", (_, shapes, count) => {
  const layout = layoutBurst(shapes, 1, CHAT);
  expect(layout?.count).toBe(count);
  // A bubble takes 12 floats. Without a layout the loop doesn't run.
  for (let index = 0; index < (layout?.bubbles.length ?? 0); index += 12) {
    const [x = -1, y = -1, radius = 0] = layout?.bubbles.slice(index) ?? [];
    // On the part that shows.
    expect((layout?.stage.x ?? 0) + x).toBeLessThanOrEqual(CHAT.width);
    expect((layout?.stage.y ?? 0) + y).toBeLessThanOrEqual(CHAT.height);
    expect(Math.min(x, y)).toBeGreaterThanOrEqual(0);
    expect(radius).toBeGreaterThanOrEqual(6);
    expect(radius).toBeLessThanOrEqual(19);
  }
});
