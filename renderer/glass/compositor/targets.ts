import { HalfFloatType, LinearMipmapLinearFilter, type WebGLRenderer, WebGLRenderTarget } from "three";
import type { Ownership } from "@/renderer/glass/ownership";

/** Their colours lie on the page's own, and their alpha tells how much of the page is covered. */
export type Targets = Readonly<{
  /** All cards that are finished, which those before them look through at. */
  composed: WebGLRenderTarget;
  /** The same with the cards that are just being drawn. */
  scratch: WebGLRenderTarget;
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
    scratch: own(new WebGLRenderTarget(1, 1, { type: HalfFloatType, samples })),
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
