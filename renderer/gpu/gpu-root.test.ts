import { expect, onTestFinished, test, vi } from "vitest";

const requestDevice = vi.fn(async () => {
  throw new Error("no memory");
});

test.each([
  ["offers no WebGPU", undefined, 0],
  ["has no graphics card", async () => null, 0],
  ["draws in software", async () => ({ info: { isFallbackAdapter: true }, requestDevice }), 0],
  ["gives no device", async () => ({ info: { isFallbackAdapter: false }, requestDevice }), 1],
])("a page that %s has no root, and isn't asked twice", async (_, answer, devices) => {
  vi.resetModules();
  requestDevice.mockClear();
  const requestAdapter = vi.fn(answer);
  vi.stubGlobal("navigator", { gpu: answer && { requestAdapter } });
  onTestFinished(() => void vi.unstubAllGlobals());

  const { gpuRoot } = await import("./gpu-root");
  expect(await gpuRoot()).toBeUndefined();
  expect(await gpuRoot()).toBeUndefined();
  expect(requestAdapter).toHaveBeenCalledTimes(answer ? 1 : 0);
  expect(requestDevice).toHaveBeenCalledTimes(devices);
});
