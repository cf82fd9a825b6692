/*
 * Opens a WebGL 2 context on a new canvas, wraps it in a three.js renderer and hands back both the
 * renderer and the way to close it. Missing float render targets and shader errors are thrown,
 * while a lost context is reported through the callback.
 */
import { WebGLRenderer } from "three";

type OpenRenderer = Readonly<{ renderer: WebGLRenderer; close(): void }>;

const CONTEXT: WebGLContextAttributes = {
  alpha: true,
  premultipliedAlpha: true,
  antialias: false,
  depth: false,
  powerPreference: "high-performance",
};

/** Puts a see-through canvas into the host. Closing gives its context back at once, of which a page has only a few. */
export function openRenderer(host: Element, onContextLost: () => void): OpenRenderer {
  const canvas = document.createElement("canvas");
  const gl = canvas.getContext("webgl2", CONTEXT);
  if (!gl?.getExtension("EXT_color_buffer_float")) {
    // Gives the context back before failing, since no caller gets a `close` for it.
    gl?.getExtension("WEBGL_lose_context")?.loseContext();
    throw new Error("Layered glass needs WebGL 2 floating-point render targets.");
  }
  const renderer = new WebGLRenderer({ canvas, context: gl });
  // Drawing doesn't clear the target first, so passes can build on each other and whoever draws
  // has to clear.
  renderer.autoClear = false;
  renderer.debug.onShaderError = (_, program, __, fragmentShader) => {
    const log = gl.getShaderInfoLog(fragmentShader) || gl.getProgramInfoLog(program);
    throw new Error(`The glass shader no longer compiles: ${log}`);
  };

  canvas.ariaHidden = "true";
  Object.assign(canvas.style, { display: "block", width: "100%", height: "100%" });
  host.append(canvas);
  const listening = new AbortController();
  canvas.addEventListener(
    "webglcontextlost",
    (event) => {
      // Without this the browser would never restore the context.
      event.preventDefault();
      onContextLost();
    },
    { signal: listening.signal },
  );
  return {
    renderer,
    close() {
      // Has to come first: the forced loss below fires the same event, and an intended close would
      // be reported as a failure.
      listening.abort();
      if (!gl.isContextLost()) renderer.forceContextLoss();
      renderer.dispose();
      canvas.remove();
    },
  };
}
