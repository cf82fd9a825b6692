/** The last is what Windows draws with where there is no card. */
const SOFTWARE = /swiftshader|llvmpipe|softpipe|software|basic render driver/i;

let isHardware: boolean | undefined;

/**
 * Whether a graphics card draws. The processor would hold up the page with it, or take itself away from a call, so
 * whatever is drawn shows a still picture then.
 */
export function hasHardwareRendering(): boolean {
  isHardware ??= readRenderer(document.createElement("canvas").getContext("webgl2"));
  return isHardware;
}

/** A browser that keeps its card's name to itself has one. */
export function readRenderer(gl: WebGL2RenderingContext | null): boolean {
  if (!gl) return false;
  const names = gl.getExtension("WEBGL_debug_renderer_info");
  const renderer = names ? String(gl.getParameter(names.UNMASKED_RENDERER_WEBGL)) : "";
  gl.getExtension("WEBGL_lose_context")?.loseContext();
  return !SOFTWARE.test(renderer);
}
