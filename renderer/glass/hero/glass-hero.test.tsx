/*
 * Runs the hero in a real browser with its renderer replaced by a recorder. What the hero would
 * draw lands in `glass.frames` as lists of poses, and the tests read motion from these lists or
 * from where the drag handles sit on the page. `showHero` renders and normally waits until the
 * hero reports rest. After that, a test sends pointer events or keys and polls for the outcome,
 * often emptying the list first so that only later frames count.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import type { ComponentProps } from "react";
import { afterEach, beforeEach, expect, onTestFinished, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { reduceTransparency } from "@/renderer/design/composites/testing/render-screen";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { depthScale, type GlassPose } from "@/renderer/glass/glass-pose";
import { GlassHero } from "./glass-hero";
import { ASSISTANTS_GLASS_SCENE } from "./scenes/assistants-glass-scene";
import { GMAIL_GLASS_SCENE } from "./scenes/brand-scenes";
import { FACE_GLASS_SCENE } from "./scenes/drawn-scenes";

/**
 * Mocks are moved above the imports, so the object they share has to be hoisted with them.
 */
const glass = vi.hoisted(() => ({
  hasCard: true,
  opened: vi.fn(),
  dispose: vi.fn(),
  frames: [] as (readonly GlassPose[])[],
  loseContext: () => {},
}));
vi.mock("@/renderer/gpu/hardware-rendering", () => ({ hasHardwareRendering: () => glass.hasCard }));
vi.mock("@/renderer/glass/glass-renderer", () => ({
  // Picks the catalogue, the appearance and the callback by position. `loseContext` then belongs
  // to the renderer opened last.
  async createGlassRenderer(...[, catalog, , appearance, onContextLost]: readonly unknown[]) {
    glass.opened(catalog, appearance);
    glass.loseContext = onContextLost as () => void;
    return {
      resize() {},
      render: (poses: readonly GlassPose[]) => void glass.frames.push(poses),
      dispose: glass.dispose,
    };
  },
}));

beforeEach(() => reduceTransparency(false));
// Clearing mocks forgets their calls only, so the plain list of frames is emptied by hand.
afterEach(() => {
  vi.clearAllMocks();
  glass.frames.length = 0;
});

/**
 * Locators look for their element anew at each use, which lets all tests share them.
 */
const figure = page.getByRole("figure");
const gmail = page.getByRole("button", { name: "Move the Gmail tile" });
const vesk = page.getByRole("button", { name: "Move the Vesk tile" });
const lastFrame = () => glass.frames.at(-1) ?? [];

test("tiles lean toward the mouse and not toward a finger, and then nothing is drawn", async () => {
  await showHero();
  const [resting] = GMAIL_GLASS_SCENE.rest;
  expect(lastFrame()[0]).toMatchObject({ x: resting?.x, ry: 0 });

  movePointer("touch", 0);
  // The mouse can leave the window while it drags something there.
  movePointer("mouse", 3 * innerWidth);
  // The lean ends at 14 degrees, though the pointer is three window widths out.
  await expect.poll(() => lastFrame()[0]?.ry).toBeCloseTo((14 * Math.PI) / 180);
  await settle();
  // Position 0 is the far left, so a finger that counted would swing the tiles over and draw
  // frames.
  expect(await framesAfter(() => movePointer("touch", 0))).toBe(0);

  document.documentElement.dispatchEvent(new PointerEvent("pointerleave"));
  await expect.poll(() => lastFrame()[0]?.ry).toBe(0);

  onTestFinished(() => forceReducedMotion(false));
  const drawn = glass.frames.length;
  forceReducedMotion(true);
  // `hasSettled` may still be true from before the switch, so a new frame has to come before the
  // wait for rest.
  await expect.poll(() => glass.frames.length).toBeGreaterThan(drawn);
  await settle();
  expect(await framesAfter(() => movePointer("mouse", innerWidth))).toBe(0);
});

