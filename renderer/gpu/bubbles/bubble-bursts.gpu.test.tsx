/*
 * Drives `pop` and `prepare` on a WebGPU device and checks what a user or caller could notice: the
 * canvas in the layer, the animation on the message and the order of the callbacks. The renderer
 * is module state that outlives a test, so the first test must run before anything else has called
 * `prepare`. `showMessage` gives each test its own layer and message, and the hook empties the
 * page afterwards.
 */
import { afterEach, expect, onTestFinished, test, vi } from "vitest";
import { gpuRoot } from "@/renderer/gpu/gpu-root";
import { pop, prepare } from "./bubble-bursts";

const SHAPE = { x: 60, y: 60, width: 80, height: 40, radius: 18 };

afterEach(() => document.body.replaceChildren());

test("nothing bursts before the card is ready, outside the layer, or a fifth time at once", async () => {
  const { burst } = showMessage();
  expect(burst()).toBeUndefined();
  await prepare();
  // The layer is 200 pixels wide, so a shape at 900 is clipped away and no layout comes back.
  expect(burst({ ...SHAPE, x: 900 })).toBeUndefined();

  const bursts = [1, 2, 3, 4].map(() => burst());
  expect(bursts).not.toContain(undefined);
  // Four running bursts reach `MAX_BURSTS`. Cancelling one must free its place at once, without
  // waiting for a frame.
  expect(burst()).toBeUndefined();
  bursts[0]?.cancel();
  const another = burst();
  expect(another).toBeDefined();
  for (const each of [...bursts, another]) each?.cancel();
});

test("a message swells, gives way to its bubbles, and leaves nothing", async () => {
  await prepare();
  const { message, layer, calls, burst } = showMessage();
  burst();
  // Kept from the start, because the last check needs the element after it has left the layer.
  const canvas = layer.querySelector("canvas");
  await new Promise(requestAnimationFrame);
  expect(message.getAnimations()).toHaveLength(1);
  await expect.poll(() => calls).toEqual(["burst", "done"]);
  expect([canvas?.isConnected, message.getAnimations()]).toEqual([false, []]);
});

test("a cancelled burst calls nobody, and one in a hidden page ends", async () => {
  await prepare();
  const { message, layer, calls, burst } = showMessage();
  const cancelled = burst();
  // Its first frame comes before this one's callback, and it bursts in a later one.
  await new Promise(requestAnimationFrame);
  expect(message.getAnimations()).toHaveLength(1);
  cancelled?.cancel();
  // Cancelling twice must do no more than cancelling once.
  cancelled?.cancel();
  expect([layer.querySelector("canvas"), message.getAnimations(), calls]).toEqual([null, [], []]);

  const hidden = vi.spyOn(document, "hidden", "get").mockReturnValue(true);
  onTestFinished(() => hidden.mockRestore());
  burst();
  await expect.poll(() => calls).toEqual(["burst", "done"]);
  expect(layer.querySelector("canvas")).toBeNull();
});

test("a lost card ends its bursts, and the next one is made ready", async () => {
  await prepare();
  const { layer, calls, burst } = showMessage();
  // Fetched before the burst starts, so that the device is destroyed in the same task, before a
  // frame can be drawn.
  const device = (await gpuRoot())?.device;
  burst();
  device?.destroy();
  await device?.lost;
  await expect.poll(() => calls).toEqual(["burst", "done"]);
  expect(layer.querySelector("canvas")).toBeNull();

  // Returns nothing, but already starts a new preparation, which the `prepare` below joins.
  expect(burst()).toBeUndefined();
  await prepare();
  const again = burst();
  expect(again).toBeDefined();
  again?.cancel();
});

function showMessage() {
  const layer = document.createElement("div");
  Object.assign(layer.style, { position: "absolute", width: "200px", height: "200px" });
  const message = document.createElement("div");
  layer.append(message);
  document.body.append(layer);
  const calls: string[] = [];
  const burst = (shape = SHAPE) =>
    pop(
      {
        layer,
        shapes: [shape],
        sources: [message],
        direction: 1,
        onBurst: () => calls.push("burst"),
        onDone: () => calls.push("done"),
      },
      "linear",
    );
  return { layer, message, calls, burst };
}
