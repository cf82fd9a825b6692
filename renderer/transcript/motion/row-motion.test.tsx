/*
 * Checks in a browser how rows come and go, from the plan down to heights on screen. `renderList`
 * turns a string of keys into rows, `List` hands them to `useRowMotion` and the resulting motions
 * to `RowMotion`, which reports back through `settle` and `leave`. `holdAnimations` catches only
 * animations started after it, so it comes before the first render; from then on `seek` and
 * `finish` move time.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { type ReactNode, StrictMode, use, useState } from "react";
import { expect, onTestFinished, test, vi } from "vitest";
import { render, renderHook } from "vitest-browser-react";
import { MessageBubble } from "@/renderer/transcript/bubbles/message-bubble";
import { TypingBubble } from "@/renderer/transcript/bubbles/typing-bubble";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { createDepartures, type Departures } from "./departures";
import { LateContent } from "./late-content";
import { createRideAnimator } from "./ride-animator";
import { createLastDots, LastDotsContext, RowArrivalContext } from "./row-contexts";
import { RowMotion } from "./row-motion";
import { rowArrivalScale, rowTransformOrigin } from "./row-origin";
import { afterPaint, holdAnimations } from "./testing/hold-animations";
import { sampleRows } from "./testing/sample-rows";
import { useRowMotion } from "./use-row-motion";

test("a new row asks for a ride by its height, and stands still when it is drawn again", async () => {
  const animations = holdAnimations();
  const onRide = vi.fn();
  const { show, row, isRiding } = await renderList("a", { onRide });
  await show("a b");
  // The content is 40 high and replaces nothing, so the whole 40 is asked for. Strict mode may run
  // the arrival twice, so the number of calls isn't checked.
  expect(onRide).toHaveBeenCalledWith(40);
  expect(row("b")?.textContent).toBe("arrived");
  expect(isRiding()).toBe(true);

  // Unmounting halfway cancels the animations without their `onEnd`. The cleanup settles the row
  // in a microtask instead, or it would arrive again when it is next drawn.
  await show("a b", { undrawn: "b" });
  await expect.poll(isRiding).toBe(false);
  await show("a b");
  expect(row("b")?.textContent).toBe("still");
  expect(animations.running()).toEqual([]);
});

test("a row unfolds above the indicator to the height that its content has by then", async () => {
  const animations = holdAnimations();
  const { show, heightOf } = await renderList("a typing");
  await show("a b typing");
  expect(heightOf("b")).toBeCloseTo(0, 0);
  await show("a b typing", { content: () => <div style={{ height: 200 }} /> });
  // An end height measured at the start would give 40 here. `calc-size` follows the content that
  // grew to 200 in the meantime.
  animations.seek(440);
  expect(heightOf("b")).toBeCloseTo(200, 0);
});

test("a deleted row collapses and goes, unless it comes back", async () => {
  const animations = holdAnimations();
  const departures = createDepartures(() => 0);
  // Since `c` still follows it, `b` would vanish at once without this mark: unmarked rows only
  // fade out at the end of the list.
  departures.pop("b");
  const { show, row, heightOf } = await renderList("a b c", { departures });
  await show("a c");
  animations.seek(100);
  expect(heightOf("b")).toBeLessThan(20);

  await show("a b c");
  // The collapse fills forwards, so height and opacity return only because it is cancelled.
  expect(heightOf("b")).toBe(40);
  expect(row("b")?.checkVisibility({ opacityProperty: true })).toBe(true);

  await show("a c");
  animations.finish();
  await expect.poll(() => row("b")).toBeNull();
});

test("rows that are never drawn still end their motion", async () => {
  const { show, row, isRiding } = await renderList("a");
  // Without a mounted `RowMotion` nothing in the row can report that it settled or left. Only the
  // passing of time can end these motions.
  await show("a b", { undrawn: "b" });
  expect(isRiding()).toBe(true);
  vi.advanceTimersByTime(1000);
  await expect.poll(isRiding).toBe(false);

  await show("a", { undrawn: "b" });
  expect(row("b")).not.toBeNull();
  vi.advanceTimersByTime(5000);
  await expect.poll(() => row("b")).toBeNull();
});

test("new rows render the list once", async () => {
  const usePlan = vi.fn(useAnimatedRows);
  const { result, rerender } = await renderHook(usePlan, { initialProps: sampleRows("a") });
  const next = sampleRows("a");
  await rerender(next);
  // One call for each set of rows. Setting state during render or in an effect to store the plan
  // would add a third.
  expect(usePlan).toHaveBeenCalledTimes(2);
  expect(result.current.rows).toBe(next);
});

test("an answer grows out of the dots, without a ride", async () => {
  const animations = holdAnimations();
  const onRide = vi.fn();
  const content = ({ kind }: TranscriptRow) =>
    kind === "typing" ? (
      <TypingBubble />
    ) : (
      <MessageBubble sender="other">{"One\nTwo\nThree and more"}</MessageBubble>
    );
  const { show, row, heightOf, isRiding } = await renderList("a typing", { content, onRide });
  await afterPaint();
  const dots = row("typing")?.querySelector("output")?.getBoundingClientRect();

  await show("a b");
  const bubble = row("b")?.querySelector("[data-look]") as Element;
  // The answer is 76 high and the dots were 36, so its content starts with a top margin of -40 and
  // the row keeps the height of the dots.
  expect(heightOf("b")).toBeCloseTo(36, 0);
  expect(bubble.getBoundingClientRect().top).toBe(dots?.top);
  expect(Number.parseFloat(getComputedStyle(bubble, "::before").width)).toBeCloseTo(dots?.width ?? 0, 0);
  expect([onRide.mock.calls, isRiding()]).toEqual([[], false]);

  animations.finish();
  await expect.poll(() => bubble.childElementCount).toBe(1);
  expect(heightOf("b")).toBe(76);
});

test("late content grows in, but not when it comes with its row", async () => {
  const animations = holdAnimations();
  const withLate = (keys: string) => (row: TranscriptRow) => (
    <div style={{ display: "flex", flexDirection: "column", gap: 8 }}>
      <div style={{ height: 40 }} />
      {keys.includes(row.key) && (
        <LateContent>
          <div style={{ height: 100 }} />
        </LateContent>
      )}
    </div>
  );
  const { show, heightOf } = await renderList("a b", { content: withLate("a") });
  await afterPaint();
  expect([heightOf("a"), animations.running()]).toEqual([148, []]);

  await show("a b", { content: withLate("a b") });
  animations.seek(300);
  expect(heightOf("b")).toBeGreaterThan(140);
  animations.seek(0);
  // It starts at 40 and not 48, so the gap of 8 has to open together with the content. Seeking
  // back works because the animation hasn't finished.
  expect(heightOf("b")).toBeCloseTo(40, 0);
});

test("rides add up, once for each row, and end when the list stops following", async () => {
  const animations = holdAnimations();
  const rides = createRideAnimator();
  let follows = true;
  const add = (key: string, distance: number) => rides.add(key, distance, document.body, () => follows);
  const first = add("a", 100);
  animations.seek(90);
  const second = add("b", 50);
  void add("b", 50);
  // About 35 of the first 100 are left after 90 ms, and `b` adds its 50 to them. If its second
  // call counted too, this would be 135.
  expect(rides.remaining()).toBeCloseTo(35 + 50, 0);

  follows = false;
  // The next frame sees that the list no longer follows and stops the ride, which resolves every
  // waiting promise, not just the latest.
  await Promise.all([first, second]);
  expect(rides.remaining()).toBe(0);
});

function useAnimatedRows(rows: readonly TranscriptRow[] = []) {
  return useRowMotion(rows, true);
}

type Options = Readonly<{
  departures?: Departures;
  /**
   * The key of a row that keeps its wrapper but has no `RowMotion`, like one scrolled out of view.
   */
  undrawn?: string;
  content?(row: TranscriptRow): ReactNode;
  onRide?(distance: number): unknown;
}>;

