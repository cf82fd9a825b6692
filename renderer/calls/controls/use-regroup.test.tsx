/*
 * Checks in a real layout how tiles move when their list changes. `Tiles` renders plain boxes
 * through `useRegroup`, and `renderTiles` finds them by their data attributes. The tests change
 * the items or the layout, freeze the running animations at a chosen moment with `showMoment`, and
 * compare the rectangles on the page. Final places are read after the animations are finished,
 * since a running one shifts what is measured.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type CSSProperties, StrictMode, useEffect, useRef } from "react";
import { expect, onTestFinished, test } from "vitest";
import { render } from "vitest-browser-react";
import { forceReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { playRegroupExit } from "./regroup-motion";
import { type LeavingTile, useRegroup } from "./use-regroup";

test("tiles stretch from where they were, and their parts keep their shape on the way", async () => {
  const { move, tile, part } = await renderTiles({ items: ["a", "b"] });
  // The first render has no earlier places, so nothing may move.
  expect(moves()).toEqual([]);
  const before = { b: rectOf(tile("b")), fit: rectOf(part("b", "fit")), pin: rectOf(part("b", "pin")) };

  // Two tiles of 200 fill the list's width of 400, so "b" goes from left 40 to left 200.
  await move({ items: ["a", "b"], layout: "large", size: [200, 80] });
  const after = [place(0, 0, 200, 80), place(200, 0, 200, 80)];
  // At the start of the move everything has to look as it did before the change, although the
  // layout is already the new one.
  showMoment(0);
  expect(rectOf(tile("b"))).toEqual(before.b);
  expect(rectOf(part("b", "fit"))).toEqual(before.fit);
  expect(rectOf(part("b", "pin"))).toEqual(before.pin);

  // Each goes straight to its new place: half way, it is where both places meet.
  showMoment(0.5);
  const half = { fit: rectOf(part("b", "fit")), pin: rectOf(part("b", "pin")) };
  for (const animation of moves()) animation.finish();
  expect([rectOf(tile("a")), rectOf(tile("b"))]).toEqual(after);
  // For "b", the fit part starts 20 wide at left 56, top 16 and ends 40 wide at left 356, top 36.
  // Half way it has to be 30 wide at left 206, top 26.
  expect(half.fit).toEqual(between(before.fit, rectOf(part("b", "fit"))));
  expect(half.pin).toEqual(between(before.pin, rectOf(part("b", "pin"))));
});

test("a change in the middle of a move starts from where that would have ended, and scrolling is no move", async () => {
  const { move, tile, list } = await renderTiles({ items: ["a", "b", "c"] });
  await move({ items: ["b", "a", "c"], layout: "other" });
  await move({ items: ["c", "b", "a"], layout: "third" });
  showMoment(0);
  // "a" goes from 0 to 40 and then to 80. The second move begins at 40, where the first would have
  // ended, and not at the 0 where "a" still stood.
  expect(rectOf(tile("a")).left).toBe(40);

  for (const animation of moves()) animation.finish();
  // Each tile now fills a row, which puts their tops at 0, 300 and 600 and leaves room to scroll.
  await move({ items: ["c", "b", "a"], layout: "tall", size: [400, 300] });
  for (const animation of moves()) animation.finish();
  list().scrollTop = 250;
  await move({ items: ["c", "a", "b"], layout: "tall", size: [400, 300] });
  const moved = moves().map(({ effect }) => (effect as KeyframeEffect).target);
  // "c" stays first. Scrolling changed its place on the screen but not in the list, so it must not
  // be animated.
  expect(moved).not.toContain(tile("c"));
  showMoment(0);
  // "a" was third, at 600. Its old place is corrected by the 250 scrolled since, so it starts at
  // 350.
  expect(rectOf(tile("a")).top).toBe(600 - 250);
});

test("what has gone is handed back at its last place until it has faded, also if it returns meanwhile", async () => {
  const { style } = document.documentElement;
  // Keeps the fade from ending by itself while the test looks; `finish` ends it below.
  style.setProperty("--duration-fast", "1000s");
  onTestFinished(() => void style.removeProperty("--duration-fast"));
  const { move, leaving, tile } = await renderTiles({ items: ["a", "b"], layout: "pair" });
  await move({ items: ["b"], layout: "one" });
  // The entry carries the layout and the place from before the change, so the tile can be drawn as
  // it last was.
  expect(leaving()).toEqual([{ key: "a", layout: "pair", rect: place(0, 0, 40, 40) }]);
  showMoment(0);
  expect(rectOf(tile("b")).left).toBe(40);

  await move({ items: ["b", "a"], layout: "pair" });
  // "a" is back among the items, yet its fading copy stays until its own end.
  expect(leaving()).toHaveLength(1);
  for (const animation of document.getAnimations()) animation.finish();
  // Polled, because the end of an animation is reported later and `gone` then needs another
  // render.
  await expect.poll(leaving).toEqual([]);

  // With `exits` off, a removed item isn't handed back at all.
  await move({ items: ["b"], layout: "one", exits: false });
  expect(leaving()).toEqual([]);
});

test("without motion nothing moves, and nothing stays behind", async () => {
  forceReducedMotion(true);
  onTestFinished(() => forceReducedMotion(false));
  const { move, leaving } = await renderTiles({ items: ["a", "b"] });
  // One tile goes, one comes and one changes its place, so any kind of motion would show.
  await move({ items: ["b", "c"], layout: "other" });
  expect(moves()).toEqual([]);
  expect(leaving()).toEqual([]);
});

type TilesProps = Readonly<{
  items: readonly string[];
  layout?: string;
  exits?: boolean;
  size?: readonly [number, number];
}>;

/**
 * The fit part is half as high as its tile and grows with it, while the pin part stays at 10. Both
 * hang in the lower right corner, so a stretched tile would visibly distort or shift them.
 */