test("a tile can be pulled once it has come in, takes the others along, and springs back", async () => {
  // The browser throws when asked to capture a pointer that isn't active, and the one used here is
  // made up.
  vi.spyOn(HTMLElement.prototype, "setPointerCapture").mockReturnValue();
  onTestFinished(() => void vi.restoreAllMocks());
  await showHero({}, false);
  await expect.element(gmail).toBeVisible();
  // The tile is still coming in, so this grab must be ignored.
  pull(0, 0);
  expect(gmail.element()).not.toHaveAttribute("data-dragging");

  await settle();
  const start = tilesLeft();
  pull(0, 200);
  // The further the pointer goes, the less a tile follows.
  await expect.poll(() => tilesLeft()[0] - start[0]).toBeGreaterThan(40);
  await expect.poll(() => tilesLeft()[1] - start[1]).toBeGreaterThan(5);
  // A pull of 200 pixels moves the front tile by more than 40 and less than 52.
  expect(tilesLeft()[0] - start[0]).toBeLessThan(52);

  // The pull went to the right, so an x below the resting one shows that the spring swings past
  // its goal.
  const wentBeyond = () =>
    glass.frames.some(([tile]) => (tile?.x ?? 0) < (GMAIL_GLASS_SCENE.rest[0]?.x ?? 0));
  glass.frames.length = 0;
  // Carries the pointer id that `pull` used, and so ends that drag.
  gmail.element().dispatchEvent(new PointerEvent("pointerup", { pointerId: 7 }));
  await settle();
  expect(wentBeyond()).toBe(true);
  // Compared exactly: the tiles must end in their places and not just near them.
  expect(tilesLeft()).toEqual(start);
});

test("arrow keys push the tile that has the focus, and Escape puts it back at once", async () => {
  vi.spyOn(HTMLElement.prototype, "setPointerCapture").mockReturnValue();
  onTestFinished(() => void vi.restoreAllMocks());
  await showHero();
  (gmail.element() as HTMLElement).focus();
  const [resting] = GMAIL_GLASS_SCENE.rest;
  // The shift from rest times the scale at the tile's depth, so it is the distance as seen and not
  // as stored in the pose.
  const pushed = () => ((lastFrame()[0]?.x ?? 0) - (resting?.x ?? 0)) * depthScale(resting?.z ?? 0);
  // Holds the key for three keydowns, which together push the tile by 18.
  await userEvent.keyboard("{ArrowRight>3}");
  await expect.poll(pushed).toBeCloseTo(18);
  glass.frames.length = 0;
  await userEvent.keyboard("{Escape}");
  // The list was emptied just before, so this is the first frame after Escape, already at rest
  // with no spring on the way.
  expect(glass.frames[0]?.[0]?.x).toBe(resting?.x);

  await userEvent.keyboard("{ArrowRight>3}");
  await expect.poll(pushed).toBeCloseTo(18);
  // Another tile is held and not let go, yet losing the focus must still bring the pushed one
  // back.
  pull(0, 0, vesk);
  (gmail.element() as HTMLElement).blur();
  await expect.poll(pushed).toBeCloseTo(0);
});

test("a face blinks from time to time, unless motion is reduced", async () => {
  // Only the timeouts that plan a blink are faked. Animation frames go on in real time and draw
  // it.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => {
    vi.useRealTimers();
    forceReducedMotion(false);
  });
  await showHero({ scene: FACE_GLASS_SCENE });
  const mostClosed = () => Math.min(...glass.frames.map(([face]) => face?.eyeOpen ?? 1));
  expect(mostClosed()).toBe(1);
  // The wait for a blink is 6000 ms plus less than 4000, so this surely reaches one. Its most
  // closed frame has the eyes open by 0.12, well under 0.5.
  vi.advanceTimersByTime(10_000);
  await expect.poll(mostClosed).toBeLessThan(0.5);

  forceReducedMotion(true);
  glass.frames.length = 0;
  // Three times the longest wait, so a blink still planned would have begun. The check below also
  // holds if no frame is drawn.
  vi.advanceTimersByTime(30_000);
  await new Promise(requestAnimationFrame);
  expect(glass.frames.every(([face]) => face?.eyeOpen === 1)).toBe(true);
});

test("another arrangement is glided to from wherever the tiles are, and shown at once without motion", async () => {
  const { rerender } = await showHero({ scene: ASSISTANTS_GLASS_SCENE });
  // Places in the lists of poses: 0 and 5, with the 1 skipped.
  const [x, , claude] = [0, 1, 5];
  const target = ASSISTANTS_GLASS_SCENE.alternate?.rest ?? [];
  glass.frames.length = 0;
  await rerender(<GlassHero scene={ASSISTANTS_GLASS_SCENE} alternate />);
  await expect.element(figure).toHaveAccessibleName(/^A copied prompt/);
  await expect.poll(() => lastFrame()[claude]?.opacity).toBe(0);
  // The glide begins with the poses shown last, so its first frame still has the tile in full.
  expect(glass.frames[0]?.[claude]?.opacity).toBe(1);
  expect(lastFrame()[x]?.x).toBe(target[x]?.x);

  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  glass.frames.length = 0;
  await rerender(<GlassHero scene={ASSISTANTS_GLASS_SCENE} />);
  await expect.poll(() => lastFrame()[claude]?.opacity).toBe(1);
  expect(glass.frames.map((tiles) => tiles[claude]?.opacity)).not.toContain(0.5);
});

