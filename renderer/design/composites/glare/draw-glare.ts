/*
 * Paints a card of dots on a canvas until the returned function stops it. Each size report sets up
 * the bitmap and runs the ticker, whose ticks call `draw`. That builds a frame from the time, the
 * tilt, the pointer and the ripples, has each dot sized by it, and colours the result last. The
 * listeners only store the pointer and the ripples for the next frame to read.
 */
import { inlineDirectionSign } from "@/renderer/design/foundation/hooks/inline-direction-sign";
import { createFrameTicker } from "@/renderer/design/foundation/motion/frame-ticker";
import { readDurationMs } from "@/renderer/design/foundation/motion/read-duration-ms";
import { paletteMarkColor } from "@/renderer/design/foundation/tokens/hue-palettes";
import { BLURS, DURATIONS, EASINGS, SCALES } from "@/renderer/design/foundation/tokens/tokens";
import { watchSize } from "@/renderer/gpu/kit/watch-size";
import { type GlareFrame, layOutDots, litDot, type Point, restingDot } from "./glare-dots";
import { readGlareTimings } from "./glare-timings";

const COLORS = (["cyan", "violet", "pink", "amber"] as const).map(paletteMarkColor);
/**
 * The largest wobble about each axis, in degrees.
 */
const WOBBLE = { x: 3, y: 4 };
const POINTER_TILT = 6;
/**
 * How far the sheen runs past both ends of the diagonal. It equals the sheen's width in
 * `glare-dots`, so the sheen has faded out when it jumps back to the start.
 */
const SHEEN_OVERSHOOT = 0.16;

type Card = Readonly<{
  wobbling: HTMLElement;
  tile: HTMLElement;
  canvas: HTMLCanvasElement;
  context: CanvasRenderingContext2D;
}>;

type Options = Readonly<{
  size: number;
  /** Without motion the card draws once for each size, at rest. */
  moves: boolean;
  /** Where the pointer has tilted the tile by now. */
  tilt: Readonly<{ current: Point }>;
  /** When the card was first seen. It outlives a new drawing, so that the card arrives only once. */
  firstSeen: { current?: number };
}>;

