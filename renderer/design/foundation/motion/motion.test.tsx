/*
 * Checks the motion helpers against a real browser: durations read from tokens, sampled easings,
 * burst positions and the folding of content. Nothing waits for an animation to play out; the
 * tests set its current time or finish it, then read computed styles or text. The token style
 * sheet is imported because durations given as custom properties are resolved through it.
 */
import { expect, onTestFinished, test } from "vitest";
import { render } from "vitest-browser-react";
import { DURATIONS, EASINGS } from "@/renderer/design/foundation/tokens/tokens";
import "@/renderer/design/foundation/tokens/tokens.css";
import { type BurstOptions, planBurst } from "./plan-burst";
import { readDurationMs } from "./read-duration-ms";
import { forceReducedMotion } from "./reduced-motion";
import { sampleEasing } from "./sample-easing";
import { useCollapse } from "./use-collapse";

/**
 * The positions expected below put the peak at 500 ms and the end at 1000 ms.
 */
const BURST: BurstOptions = {
  spread: [-180, 0],
  reach: [40, 20],
  peak: 0.5,
  drift: 0.5,
  fall: 6,
  scale: [1, 1, 1],
  opacity: [0, 1],
  duration: DURATIONS.pop,
  easing: EASINGS.settle,
};

// A bare number counts as seconds, so "2" gives 2000. An unknown property reads as empty text,
// which like "soon" is no number and gives 0.
test.each([
  ["120ms", 120],
  [".5s", 500],
  ["2", 2000],
  [DURATIONS.fast, 150],
  ["var(--unknown)", 0],
  ["soon", 0],
])("%s lasts %d ms", (time, expected) => expect(readDurationMs(document.body, time)).toBe(expected));

test("an easing is sampled as the browser draws it, and clamped", () => {
  const drop = sampleEasing(EASINGS.drop);
  // Progress 0.025 falls halfway between samples 2 and 3 of 100, so it also covers the
  // interpolation; -1 and 2 clamp to the ends.
  expect([-1, 0.025, 0.5, 0.75, 1, 2].map((at) => Number(drop(at).toFixed(3)))).toEqual([
    0, 0.005, 1, 0.938, 1, 1,
  ]);
});

test("a burst shares a fan with both ends, and a full circle in equal steps", () => {
  expect(placesAt(500, 3, BURST)).toEqual(["-40 0", "0 -20", "40 0"]);
  // By the end, drift multiplies the reach by 1.5 and fall adds 6: 40 becomes 60, and -20 becomes
  // -30 + 6 = -24.
  expect(placesAt(1000, 3, BURST)).toEqual(["-60 6", "0 -24", "60 6"]);
  // Four pieces over 360 degrees stand at -90, 0, 90 and 180. Dividing by three steps instead
  // would put the last on top of the first.
  expect(placesAt(500, 4, { ...BURST, spread: [-90, 270] })).toEqual(["0 -20", "40 0", "0 20", "-40 0"]);
  // A lone piece takes the middle of the fan: -180 + 180 * 0.5 = -90, straight up.
  expect(placesAt(500, 1, BURST)).toEqual(["0 -20"]);
});

test("a seed repeats a burst, and reduced motion leaves it out", () => {
  const seeded = (seed: number) => placesAt(500, 3, { ...BURST, jitter: { angle: 20, reach: 0.3 }, seed });
  expect(seeded(1)).toEqual(seeded(1));
  expect(seeded(1)).not.toEqual(seeded(2));
  forceReducedMotion(true);
  // The mark sits on the document root, so it would outlast this test and empty later bursts.
  onTestFinished(() => forceReducedMotion(false));
  expect(planBurst([document.body], BURST)).toEqual([]);
});

test("content that closes while it is still opening is held until it has folded away", async () => {
  const screen = await render(<Fold open={false} />);
  const fold = screen.getByText("gone").element();
  expect(getComputedStyle(fold).opacity).toBe("0");
  await screen.rerender(<Fold open />);
  // Halfway through the 100 s opening, closing has a visible state to reverse from.
  for (const opening of fold.getAnimations()) opening.currentTime = 50_000;
  await new Promise(requestAnimationFrame);

  // Listening starts before the rerender that causes the event. The document lies above React's
  // root, so the hook has handled the event by the time this resolves.
  const cancelled = new Promise((resolve) =>
    document.addEventListener("transitioncancel", resolve, { once: true }),
  );
  await screen.rerender(<Fold open={false} />);
  await cancelled;
  // Rendering again shows the outcome of the cancel handler: the closing transition is already
  // running, so the content must still be held.
  await screen.rerender(<Fold open={false} />);
  expect(fold.textContent).toBe("held");
  for (const closing of fold.getAnimations()) closing.finish();
  await expect.element(screen.getByText("gone")).toBeInTheDocument();
});

function placesAt(timeMs: number, count: number, options: BurstOptions): string[] {
  const pieces = Array.from({ length: count }, () =>
    document.body.appendChild(document.createElement("div")),
  );
  for (const animation of planBurst(pieces, options)) animation.currentTime = timeMs;
  return pieces.map((piece) => {
    // `e` and `f` are the matrix's translation. Rounding hides floating-point remainders, such as
    // the sine of -180 degrees.
    const { e: x, f: y } = new DOMMatrix(getComputedStyle(piece).transform);
    piece.remove();
    return `${Math.round(x)} ${Math.round(y)}`;
  });
}

/**
 * The transition is so long that it can't end by itself during the test.
 */
function Fold({ open }: Readonly<{ open: boolean }>) {
  const { held, ...handlers } = useCollapse(open, "opacity");
  return (
    <p {...handlers} style={{ opacity: open ? 1 : 0, transition: "opacity 100s linear" }}>
      {held ? "held" : "gone"}
    </p>
  );
}
