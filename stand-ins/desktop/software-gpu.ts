/** Chromium offers no WebGPU without a graphics card, unless it is told to draw it on the processor. */
export const SOFTWARE_GPU_SWITCHES = [
  "--enable-unsafe-webgpu",
  "--use-webgpu-adapter=swiftshader",
  "--use-vulkan=swiftshader",
  "--use-angle=swiftshader",
  "--enable-unsafe-swiftshader",
];

/** The browser reads only the last list of features, so this one has to join the others. */
export const SOFTWARE_GPU_FEATURE = "Vulkan";

/**
 * Runs in the page, so it uses nothing of this module. The client leaves its drawings out where it finds no graphics
 * card, and this shows it one.
 */
export function presentAsHardware(): void {
  // Pages that aren't secure have no WebGPU.
  if ("GPUAdapterInfo" in window) {
    Object.defineProperty(GPUAdapterInfo.prototype, "isFallbackAdapter", { get: () => false });
  }
  const UNMASKED_VENDOR = 0x9245;
  const UNMASKED_RENDERER = 0x9246;
  for (const { prototype } of [WebGLRenderingContext, WebGL2RenderingContext]) {
    const read = prototype.getParameter;
    prototype.getParameter = function (name) {
      if (name === UNMASKED_VENDOR) return "Google Inc. (Apple)";
      if (name === UNMASKED_RENDERER)
        return "ANGLE (Apple, ANGLE Metal Renderer: Apple M4, Unspecified Version)";
      return read.call(this, name);
    };
  }
}