/** Draws the card until the returned function is called. */
export function drawGlare(card: Card, { size, moves, tilt, firstSeen }: Options): () => void {
  const { wobbling, tile, canvas, context } = card;
  const timings = readGlareTimings(canvas);
  // The x of the edge where reading starts: 0, or `size` when the inline direction is negative.
  // The dots pop in from the bottom corner on that side.
  const leading = inlineDirectionSign(canvas) < 0 ? size : 0;
  const dots = layOutDots(size, leading, timings);
  const listening = new AbortController();
  let pointer: Point | undefined;
  let ripples: GlareFrame["ripples"] = [];

  // The timings and the stamps of the ripples are in milliseconds, so the seconds are converted
  // here.
  const ticker = createFrameTicker((seconds) => {
    draw(seconds * 1000);
    return moves;
  }, tile);
  const stopWatching = watchSize(canvas, ({ pixelWidth, pixelHeight }) => {
    // Setting the width or height wipes the canvas and resets its transform, so the scale has to
    // be set afterwards and the card drawn again. A size of 192 on 384 pixels gives a scale of 2.
    canvas.width = pixelWidth;
    canvas.height = pixelHeight;
    context.setTransform(canvas.width / size, 0, 0, canvas.height / size, 0, 0);
    ticker.run({ always: true });
  });
  // A moving drawing before this one may have left its last wobble on the element.
  if (moves) listen(listening.signal);
  else wobbling.style.removeProperty("transform");

  return () => {
    listening.abort();
    ticker.stop();
    stopWatching();
  };

  function listen(signal: AbortSignal): void {
    tile.addEventListener(
      "pointermove",
      (event) => {
        // Only a mouse swells the dots. A touch still makes ripples.
        if (event.pointerType === "mouse") pointer = placeOf(event);
      },
      { signal },
    );
    tile.addEventListener("pointerleave", () => (pointer = undefined), { signal });
    tile.addEventListener(
      "pointerdown",
      (event) => {
        // Further fingers of the same touch make no ripple.
        if (event.isPrimary) ripples = [...ripples, { ...placeOf(event), at: performance.now() }];
      },
      { signal },
    );
  }

  // Turns viewport coordinates into the card's own units. With `size` 192 and a box 96 wide that
  // starts at 100, a `clientX` of 148 becomes 96, the middle.
  function placeOf({ clientX, clientY }: PointerEvent): Point {
    const { left, top, width, height } = canvas.getBoundingClientRect();
    return { x: ((clientX - left) / width) * size, y: ((clientY - top) / height) * size };
  }

  function draw(now: number): void {
    // A card that is still hidden or fully transparent does not count as seen, so its arrival
    // waits.
    if (firstSeen.current === undefined && canvas.checkVisibility({ opacityProperty: true })) {
      firstSeen.current = now;
      arrive(tile);
    }
    context.clearRect(0, 0, size, size);
    context.globalCompositeOperation = "source-over";
    context.fillStyle = COLORS[0] ?? "";
    const frame = moves ? nextFrame(now) : undefined;
    for (const dot of dots) {
      const { x, y, radius, alpha } = frame ? litDot(dot, frame, timings) : restingDot(dot);
      // A dot that has not popped in yet has no radius, and `arc` throws on a negative one.
      if (radius <= 0) continue;
      context.globalAlpha = alpha;
      context.beginPath();
      context.arc(x, y, radius, 0, 2 * Math.PI);
      context.fill();
    }
    paintGradient((-2 * Math.PI * now) / timings.turn);
  }

  function nextFrame(now: number): GlareFrame {
    // One whole wobble takes `drift`. Sine and cosine are a quarter turn apart, so the tilt
    // circles instead of rocking along one line.
    const wobble = (2 * Math.PI * now) / timings.drift;
    const x = WOBBLE.x * Math.sin(wobble);
    const y = WOBBLE.y * Math.cos(wobble);
    wobbling.style.transform = `perspective(700px) rotateX(${x.toFixed(3)}deg) rotateY(${y.toFixed(3)}deg)`;
    ripples = ripples.filter(({ at }) => now - at <= timings.mark);
    const orbit = (angle: number, reach: number): Point => ({
      x: size / 2 + Math.cos(angle) * reach * size,
      y: size / 2 + Math.sin(angle) * reach * size,
    });
    // Until the card has been seen, `shown` is 0.
    return {
      now,
      size,
      leading,
      shown: now - (firstSeen.current ?? now),
      tip: {
        x: sineOf(x - POINTER_TILT * tilt.current.y),
        y: sineOf(y + POINTER_TILT * tilt.current.x),
      },
      sheenAt: -SHEEN_OVERSHOOT + (1 + 2 * SHEEN_OVERSHOOT) * ((now / timings.shimmer) % 1),
      lights: [orbit((2 * Math.PI * now) / timings.turn, 0.28), orbit(Math.PI - wobble, 0.2)],
      ripples,
      pointer,
    };
  }

  /** Colours every dot by its place, and leaves each its strength. */
  function paintGradient(angle: number): void {
    const half = size / 2;
    // Half the diagonal, so that at 45 degrees the gradient runs exactly from corner to corner.
    const x = Math.cos(angle) * half * Math.SQRT2;
    const y = Math.sin(angle) * half * Math.SQRT2;
    const gradient = context.createLinearGradient(half - x, half - y, half + x, half + y);
    for (const [index, color] of COLORS.entries()) gradient.addColorStop(index / (COLORS.length - 1), color);
    // Keeps the gradient only where dots are, at their own alpha. The global alpha must be 1
    // again, or the last dot's strength would dim them all. The next `draw` sets "source-over"
    // back before it paints dots.
    context.globalCompositeOperation = "source-in";
    context.globalAlpha = 1;
    context.fillStyle = gradient;
    context.fillRect(0, 0, size, size);
  }
}

function arrive(tile: HTMLElement): void {
  tile.animate(
    { scale: [SCALES.grow, 1], filter: [BLURS.soft, "blur(0)"] },
    { duration: readDurationMs(tile, DURATIONS.enter), easing: EASINGS.settle },
  );
}

/**
 * The frame holds sines of the tilt, while the wobble is kept in degrees.
 */
function sineOf(degrees: number): number {
  return Math.sin((degrees * Math.PI) / 180);
}