function Tiles({ items, layout = "", exits, size: [width, height] = [40, 40] }: TilesProps) {
  const { containerRef, leaving, gone } = useRegroup({ items, keyOf: (item) => item, layout, exits });
  return (
    <div ref={containerRef} data-testid="list" style={LIST}>
      {items.map((item) => (
        <div key={item} data-regroup-key={item} style={{ flex: "none", width, height, position: "relative" }}>
          <div data-regroup="fit" style={{ ...PART, width: height / 2, height: height / 2 }} />
          <div data-regroup="pin" style={{ ...PART, width: 10, height: 10 }} />
        </div>
      ))}
      {leaving.map((entry) => (
        <Leaving key={`leaving ${entry.key}`} entry={entry} onGone={() => gone(entry.key)} />
      ))}
    </div>
  );
}

function Leaving({ entry, onGone }: Readonly<{ entry: LeavingTile<string>; onGone(): void }>) {
  const element = useRef<HTMLDivElement>(null);
  // Keeps the first callback. `onGone` is new with each render, and as a dependency it would start
  // the fade again.
  const end = useRef(onGone);
  useEffect(() => {
    if (element.current) return playRegroupExit(element.current, entry.duration, () => end.current());
  }, [entry.duration]);
  const { key, layout, rect } = entry;
  // Writes the entry into the page, where `leaving` reads it back for comparison.
  return <div ref={element} data-leaving={JSON.stringify({ key, layout, rect: rounded(rect) })} />;
}

/**
 * Fixed to the window's corner, so that places in the list equal those on the page until it
 * scrolls. The hidden scrollbar takes no width from the 400 that the rows count on.
 */
const LIST: CSSProperties = {
  position: "fixed",
  inset: 0,
  display: "flex",
  flexWrap: "wrap",
  alignContent: "flex-start",
  width: 400,
  height: 400,
  overflow: "auto",
  scrollbarWidth: "none",
};
const PART: CSSProperties = { position: "absolute", right: 4, bottom: 4 };

async function renderTiles(props: TilesProps) {
  const { container, rerender } = await render(<Tiles {...props} />, { wrapper: StrictMode });
  const find = (selector: string) => container.querySelector(selector) as HTMLElement;
  return {
    move: (next: TilesProps) => rerender(<Tiles {...next} />),
    list: () => find("[data-testid=list]"),
    tile: (key: string) => find(`[data-regroup-key=${key}]`),
    part: (key: string, mode: string) => find(`[data-regroup-key=${key}] [data-regroup=${mode}]`),
    leaving: () =>
      Array.from(container.querySelectorAll<HTMLElement>("[data-leaving]"), ({ dataset }) =>
        JSON.parse(dataset.leaving ?? ""),
      ),
  };
}

function moves(): Animation[] {
  return document.getAnimations().filter(({ id }) => id === "regroup");
}

/** Of the way, whatever its easing. */
function showMoment(progress: number): void {
  // Linear and without delay, progress is simply a share of the duration: 0.5 stands half way in
  // time and in distance. Paused, the animations hold still for measuring.
  for (const animation of moves()) {
    animation.pause();
    animation.effect?.updateTiming({ easing: "linear", delay: 0 });
    animation.currentTime = progress * Number(animation.effect?.getTiming().duration);
  }
}

function place(left: number, top: number, width: number, height: number) {
  return { left, top, width, height };
}

function rounded({ left, top, width, height }: Omit<DOMRect, "toJSON"> | ReturnType<typeof place>) {
  // To a tenth of a pixel, as scaling leaves tiny fractions that would fail an exact comparison.
  const round = (length: number) => Math.round(length * 10) / 10;
  return place(round(left), round(top), round(width), round(height));
}

function rectOf(element: Element) {
  return rounded(element.getBoundingClientRect());
}

function between(a: ReturnType<typeof place>, b: ReturnType<typeof place>) {
  const middle = (name: keyof typeof a) => (a[name] + b[name]) / 2;
  return rounded(place(middle("left"), middle("top"), middle("width"), middle("height")));
}
