import tgpu, { type TgpuRoot, warn } from "typegpu";

// The pages' policy forbids code that is generated, and the toolkit does without.
warn.disable("fallback");

let root: Promise<TgpuRoot | undefined> | undefined;

/**
 * The page's one WebGPU device, for all its drawings, or nothing where only software would draw. It can be lost: whoever
 * draws with it watches `device.lost` and then asks again, which opens another one.
 */
export function gpuRoot(): Promise<TgpuRoot | undefined> {
  // Each drawing has a picture in its place, and says itself why it shows that.
  root ??= openRoot().catch(() => undefined);
  return root;
}

async function openRoot(): Promise<TgpuRoot | undefined> {
  const adapter = await navigator.gpu?.requestAdapter();
  if (!adapter || adapter.info.isFallbackAdapter) return undefined;
  const device = await adapter.requestDevice();
  void device.lost.then(() => {
    root = undefined;
  });
  return tgpu.initFromDevice({ device });
}
