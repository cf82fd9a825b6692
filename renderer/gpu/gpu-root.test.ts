/*
 * Drives `gpuRoot` through each way of ending without a root, with the browser's answers replaced.
 * The counts of calls tell how far it got before it gave up.
 */
import { expect, onTestFinished, test, vi } from "vitest";

/**
 * The mock's factory is moved above the imports, so what it uses has to be hoisted too.
 */
const hasHardwareRendering = vi.hoisted(() => vi.fn(() => true));
vi.mock("./hardware-rendering", () => ({ hasHardwareRendering }));

const requestDevice = vi.fn(async () => {
  throw new Error("no memory");
});

test("a page without a graphics card isn't asked for WebGPU", async () => {
  hasHardwareRendering.mockReturnValueOnce(false);
  const requestAdapter = vi.fn();
  vi.stubGlobal("navigator", { gpu: { requestAdapter } });
  onTestFinished(() => void vi.unstubAllGlobals());
  const { gpuRoot } = await import("./gpu-root");
  expect(await gpuRoot()).toBeUndefined();
  expect(requestAdapter).not.toHaveBeenCalled();
});

test.each([
  ["offers no WebGPU", undefined, 0],
  ["has no card for it", async () => null, 0],
  ["draws in software", async () => ({ info: { isFallbackAdapter: true }, requestDevice }), 0],
  ["gives no device", async () => ({ info: { isFallbackAdapter: false }, requestDevice }), 1],
])("a page that %s has no root, and isn't asked twice", async (_, answer, devices) => {
  // The module keeps its promise, even one for nothing, so each case needs a fresh copy.
  vi.resetModules();
  requestDevice.mockClear();
  const requestAdapter = vi.fn(answer);
  // Without an answer `gpu` itself is undefined, and no adapter is requested.
  vi.stubGlobal("navigator", { gpu: answer && { requestAdapter } });
  onTestFinished(() => void vi.unstubAllGlobals());

  const { gpuRoot } = await import("./gpu-root");
  expect(await gpuRoot()).toBeUndefined();
  expect(await gpuRoot()).toBeUndefined();
  expect(requestAdapter).toHaveBeenCalledTimes(answer ? 1 : 0);
  expect(requestDevice).toHaveBeenCalledTimes(devices);
});
