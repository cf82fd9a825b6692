/*
 * Gathers the browser's long animation frames while the page is attended, and reports them in
 * batches. The first frame kept starts a timer of one minute, and later ones join it; when it
 * fires, the batch is emptied and the next frame starts a new timer. A summary holds totals and
 * the longest script.
 */
import { isPageAttended } from "@/renderer/platform/page-attention";
import type { TelemetryAttributes } from "@/renderer/platform/telemetry/telemetry";
import { withoutAbsent } from "@/renderer/platform/telemetry/without-absent";

const ENTRY_TYPE = "long-animation-frame";
const LONG_FRAME_BATCH_MS = 60_000;

/**
 * These lists give both the types below and the checks in `isLongFrame`, so a name added here is
 * typed and verified at once. A frame that lacks it is then left out.
 */
const FRAME_NUMBERS = [
  "startTime",
  "duration",
  "blockingDuration",
  "renderStart",
  "styleAndLayoutStart",
] as const;
const SCRIPT_NUMBERS = ["duration", "forcedStyleAndLayoutDuration", "sourceCharPosition"] as const;
const SCRIPT_TEXTS = ["invokerType", "sourceURL", "sourceFunctionName"] as const;

type Script = Record<(typeof SCRIPT_NUMBERS)[number], number> & Record<(typeof SCRIPT_TEXTS)[number], string>;
type LongFrame = Record<(typeof FRAME_NUMBERS)[number], number> & Readonly<{ scripts: readonly Script[] }>;

/** Sums up the long frames of each minute that has any. Returns the end of it. */
export function observeLongFrames(report: (summary: TelemetryAttributes) => void): () => void {
  if (!PerformanceObserver.supportedEntryTypes.includes(ENTRY_TYPE)) return () => {};
  const batch: LongFrame[] = [];
  let timer: ReturnType<typeof setTimeout> | undefined;

  const observer = new PerformanceObserver((list) => {
    if (!isPageAttended()) return;
    const entries: unknown[] = list.getEntries();
    batch.push(...entries.filter(isLongFrame));
    if (batch.length === 0) return;
    timer ??= setTimeout(() => {
      timer = undefined;
      report(summarizeLongFrames(batch.splice(0), location.origin));
    }, LONG_FRAME_BATCH_MS);
  });
  // `buffered` also brings frames from before this call. Attention is judged when they are
  // delivered, not when they were drawn.
  observer.observe({ type: ENTRY_TYPE, buffered: true });
  // Frames still waiting for their minute are dropped, not reported.
  return () => {
    observer.disconnect();
    clearTimeout(timer);
  };
}

/**
 * Needs at least one frame, as `Math.max` of none is `-Infinity`. The observer keeps to this by
 * starting its timer only for a batch that isn't empty.
 */
export function summarizeLongFrames(frames: readonly LongFrame[], origin: string): TelemetryAttributes {
  const scripts = frames.flatMap((frame) => frame.scripts);
  // Frames without scripts leave `longest` undefined, and with it both fields that describe it.
  const [longest] = scripts.toSorted((a, b) => b.duration - a.duration);
  const untilEnd = (from: "renderStart" | "styleAndLayoutStart") =>
    sum(frames, (frame) => (frame[from] > 0 ? frame.startTime + frame.duration - frame[from] : 0));
  return withoutAbsent({
    frames: frames.length,
    longest_ms: Math.round(Math.max(...frames.map(({ duration }) => duration))),
    blocking_ms: sum(frames, ({ blockingDuration }) => blockingDuration),
    style_layout_ms: sum(scripts, ({ forcedStyleAndLayoutDuration }) => forcedStyleAndLayoutDuration),
    script_ms: sum(scripts, ({ duration }) => duration),
    render_ms: untilEnd("renderStart"),
    layout_paint_ms: untilEnd("styleAndLayoutStart"),
    script: longest && placeOf(longest, origin),
    script_invoker: longest?.invokerType,
  });
}

/** Only of the page's own scripts: another address may say what the person looks at. */
function placeOf({ sourceURL, sourceCharPosition, sourceFunctionName }: Script, origin: string) {
  if (!sourceURL.startsWith(`${origin}/`)) return undefined;
  const path = sourceURL.slice(origin.length).replace(/[?#].*/s, "");
  // A function without a name leaves a space at the end, which is trimmed.
  return `${path}:${sourceCharPosition} ${sourceFunctionName}`.trimEnd();
}

function sum<Item>(items: readonly Item[], millisecondsOf: (item: Item) => number): number {
  // Rounds the total once, so that fractions of many short items aren't lost one by one.
  return Math.round(items.reduce((total, item) => total + millisecondsOf(item), 0));
}

function isLongFrame(entry: unknown): entry is LongFrame {
  const { scripts } = entry as Partial<LongFrame>;
  return (
    has(entry, FRAME_NUMBERS, "number") &&
    Array.isArray(scripts) &&
    scripts.every((script) => has(script, SCRIPT_NUMBERS, "number") && has(script, SCRIPT_TEXTS, "string"))
  );
}

function has(record: unknown, names: readonly string[], type: "number" | "string"): boolean {
  return names.every((name) => typeof (record as Record<string, unknown>)[name] === type);
}
