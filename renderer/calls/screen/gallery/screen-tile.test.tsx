/*
 * Runs PersonTile with a shared screen in a real browser and checks its size, zoom and movement.
 * The small Tile component below holds the focus state that the gallery's parent would hold, so a
 * press on the tile goes through the same path of select and rerender. Sizes are read from the
 * DOM, and mostly polled because they settle after the press.
 */
import { useState } from "react";
import { beforeEach, expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import { sampleParticipant } from "@/renderer/calls/testing/fake-group-call";
import { createMovingVideo } from "@/renderer/calls/testing/moving-video";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { PersonTile } from "./person-tile";
import "@/renderer/design/foundation/tokens/tokens.css";

/**
 * The name stays the same when the tile is shown alone, so this finds it in both states. Only
 * aria-pressed tells them apart.
 */
const TILE = page.getByRole("button", { name: "Focus on Ana’s screen" });
/**
 * Exists only while the tile is shown alone, and its text gives the current zoom.
 */
const PERCENT = page.getByRole("button", { name: /Zoom to fit/ });
/**
 * Twice as wide as high, and TALL below is the reverse, so the aspects are 2 and 0.5.
 */
const WIDE = createMovingVideo({ hue: 20, width: 640, height: 320, isScreen: true });
const TALL = createMovingVideo({ hue: 40, width: 320, height: 640, isScreen: true });

// Vitest runs the returned function after each test, which puts motion back.
beforeEach(() => {
  forceReducedMotion(true);
  return () => forceReducedMotion(false);
});

test("a shared screen that is shown alone takes its video’s shape, and can be zoomed and moved", async () => {
  await render(<Tile />);
  await expect.element(PERCENT).not.toBeInTheDocument();
  await TILE.click();
  // The room is 600 by 400. At an aspect of 2 the width is the limit, and the height becomes 300.
  await expect.poll(() => boxOf(TILE.element())).toEqual({ width: 600, height: 300 });

  await page.getByRole("button", { name: "Zoom in" }).click();
  await page.getByRole("button", { name: "Zoom in" }).click();
  await expect.element(PERCENT).toHaveTextContent("200%");
  // Two steps lead from 100% over 150% to 200%, which doubles both sides of the layer while the
  // tile keeps its own.
  await expect.poll(() => boxOf(layer())).toEqual({ width: 1200, height: 600 });

  const before = layer().getBoundingClientRect().left;
  await drag(TILE.element(), 40);
  await expect.poll(() => layer().getBoundingClientRect().left).toBeCloseTo(before + 40, 1);
  await TILE.click();
  // After the drag and one more press, the tile must still be shown alone.
  await expect.element(TILE).toHaveAttribute("aria-pressed", "true");

  TILE.element().focus();
  // Only the zoom after the last key is checked, so this shows that 0 leads back to 100%.
  await userEvent.keyboard("{ArrowRight}-0");
  await expect.element(PERCENT).toHaveTextContent("100%");
  await userEvent.keyboard("{+}");
  await expect.element(PERCENT).toHaveTextContent("150%");
});

test("the wheel zooms about the pointer with Control, and is the page’s while the whole screen shows", async () => {
  await render(<Tile />);
  await TILE.click();
  await expect.poll(() => boxOf(TILE.element())).toEqual({ width: 600, height: 300 });
  // False means that the event was left to the page.
  expect(turnWheel({ deltaY: 50 })).toBe(false);
  expect(turnWheel({ deltaY: -50, ctrlKey: true })).toBe(true);
  await expect.poll(() => layer().getBoundingClientRect().width).toBeGreaterThan(900);
  // What was under the pointer, at the tile's start, is still there.
  expect(layer().getBoundingClientRect().left).toBe(TILE.element().getBoundingClientRect().left);
  // The same turn as the first one, but now the screen is zoomed in and the tile takes it.
  expect(turnWheel({ deltaY: 50 })).toBe(true);
});

test("another shape, another screen and everyone’s return show the whole screen again", async () => {
  const { rerender } = await render(<Tile />);
  await TILE.click();
  await expect.poll(() => boxOf(TILE.element())).toEqual({ width: 600, height: 300 });
  await page.getByRole("button", { name: "Zoom in" }).click();
  await expect.element(PERCENT).toHaveTextContent("150%");
  // The same component stays mounted and focused, so only the new video can have caused the reset.
  await rerender(<Tile video={TALL} />);
  await expect.element(PERCENT).toHaveTextContent("100%");
  // Now the height is the limit: 400 × 0.5 = 200 wide.
  await expect.poll(() => boxOf(TILE.element())).toEqual({ width: 200, height: 400 });

  await page.getByRole("button", { name: "Zoom in" }).click();
  await page.getByRole("button", { name: "Show everyone" }).click();
  await TILE.click();
  await expect.element(PERCENT).toHaveTextContent("100%");
});

function Tile({ video = WIDE }) {
  const [isFocused, setFocused] = useState(false);
  const screen = { id: "screen", video, isMuted: false, isPaused: false };
  return (
    <PersonTile
      person={sampleParticipant({ screen })}
      diameter={200}
      screenRoomWidth={600}
      screenRoomHeight={400}
      focused={isFocused}
      onSelect={() => setFocused(!isFocused)}
    />
  );
}

/**
 * RemoteScreen wraps its labelled video in the element that is scaled and moved, hence the parent.
 */
function layer(): Element {
  const element = document.querySelector("video[aria-label]")?.parentElement;
  if (!element) throw new Error("There is no screen");
  return element;
}

/**
 * Copies the two sides into a plain object, so that toEqual leaves the position out.
 */
function boxOf(element: Element) {
  const { width, height } = element.getBoundingClientRect();
  return { width, height };
}

/**
 * Starts in the middle and goes right by the given pixels. The end point is relative to the same
 * element.
 */
async function drag(element: Element, by: number): Promise<void> {
  const { width, height } = boxOf(element);
  await userEvent.dragAndDrop(element, element, {
    sourcePosition: { x: width / 2, y: height / 2 },
    targetPosition: { x: width / 2 + by, y: height / 2 },
  });
}

/** At the tile's start. Whether the tile took it. */
function turnWheel(wheel: WheelEventInit): boolean {
  const { left, top, height } = TILE.element().getBoundingClientRect();
  const at = { clientX: left, clientY: top + height / 2 };
  // dispatchEvent returns false once a listener has prevented the default, so the result is turned
  // round. The event has to be cancelable for that.
  return !layer().dispatchEvent(
    new WheelEvent("wheel", { bubbles: true, cancelable: true, ...at, ...wheel }),
  );
}
