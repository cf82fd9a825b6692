/*
 * Shows a pill with the day of the rows at the top of the list while somebody scrolls by hand.
 * `watchScrollEvents` judges each scroll event by the input that came shortly before it. One made
 * by hand schedules a frame in which `readPill` measures the drawn rows, and the pill hides once
 * such events have stopped for `LINGER_MS`. Any other scroll hides it at once.
 */
import { memo, useEffect, useRef, useState } from "react";
import { haveSameMembers } from "@/renderer/platform/state/shallow-equality";
import { dateLabel } from "@/renderer/transcript/notices/date-label";
import { dayMarkAt, startsDay } from "./day-marks";
import type { ListController } from "./list-controller";
import styles from "./transcript-list.module.css";
import { isVerticalTurn, SCROLL_KEYS } from "./watch-hand-scrolling";

type Props = Readonly<{ list: ListController; now: number; insetTop: number }>;

/** `day` is its midnight. `push` is how far the next day's separator has moved the pill up. */
type Pill = Readonly<{ day?: number; push: number }>;

/**
 * Serves both as the depth of the reading line under the clip's top and as the gap kept below the
 * pill.
 */
const READING_LINE_PX = 8;
const ABOVE_DAY_TEXT_PX = 6;
/** Scrolling goes on for a while after the wheel or key that began it. */
const BY_HAND_MS = 500;
const LINGER_MS = 500;

/** Names the day of the messages at the top while the person scrolls. */
export const FloatingDayLabel = memo(function FloatingDayLabel({ list, now, insetTop }: Props) {
  const pillRef = useRef<HTMLSpanElement>(null);
  const [pill, setPill] = useState<Pill>({ push: 0 });
  const [isScrolling, setIsScrolling] = useState(false);

  useEffect(() => {
    const scroller = list.surface.scrollerRef.current;
    const element = pillRef.current;
    if (!scroller || !element) return;
    let frame = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;
    // Each scroll event replaces the frame and timer of the one before, so several events within a
    // frame cost one measurement.
    const cancel = () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
    const stopWatching = watchScrollEvents(scroller, (isByHand) => {
      cancel();
      if (!isByHand) return setIsScrolling(false);
      timer = setTimeout(() => setIsScrolling(false), LINGER_MS);
      frame = requestAnimationFrame(() => {
        const next = readPill(list, element);
        // Returning the old object lets React skip the render while neither day nor push has
        // changed.
        setPill((last) => (haveSameMembers(last, next) ? last : next));
        setIsScrolling(true);
      });
    });
    return () => {
      cancel();
      stopWatching();
    };
  }, [list]);

  return (
    <div aria-hidden className={styles.dayClip} style={{ insetBlockStart: insetTop }}>
      <span
        ref={pillRef}
        className={styles.day}
        data-day-label={isScrolling && pill.day !== undefined ? "shown" : "hidden"}
        style={{ translate: `0 ${pill.push}px` }}
      >
        {pill.day !== undefined && dateLabel(pill.day, now).day}
      </span>
    </div>
  );
});

function readPill({ geometry, drawn, surface }: ListController, pill: HTMLElement): Pill {
  const rows = geometry.rows();
  const { start, end } = drawn.range();
  const line = (pill.parentElement?.getBoundingClientRect().top ?? 0) + READING_LINE_PX;
  // A separator counts from just above its date text, not from its row's top. A row without an
  // element is infinitely far down, which stops the search for the reading line.
  const topOf = (index: number) => {
    const row = rows[index];
    const element = row && surface.rowElement(row.key);
    const dayText = row?.kind === "dateSeparator" && element?.querySelector("time > *");
    if (dayText) return dayText.getBoundingClientRect().top - ABOVE_DAY_TEXT_PX;
    return element?.getBoundingClientRect().top ?? Number.POSITIVE_INFINITY;
  };

  let next = start;
  // Ends at the first row below the line, so `next - 1` is the row being read. The second loop
  // goes on from there to the next day's separator.
  while (next < end && topOf(next) <= line) next++;
  const at = dayMarkAt(rows, next - 1);
  while (next < end && !startsDay(rows, next)) next++;
  // Midnight makes all times of a day equal, so the pill stays the same within it. With the line
  // at 108 and a pill 24 high, a separator at 130 gives 130 - 140 = -10, and one at 150 gives 0.
  return {
    day: at === undefined ? undefined : new Date(at).setHours(0, 0, 0, 0),
    push: Math.min(0, next < end ? topOf(next) - (line + pill.offsetHeight + READING_LINE_PX) : 0),
  };
}

/** Tells of each scroll event whether the person caused it. Returns the end of it. */
function watchScrollEvents(scroller: HTMLElement, listener: (isByHand: boolean) => void): () => void {
  const listening = new AbortController();
  const options = { signal: listening.signal, passive: true, capture: true };
  const document = scroller.ownerDocument;
  let byHandUntil = 0;
  let isDragging = false;
  // A wheel turn at 1000 ms makes scroll events count as by hand until 1500; `false` ends that
  // span early.
  const setByHand = (isByHand: boolean) => {
    byHandUntil = isByHand ? performance.now() + BY_HAND_MS : 0;
  };
  const onPress = ({ target }: PointerEvent) => {
    // A press on a row ends the span, so a scroll that a click causes isn't taken for the person's
    // own. Only a press on the scroller itself, as on its scroll bar, begins a drag.
    setByHand(false);
    isDragging = target === scroller;
  };
  const onRelease = ({ type }: PointerEvent) => {
    if (isDragging && type === "pointerup") setByHand(true);
    isDragging = false;
  };

  scroller.addEventListener("wheel", (event) => isVerticalTurn(event) && setByHand(true), options);
  scroller.addEventListener("touchmove", () => setByHand(true), options);
  document.addEventListener(
    "keydown",
    ({ target, key }) => setByHand(target === scroller && SCROLL_KEYS.has(key)),
    options,
  );
  document.addEventListener("pointerdown", onPress, options);
  document.addEventListener("pointerup", onRelease, options);
  document.addEventListener("pointercancel", onRelease, options);
  // Without `capture`, since scroll events don't bubble and capturing would also bring those of
  // scrollable elements inside the rows.
  scroller.addEventListener("scroll", () => listener(isDragging || performance.now() < byHandUntil), {
    signal: listening.signal,
  });
  return () => listening.abort();
}
