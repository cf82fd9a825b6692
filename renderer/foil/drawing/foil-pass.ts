/*
 * Prepares the GPU resources of one card and draws its foil into a canvas context. Pipelines are
 * compiled once for each root and kind of card, while the uniform buffer and the mask belong to a
 * single pass. After `release` the pass must not render again.
 */
import { common, type TgpuRoot } from "typegpu";
import {
  engravesQr,
  FoilFrame,
  type FoilFrameInput,
  foilLayout,
  qrMaskLayout,
  type Tilt,
} from "./foil-frame";
import { foilFragment } from "./foil-shading";

type FoilPass = Readonly<{
  render(view: GPUCanvasContext, tilt: Tilt, sheen: number): void;
  release(): void;
}>;

export async function foilPass(
  root: TgpuRoot,
  frame: FoilFrameInput,
  qrMask?: HTMLCanvasElement,
): Promise<FoilPass> {
  const shared = await pipelineOf(root, qrMask !== undefined);
  const uniform = root.createBuffer(FoilFrame, frame).$usage("uniform");
  const mask = qrMask && uploadMask(root, qrMask);
  const framed = shared.with(root.createBindGroup(foilLayout, { frame: uniform }));
  const pipeline = mask ? framed.with(mask.group) : framed;

  return {
    render(view, [x, y], sheen) {
      // Only these two change between draws; the rest of the frame stays as it was at creation.
      uniform.patch({ tilt: [x, y], sheen });
      pipeline.withColorAttachment({ view }).draw(3);
    },
    release() {
      // The pipeline stays, because other cards of the same root may be using it.
      uniform.destroy();
      mask?.texture.destroy();
    },
  };
}

type Pipelines = Map<boolean, ReturnType<typeof compile>>;

/**
 * Weak keys let the pipelines go together with their root.
 */
const pipelinesOfRoots = new WeakMap<TgpuRoot, Pipelines>();

/** All cards of a device share one pipeline, and those with a QR code another. */
function pipelineOf(root: TgpuRoot, withQr: boolean): ReturnType<typeof compile> {
  const pipelines: Pipelines = pipelinesOfRoots.get(root) ?? new Map();
  pipelinesOfRoots.set(root, pipelines);
  const pipeline = pipelines.get(withQr) ?? compile(root, withQr);
  // Stores the promise, not its result, so that cards opened at the same time wait for one
  // compilation.
  pipelines.set(withQr, pipeline);
  return pipeline;
}

async function compile(root: TgpuRoot, withQr: boolean) {
  const pipeline = root
    .with(engravesQr, withQr)
    .createRenderPipeline({ vertex: common.fullScreenTriangle, fragment: foilFragment });
  await pipeline.initAsync();
  return pipeline;
}

function uploadMask(root: TgpuRoot, mask: HTMLCanvasElement) {
  // WebGPU copies a canvas only into a texture that can also be rendered to, hence the `render`
  // usage.
  const texture = root
    .createTexture({ size: [mask.width, mask.height], format: "rgba8unorm" })
    .$usage("sampled", "render");
  texture.write(mask);
  const maskSampler = root.createSampler({ magFilter: "linear", minFilter: "linear" });
  return { texture, group: root.createBindGroup(qrMaskLayout, { mask: texture, maskSampler }) };
}
