import { HalfFloatType, LinearMipmapLinearFilter, type WebGLRenderer, WebGLRenderTarget } from "three";
import type { Ownership } from "@/renderer/glass/ownership";

/** Their alpha tells how much is covered. */
export type Targets = Readonly<{
  /** All finished cards over the page's colour, which those in front look through at. */
  composed: WebGLRenderTarget;
  /** The cards that are just being drawn, alone. */
  layer: WebGLRenderTarget;
}>;

const MOST_SAMPLES = 4;

export function createTargets(renderer: WebGLRenderer, { own }: Ownership): Targets {
  const samples = countSamples(renderer.getContext() as WebGL2RenderingContext);
  return {
    composed: own(
      new WebGLRenderTarget(1, 1, {
        type: HalfFloatType,
        depthBuffer: false,
        // Frosted glass reads a coarser picture: few samples of a sharp one would show as stripes.
        generateMipmaps: true,
        minFilter: LinearMipmapLinearFilter,
      }),
    ),
    layer: own(new WebGLRenderTarget(1, 1, { type: HalfFloatType, samples, resolveDepthBuffer: false })),
  };
}

/** As many as both the colours and their depth can have. */
function countSamples(gl: WebGL2RenderingContext): number {
  const supported = (format: number): readonly number[] =>
    Array.from(gl.getInternalformatParameter(gl.RENDERBUFFER, format, gl.SAMPLES) ?? []);
  const withDepth = supported(gl.DEPTH_COMPONENT24);
  return Math.max(
    0,
    ...supported(gl.RGBA16F).filter((count) => count <= MOST_SAMPLES && withDepth.includes(count)),
  );
}
