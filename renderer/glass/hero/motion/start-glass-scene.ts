/*
 * Runs a scene from loading its renderer to its disposal, and draws only while something moves or
 * an event asks for a frame. Each frame takes poses from the arrangement, adds the tilt and the
 * pulls, renders the result and lays the buttons over the same poses. Hands, pointer, page
 * attention and host size change shared state and then call `requestFrame`, which does nothing
 * until the renderer is there. A failure to load or draw, or a lost context, disposes of the scene
 * before it is reported.
 */
import { createFrameTicker } from "@/renderer/design/foundation/motion/frame-ticker";
import type { GlassPose } from "@/renderer/glass/glass-pose";
import type { GlassRenderer } from "@/renderer/glass/glass-renderer";
import type { GlassAppearance } from "@/renderer/glass/glass-tile";
import {
  DEFAULT_GLASS_FRAME,
  GLASS_BLEED,
  GLASS_DRAG_LIMITS,
  type GlassScene,
  type GlassTilt,
} from "@/renderer/glass/hero/glass-scene";
import { placeTile } from "@/renderer/glass/hero/place-tile";
import { type ElementSize, watchSize } from "@/renderer/gpu/kit/watch-size";
import { onDemand } from "@/renderer/platform/on-demand";
import { isPageAttended, subscribePageAttention } from "@/renderer/platform/page-attention";
import { createArrangement } from "./arrangement";
import { createBlinking } from "./blinking";
import { followHands } from "./follow-hands";
import { createLean } from "./lean";
import { createParallax } from "./parallax";
import { AT_ONCE_S } from "./springs";
import { createTilePulls } from "./tile-pulls";
import { clamp, type Pointer, type Pull, type Tilt } from "./tilt";
import { trackPointer } from "./track-pointer";

export type GlassSceneOptions = Readonly<{
  scene: GlassScene;
  /** Where the glass is drawn. */
  host: HTMLElement;
  /** Lie over the tiles, in catalogue order, where these can be dragged. */
  buttons: readonly HTMLElement[];
  appearance: GlassAppearance;
  alternate: boolean;
  reduceMotion: boolean;
  /** The scene has ended, since there is no glass. */
  onFailure(error: unknown): void;
  /** With every frame: whether nothing moves any more. */
  onSettled?(settled: boolean): void;
}>;

export type RunningGlassScene = Readonly<{
  setAlternate(alternate: boolean): void;
  setReduceMotion(reduceMotion: boolean): void;
  dispose(): void;
}>;

/** It brings the scene graph's library. */
const glassRenderer = onDemand(() => import("@/renderer/glass/glass-renderer"));

/** The height of frame in whose pixels poses and pulls are told. */
const DESIGN_HEIGHT = DEFAULT_GLASS_FRAME.height;
const FRAME_S = 1 / 60;
/** A page that stood still for a while doesn't throw its tiles. */
const LONGEST_STEP_S = 0.05;
const IN_THE_MIDDLE: Pointer = { x: 0, y: 0 };

