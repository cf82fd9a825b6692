import { createLogger } from "@/packages/log/logger";
import { createIntroDrawing, type IntroDrawing, type IntroFrame } from "./intro-drawing";

const log = createLogger("intro");

export type IntroRenderer = Readonly<{ draw(frame: IntroFrame): void; dispose(): void }>;

const CONTEXT: WebGLContextAttributes = {
  alpha: true,
  premultipliedAlpha: true,
  antialias: false,
  depth: false,
  stencil: false,
};

/** Draws into a canvas of its own in the host, or answers nothing where there is no WebGL 2. */
export function createIntroRenderer(host: Element, pictures: readonly string[]): IntroRenderer | undefined {
  const canvas = document.createElement("canvas");
  const gl = canvas.getContext("webgl2", CONTEXT);
  if (!gl) return undefined;
  let drawing: IntroDrawing | undefined = createIntroDrawing(gl);
  let bitmaps: readonly ImageBitmap[] = [];
  let lastFrame: IntroFrame | undefined;
  const drawAgain = () => lastFrame && drawing?.draw(lastFrame);
  host.prepend(canvas);

  const living = new AbortController();
  canvas.addEventListener(
    "webglcontextlost",
    (event) => {
      // Only then may it come back.
      event.preventDefault();
      drawing = undefined;
    },
    living,
  );
  canvas.addEventListener(
    "webglcontextrestored",
    () => {
      drawing = createIntroDrawing(gl);
      drawing.setPictures(bitmaps);
      drawAgain();
    },
    living,
  );

  loadPictures(pictures, living.signal).then(
    (loaded) => {
      if (living.signal.aborted) return close(loaded);
      bitmaps = loaded;
      drawing?.setPictures(bitmaps);
      drawAgain();
    },
    (error: unknown) => log.warning("The intro's orb images did not load.", { error }),
  );

  return {
    draw(frame) {
      lastFrame = frame;
      drawAgain();
    },
    dispose() {
      living.abort();
      close(bitmaps);
      // A page has only a few contexts, and would keep this one until it next clears its memory.
      gl.getExtension("WEBGL_lose_context")?.loseContext();
      canvas.remove();
    },
  };
}

/** All in the size of the first, and none for whom has left in the meantime. */
async function loadPictures(addresses: readonly string[], signal: AbortSignal): Promise<ImageBitmap[]> {
  const images = await Promise.all(
    addresses.map(async (address) => {
      const image = new Image();
      image.src = address;
      await image.decode();
      return image;
    }),
  );
  if (signal.aborted) return [];
  const side = images[0]?.naturalWidth;
  return Promise.all(
    images.map((image) =>
      createImageBitmap(image, { resizeWidth: side, resizeHeight: side, premultiplyAlpha: "premultiply" }),
    ),
  );
}

function close(bitmaps: readonly ImageBitmap[]): void {
  for (const bitmap of bitmaps) bitmap.close();
}