test("without glass the same tiles stand still", async () => {
  await reduceTransparency();
  const { container } = await render(<GlassHero scene={GMAIL_GLASS_SCENE} />);
  // Still logos are images and the glass has none, so their number tells which of the two is
  // shown.
  const pictures = () => container.querySelectorAll("img").length;
  await expect.poll(pictures).toBe(2);
  expect(glass.opened).not.toHaveBeenCalled();

  await reduceTransparency(false);
  await expect.poll(pictures).toBe(0);
  await expect.poll(() => glass.opened).toHaveBeenCalled();
  await expect.element(gmail).toBeVisible();

  // Leaves only the disposal that follows the lost context to be counted.
  glass.dispose.mockClear();
  glass.loseContext();
  await expect.poll(pictures).toBe(2);
  expect(glass.dispose).toHaveBeenCalledOnce();
  await expect.element(figure).toHaveAccessibleName(GMAIL_GLASS_SCENE.label);
});

test("without a graphics card the tiles stand still, and nothing is drawn", async () => {
  glass.hasCard = false;
  // No mock function, so clearing mocks wouldn't set it back for the next test.
  onTestFinished(() => {
    glass.hasCard = true;
  });
  const { container } = await render(<GlassHero scene={GMAIL_GLASS_SCENE} />);
  await expect.poll(() => container.querySelectorAll("img").length).toBe(2);
  expect(glass.opened).not.toHaveBeenCalled();
});

test("the glass is made for the ground on which it stands, and anew for another one", async () => {
  // The inner layer is fully transparent, so the colour has to be found further out.
  const ground = (color: string) => (
    <div style={{ background: color }}>
      <div style={{ background: "rgb(0 0 0 / 0%)" }}>
        <GlassHero scene={GMAIL_GLASS_SCENE} />
      </div>
    </div>
  );
  const found = () => glass.opened.mock.lastCall?.[1];
  const { rerender } = await render(ground("color(srgb 1 0.8 0.6)"));
  // 0.8 × 255 = 204 and 0.6 × 255 = 153.
  await expect.poll(found).toEqual({ background: "rgb(255, 204, 153)", dark: false });
  await rerender(ground("rgb(0 0 0 / 80%)"));
  document.documentElement.dataset.theme = "other";
  onTestFinished(() => void delete document.documentElement.dataset.theme);
  // Black at 80% lets a fifth of white through: 0.2 × 255 = 51.
  await expect.poll(found).toEqual({ background: "rgb(51, 51, 51)", dark: true });
});

/**
 * Written by the hero's `onSettled` and polled by `settle`. `showHero` resets it, or the last
 * test's rest would count for this one.
 */
let hasSettled = false;

async function showHero(props: Partial<ComponentProps<typeof GlassHero>> = {}, waits = true) {
  hasSettled = false;
  const onSettled = (settled: boolean) => {
    hasSettled = settled;
  };
  // The props come last and may replace the scene. An `onSettled` among them would cut `settle`
  // off from the hero.
  const screen = await render(<GlassHero scene={GMAIL_GLASS_SCENE} onSettled={onSettled} {...props} />);
  if (waits) await settle();
  return screen;
}

async function settle(): Promise<void> {
  await expect.poll(() => hasSettled).toBe(true);
}

/** How many are drawn in the next moment. */
async function framesAfter(change: () => void): Promise<number> {
  // Counts over 100 ms, so 0 means that the loop has stopped.
  const drawn = glass.frames.length;
  change();
  await new Promise((resolve) => setTimeout(resolve, 100));
  return glass.frames.length - drawn;
}

function movePointer(pointerType: string, clientX: number): void {
  // Goes to the window, at half its height, so that only the sideways position matters.
  dispatchEvent(new PointerEvent("pointermove", { pointerType, clientX, clientY: innerHeight / 2 }));
}

/** With a pointer that isn't really there. */
function pull(from: number, to: number, tile = gmail): void {
  // There is no pointerup, so the tile stays held. The events bubble, and as touch they don't make
  // the scene lean.
  const pointer = { pointerId: 7, isPrimary: true, bubbles: true, pointerType: "touch" };
  for (const [type, clientX] of [
    ["pointerdown", from],
    ["pointermove", to],
  ] as const) {
    tile.element().dispatchEvent(new PointerEvent(type, { ...pointer, clientX }));
  }
}

function tilesLeft(): [front: number, back: number] {
  // A name matches by a part of it, so "Gmail" finds "Move the Gmail tile".
  const left = (name: string) => page.getByRole("button", { name }).element().getBoundingClientRect().left;
  return [left("Gmail"), left("Vesk")];
}