async function renderList(keys: string, options: Options = {}) {
  // Only timeouts are faked, before anything renders. Animation frames stay real, as `afterPaint`
  // and the ride need them.
  vi.useFakeTimers({ toFake: ["setTimeout", "clearTimeout"] });
  onTestFinished(() => void vi.useRealTimers());
  const { container, rerender } = await render(<List rows={sampleRows(keys)} {...options} />, {
    wrapper: StrictMode,
  });
  const row = (key: string) => container.querySelector(`[data-key="${key}"]`);
  return {
    // `changes` hold for this render only; the next `show` starts from `options` again.
    show: (next: string, changes?: Options) =>
      rerender(<List rows={sampleRows(next)} {...options} {...changes} />),
    row,
    // Measures the wrapper, whose box the scaling of the content inside doesn't alter.
    heightOf: (key: string) => row(key)?.getBoundingClientRect().height,
    isRiding: () => container.querySelector("[data-riding]") !== null,
  };
}

function List({ rows, departures, undrawn, content, onRide }: Options & { rows: readonly TranscriptRow[] }) {
  const plan = useRowMotion(rows, true, departures);
  const isRiding = plan.rows.some(({ key }) => ["rides", "replaces"].includes(plan.motionOf(key) ?? ""));
  // Kept in state, so that what the dots wrote is still there when the row that replaces them
  // renders.
  const [lastDots] = useState(createLastDots);
  return (
    <LastDotsContext value={lastDots}>
      <div data-riding={isRiding || undefined}>
        {plan.rows.map((row) => (
          <div key={row.key} data-key={row.key}>
            {row.key !== undrawn && (
              <RowMotion
                motion={plan.motionOf(row.key)}
                from={plan.replacedOf(row.key) ? { height: 36, bubble: lastDots.read() } : undefined}
                origin={rowTransformOrigin(row, false)}
                scale={rowArrivalScale(row)}
                onSettled={() => plan.settle(row.key)}
                onLeft={() => plan.leave(row.key)}
                onRide={(distance) => onRide?.(distance)}
              >
                {content?.(row) ?? <Arrival />}
              </RowMotion>
            )}
          </div>
        ))}
      </div>
    </LastDotsContext>
  );
}

function Arrival() {
  return <div style={{ height: 40 }}>{use(RowArrivalContext) ? "arrived" : "still"}</div>;
}
