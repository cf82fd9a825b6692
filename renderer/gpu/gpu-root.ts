import tgpu, { type TgpuRoot, warn } from "typegpu";
import { hasHardwareRendering } from "./hardware-rendering";

// The pages' policy forbids code that is generated, and the toolkit does without.
warn.disable("fallback");

let root: Promise<TgpuRoot | undefined> | undefined;
const lostDevices = new WeakSet<GPUDevice>();

/**
 * The page's one WebGPU device, for all its drawings, or nothing where only software would draw. It can be lost: whoever
 * draws with it watches `device.lost` and then asks again, which opens another one.
 */
export function gpuRoot(): Promise<TgpuRoot | undefined> {
  // Each drawing has a picture in its place, and says itself why it shows that.
  root ??= openRoot().catch(() => undefined);
  return root;
}

/** For drawings that come and go: whatever waits for `device.lost` stays in memory for as long as the device. */
export function isLost({ device }: TgpuRoot): boolean {
  return lostDevices.has(device);
}

async function openRoot(): Promise<TgpuRoot | undefined> {
  if (!hasHardwareRendering()) return undefined;
  const adapter = await navigator.gpu?.requestAdapter();
  // A card can be too old for it, and software then takes its place.
  if (!adapter || adapter.info.isFallbackAdapter) return undefined;
  const device = await adapter.requestDevice();
  void device.lost.then(() => {
    lostDevices.add(device);
    root = undefined;
  });
  return tgpu.initFromDevice({ device });
}
