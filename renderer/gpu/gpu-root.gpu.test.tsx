/*
 * Needs a real device, since losing one is what makes `gpuRoot` open another.
 */
import { expect, test } from "vitest";
import { gpuRoot } from "./gpu-root";

test("all drawings share one device, and get another when it is lost", async () => {
  const [first, same] = await Promise.all([gpuRoot(), gpuRoot()]);
  expect(first).toBeDefined();
  expect(same).toBe(first);

  first?.device.destroy();
  // The root is forgotten in an earlier callback on this promise.
  await first?.device.lost;
  const second = await gpuRoot();
  expect(second?.device).not.toBe(first?.device);
  expect(await gpuRoot()).toBe(second);
});