/** Lets a scene's tiles come in, and then follow the pointer and the person's hands. */
export function startGlassScene(options: GlassSceneOptions): RunningGlassScene {
  const { scene, host, buttons, appearance, onSettled } = options;
  const { catalog, frame = DEFAULT_GLASS_FRAME } = scene;
  const limits = scene.drag ?? GLASS_DRAG_LIMITS;

  const arrangement = createArrangement(scene, options.alternate);
  const tilt = createTilt(scene.tilt);
  const pulls = createTilePulls(catalog.length, limits);
  const blinking = createBlinking(requestFrame);
  const canBlink = catalog.some((card) => !card.painted && card.faceBlink);

  let { reduceMotion } = options;
  let renderer: GlassRenderer | undefined;
  let isDisposed = false;
  let isRunning = false;
  // Undefined while the ticker rests, so that the first frame after a rest counts as one ordinary
  // step.
  let lastTime: number | undefined;
  let pageScale = 1;
  let aim = IN_THE_MIDDLE;

  const ticker = createFrameTicker(drawFrame, host);
  const hands = followHands({
    buttons,
    pulls,
    limits,
    // Pulls are told in pixels of the default frame's height. With a frame twice as high, drawn at
    // 1.5 page pixels for each of its own, one pixel of pull is 3 page pixels.
    scale: () => (pageScale * frame.height) / DESIGN_HEIGHT,
    canPickUp: () => renderer !== undefined && !arrangement.isEntering(),
    onChange() {
      blinkWhenCalm();
      requestFrame();
    },
  });
  // With reduced motion the pointer's place has no effect, so its moves ask for no frame. Leaving
  // the window still lets go of the tiles.
  const pointer = trackPointer(() => !reduceMotion && requestFrame(), hands.release);
  const stopAttending = subscribePageAttention(() => {
    if (!isPageAttended()) hands.release();
    blinkWhenCalm();
    requestFrame();
  });
  let stopWatching: (() => void) | undefined;
  open().catch(fail);

  return {
    setAlternate(alternate) {
      arrangement.change(alternate);
      requestFrame();
    },
    setReduceMotion(isReduced) {
      if (isReduced === reduceMotion) return;
      reduceMotion = isReduced;
      hands.release();
      blinkWhenCalm();
      requestFrame();
    },
    dispose,
  };

  async function open(): Promise<void> {
    const { createGlassRenderer } = await glassRenderer.load();
    // The scene can be disposed of during either wait. After the second one `dispose` has already
    // run without a renderer to free, so the new one has to be freed here.
    if (isDisposed) return;
    const onContextLost = () => fail(new Error("The glass lost its WebGL context."));
    const opened = await createGlassRenderer(host, catalog, scene.material, appearance, onContextLost);
    if (isDisposed) return opened.dispose();
    // This has to come before the calls below: both `blinkWhenCalm` and `requestFrame` do nothing
    // useful without a renderer.
    renderer = opened;
    arrangement.enter();
    blinkWhenCalm();
    stopWatching = watchSize(host, (size) => {
      pageScale = fitToHost(opened, scene, size);
      requestFrame();
    });
  }

  function fail(error: unknown): void {
    if (isDisposed) return;
    // Disposing first sets `isDisposed`, so a second failure, such as a context lost after a
    // failed frame, isn't reported again.
    dispose();
    options.onFailure(error);
  }

  function dispose(): void {
    if (isDisposed) return;
    isDisposed = true;
    ticker.stop();
    blinking.stop();
    stopWatching?.();
    stopAttending();
    pointer.stop();
    hands.stop();
    renderer?.dispose();
  }

  // Called after each change to what it reads: attention, reduced motion, the drag and the
  // renderer.
  function blinkWhenCalm(): void {
    const isCalm = isPageAttended() && !reduceMotion && hands.dragged() === undefined;
    if (canBlink && renderer && isCalm) blinking.start();
    else blinking.stop();
  }

  /** The ticker draws at once, so it is only asked while it rests. */
  function requestFrame(): void {
    if (isRunning || isDisposed || !renderer) return;
    // Set before the ticker runs, since that draws at once and `drawFrame` writes the flag too.
    // Set afterwards, it would stay true when the first frame finds nothing moving, and block
    // later requests.
    isRunning = true;
    ticker.run({ always: true });
  }

  function drawFrame(time: number): boolean {
    // A frame can be dated before the event that asked for the first one.
    const seconds = lastTime === undefined ? FRAME_S : clamp(time - lastTime, 0, LONGEST_STEP_S);
    const { tiles, isMoving } = moveTiles(seconds);
    try {
      renderer?.render(tiles);
    } catch (error) {
      fail(error);
      return false;
    }
    // The buttons take the poses just rendered, so they stay over the glass while it moves.
    for (const [index, button] of buttons.entries()) layOver(button, tiles[index]);
    isRunning = isMoving;
    lastTime = isMoving ? time : undefined;
    // A tile held still in a drag needs no frames, yet the scene doesn't count as settled until it
    // is let go.
    onSettled?.(!isMoving && hands.dragged() === undefined);
    return isMoving;
  }

  function moveTiles(seconds: number): Readonly<{ tiles: readonly GlassPose[]; isMoving: boolean }> {
    if (reduceMotion) arrangement.arrive();
    const { poses, entered, isMoving } = arrangement.advance(seconds);
    // During a drag `aim` keeps its last place, so the tilt doesn't add to what the hand does.
    const dragged = hands.dragged();
    // Nothing but the hand moves a tile that is dragged.
    if (dragged === undefined) aim = pointer.place();
    // Reduced motion runs the springs for 10 seconds in one step, which brings them to their
    // targets within a single frame. Passing no dragged tile keeps the others from following it;
    // the held tile itself is skipped by `pulls.advance` and stays in the hand.
    const moves = reduceMotion
      ? [tilt.advance(IN_THE_MIDDLE, poses, AT_ONCE_S), pulls.advance(AT_ONCE_S, undefined)]
      : [tilt.advance(aim, poses, seconds), pulls.advance(seconds, dragged)];
    const blink = blinking.advance(seconds);
    const tiles = poses.map((pose, index) => ({
      ...tilt.apply(pose, index, pullOf(index), entered),
      eyeOpen: blink.eyeOpen,
    }));
    return { tiles, isMoving: isMoving || blink.isMoving || moves.includes(true) };
  }

  function pullOf(index: number): Pull {
    const pull = pulls.of(index);
    // With reduced motion a tile can still be dragged about, but it doesn't turn.
    return reduceMotion ? { ...pull, rx: 0, ry: 0 } : pull;
  }
}

export function createTilt(tilt: GlassTilt): Tilt {
  return tilt.kind === "lean" ? createLean(tilt.leans) : createParallax(tilt);
}

/** Returns how many of the page's pixels one of the scene's frame takes. */
export function fitToHost(
  renderer: GlassRenderer,
  { frame = DEFAULT_GLASS_FRAME, inlineBleed }: GlassScene,
  size: ElementSize,
): number {
  // The scale follows from the width alone. A host 920 pixels wide gives a frame of 460 without
  // side bleed a scale of 2; with side bleed the frame shares the width with a margin on either
  // side and gets smaller.
  const sideBleed = inlineBleed ? GLASS_BLEED : 0;
  const scale = size.width / (frame.width + 2 * sideBleed);
  renderer.resize(size, GLASS_BLEED * scale, sideBleed * scale);
  return scale;
}

/**
 * Poses count y upward and CSS counts it downward, so the turns about x and z change sign and the
 * one about y doesn't. CSS applies `translate` and `scale` outside `transform`, so the perspective
 * is measured in the button's unscaled pixels. Hiding a button also takes it out of reach of
 * pointer and keyboard.
 */
function layOver(button: HTMLElement, pose: GlassPose | undefined): void {
  if (!pose) return;
  const { translate, scale, zIndex } = placeTile(pose);
  Object.assign(button.style, {
    translate,
    scale: `${scale}`,
    zIndex: `${zIndex}`,
    transform: `perspective(561px) rotateX(${-pose.rx}rad) rotateY(${pose.ry}rad) rotateZ(${-pose.rz}rad)`,
    visibility: pose.opacity > 0 ? "visible" : "hidden",
  });
}
