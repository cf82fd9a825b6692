/*
 * Joins the lens, the orbs, a renderer and the pointer into one running scene. Each frame moves
 * the lens on, then the orbs, which rise only while the lens allows it, then draws both and
 * arranges the page's elements to match. Watched sizes feed the layout and the lens's stage, and
 * the page's attention decides when the lens goes back to rest and when the orbs burst.
 */
import { createLogger } from "@/packages/log/logger";
import { createFrameTicker } from "@/renderer/design/foundation/motion/frame-ticker";
import { hasHardwareRendering } from "@/renderer/gpu/hardware-rendering";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";
import { arrangeIntro, type IntroParts, layoutIntro } from "./arrange-intro";
import { createIntroLens } from "./intro-lens";
import { createIntroRenderer, type IntroRenderer } from "./intro-renderer";
import { createOrbEmitter, createStillOrbEmitter } from "./orb-emitter";
import { createPlainOrbs } from "./plain-orbs";
import { trackLensPointer } from "./track-lens-pointer";

const log = createLogger("intro");

export type IntroOptions = Readonly<{
  orbUrls: readonly string[];
  reduceMotion: boolean;
  reduceTransparency: boolean;
}>;

/** A page that stood still for a while doesn't throw the lens. */
const LONGEST_STEP_S = 0.1;
/** Pixels of the display for one of the page. */
const SHARPEST = 2;

/** Lets orbs rise behind the lens, and the person play with it, until the returned function is called. */
export function startIntroScene(parts: IntroParts, options: IntroOptions): () => void {
  const { orbUrls, reduceMotion, reduceTransparency } = options;
  const { page, heading, methods, picture, reveal } = parts;
  const lens = createIntroLens();
  const isDrawn = hasHardwareRendering();
  // Drawing and motion are separate choices: with less motion, still orbs are drawn by the
  // graphics card too, but without hardware they are always still.
  const emitter = (isDrawn && !reduceMotion ? createOrbEmitter : createStillOrbEmitter)(orbUrls.length);
  const renderer = (isDrawn ? openRenderer : createPlainOrbs)(picture, orbUrls);
  const pointer = reduceMotion ? undefined : trackLensPointer(page, lens, moveOn);
  let layout = layoutIntro(parts);
  let lastTime: number | undefined;

  const ticker = createFrameTicker((time) => {
    // The first frame has no earlier time and so a step of 0. After a gap of 3 seconds the lens
    // moves on by 0.1, but the orbs age by all 3.
    const step = Math.max(0, time - (lastTime ?? time));
    lastTime = time;
    lens.advance(Math.min(step, LONGEST_STEP_S));
    emitter.advance(step, lens.particlesActive);
    renderer?.draw({
      ...layout,
      pixelRatio: Math.min(SHARPEST, devicePixelRatio),
      orbs: emitter.place(layout.field),
      lens,
      refracts: !reduceMotion && !reduceTransparency,
    });
    arrangeIntro(parts, lens);
    return emitter.moving || lens.isAnimating;
  }, page);

  const stopWatching = [page, heading, methods].map((element) =>
    watchSize(element, () => {
      layout = layoutIntro(parts);
      // An unchanged stage is ignored, but a new one ends a drag and puts the lens in its place at
      // once.
      lens.configure(layout);
      ticker.run({ always: true });
    }),
  );
  const stopAttending = subscribePageAttention(() => {
    // Time away doesn't count: the next frame starts with a step of 0, and the orbs go on from
    // where they were.
    lastTime = undefined;
    if (isPageAttended()) return emitter.burst();
    pointer?.release();
    lens.restore();
    arrangeIntro(parts, lens);
  });
  reveal.addEventListener("click", lift);
  emitter.burst();

  return () => {
    // Comes first, so that no frame draws with a renderer that has been disposed.
    ticker.stop();
    for (const stop of stopWatching) stop();
    stopAttending();
    pointer?.detach();
    reveal.removeEventListener("click", lift);
    renderer?.dispose();
  };

  function lift(): void {
    lens.tapped();
    moveOn();
  }

  /** Orbs that rest need no frames, and so the lens has to ask for its own. */
  function moveOn(): void {
    if (!emitter.moving) ticker.run({ always: true });
  }
}

/**
 * Undefined means that there is no WebGL 2 or that its setup threw. The scene runs on in both
 * cases and just skips the drawing.
 */
function openRenderer(host: Element, orbUrls: readonly string[]): IntroRenderer | undefined {
  try {
    return createIntroRenderer(host, orbUrls);
  } catch (error) {
    log.warning("The intro's hero could not start WebGL; it shows the lens alone.", { error });
    return undefined;
  }
}
