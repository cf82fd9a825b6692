/*
 * Runs the bubble simulation for a single step on a real device and reads the new states back.
 * Each test describes its bubbles by a few numbers, which `simulateStep` packs into the buffers
 * that the shader binds. What comes out depends on contacts, buoyancy and each bubble's lifetime
 * together.
 */
import { d } from "typegpu";
import { expect, test } from "vitest";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { Bubble, BubbleState, Step, simulationLayout } from "./bubble-records";
import { prepareRenderer } from "./bubble-renderer";

type Start = Readonly<{ x: number; velocity?: number; birth?: number; pop?: number }>;

test("bubbles on one point part, those apart rise, and none moves before its birth or after its pop", async () => {
  const [left, right, alone, unborn, popped] = await simulateStep([
    { x: 100 },
    { x: 100 },
    { x: 300 },
    { x: 100, birth: 9 },
    { x: 100, pop: 0.4 },
  ]);
  // The correction alone moves each by 0.18 * 9.4, about 1.7 pixels.
  expect(Math.hypot(left.x - 100, left.y - 100)).toBeGreaterThan(0.5);
  // Equal masses part by equal and opposite amounts. The sideways sway they share adds at most 14
  // / 120², about 0.001 pixels each.
  expect(left.x + right.x).toBeCloseTo(200, 2);
  // Buoyancy gives -(65 + 7 * 10) / 120 = -1.125, and drag leaves about -1.1.
  expect(alone.velocityY).toBeLessThan(-1);
  expect(alone.squeeze).toBe(0);
  for (const still of [unborn, popped])
    expect(still).toEqual({ x: 100, y: 100, velocityX: 0, velocityY: 0, squeeze: 0 });
});

test("a crash squeezes both bubbles, within limits, and throws them back", async () => {
  const [left, right] = await simulateStep([
    { x: 100, velocity: 5000 },
    { x: 118, velocity: -5000 },
  ]);
  // The impact would squeeze far beyond 0.23, where the shader clamps it.
  expect(left.squeeze).toBeCloseTo(0.23);
  expect(right.squeeze).toBeCloseTo(0.23);
  // Half of the closing speed of 10000 times 1.22 is a kick of 6100, which outweighs the 5000 it
  // came with.
  expect(left.velocityX).toBeLessThan(0);
  expect(right.velocityX).toBeGreaterThan(0);
  // No faster than they fly, and 2 pixels of correction.
  expect(Math.abs(left.x - 100)).toBeLessThan(2 + Math.abs(left.velocityX) / 120);
});

/** One step, half a second after all were born unless they say otherwise. Their radius is 10. */
async function simulateStep<const Starts extends readonly Start[]>(starts: Starts) {
  const root = await gpuRoot();
  if (!root) throw new Error("This browser has no graphics card to test with");
  const { simulation } = await prepareRenderer(root);
  const count = starts.length;
  const states = starts.map(({ x, velocity = 0 }) => ({
    motion: d.vec4f(x, 100, velocity, 0),
    deformation: d.vec4f(),
  }));
  const next = root.createBuffer(d.arrayOf(BubbleState, count)).$usage("storage");
  const group = root.createBindGroup(simulationLayout, {
    step: root.createBuffer(Step, { time: 0.5, dt: 1 / 120, count }).$usage("uniform"),
    bubbles: root
      .createBuffer(
        d.arrayOf(Bubble, count),
        starts.map(({ x, birth = 0, pop = 1 }) => ({
          placement: d.vec4f(x, 100, 10, 0.5),
          impulse: d.vec4f(0, 0, birth, 0.5),
          lifecycle: d.vec4f(x, 100, pop, 0.045),
        })),
      )
      .$usage("storage"),
    previous: root.createBuffer(d.arrayOf(BubbleState, count), states).$usage("storage"),
    next,
  });
  // One workgroup has 64 invocations, and those from `count` on return without writing.
  simulation.with(group).dispatchWorkgroups(1);
  const results = (await next.read()).map(({ motion, deformation }) => ({
    x: motion.x,
    y: motion.y,
    velocityX: motion.z,
    velocityY: motion.w,
    squeeze: deformation.x,
  }));
  return results as unknown as { [Index in keyof Starts]: (typeof results)[number] };
}
