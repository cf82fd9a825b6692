import { useEffect, useInsertionEffect, useMemo, useReducer, useRef } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import type { TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import type { Departures } from "./departures";
import {
  endMotion,
  type PlannedMotion,
  planRowMotion,
  type RowMotionKind,
  stillRows,
} from "./plan-row-motion";

/** `settle` and `leave` never change; `motionOf` and `replacedOf` only when a motion begins or ends. */
export type RowMotionPlan = Readonly<{
  /** The rows to draw: the given ones, and those that are still leaving. */
  rows: readonly TranscriptRow[];
  motionOf(key: string): RowMotionKind | undefined;
  /** The key of the indicator whose place the row takes. */
  replacedOf(key: string): string | undefined;
  settle(key: string): void;
  leave(key: string): void;
}>;

/** A row that isn't drawn reports no end. This is longer than any motion. */
const ARRIVAL_LIMIT_MS = 800;
/** A row that bursts or collapses on a busy machine must not be cut off. */
const LEAVING_LIMIT_MS = 4000;
const deadlines = new WeakMap<PlannedMotion, number>();

/** Decides how the rows move when they change. `animates` while the list follows its end and motion isn't reduced. */
export function useRowMotion(
  rows: readonly TranscriptRow[],
  animates: boolean,
  departures?: Departures,
): RowMotionPlan {
  // Not state: deriving state from the rows would render the list twice for every streamed frame.
  const committed = useRef(stillRows(rows));
  const [, redraw] = useReducer((count: number) => count + 1, 0);
  const state = planRowMotion(committed.current, rows, animates, departures);
  // Before the rows' layout effects, which may already end a motion.
  useInsertionEffect(() => {
    committed.current = state;
  });

  const end = useStableCallback((key: string, isLeaving: boolean) => {
    const motion = committed.current.motions.get(key);
    if (!motion || (motion.kind === "leaves") !== isLeaving) return;
    committed.current = endMotion(committed.current, key);
    redraw();
  });
  const settle = useStableCallback((key: string) => end(key, false));
  const leave = useStableCallback((key: string) => end(key, true));

  const { motions } = state;
  useEffect(() => {
    const timers = [...motions].map(([key, motion]) => {
      const isLeaving = motion.kind === "leaves";
      const limit = isLeaving ? LEAVING_LIMIT_MS : ARRIVAL_LIMIT_MS;
      const deadline = deadlines.get(motion) ?? performance.now() + limit;
      deadlines.set(motion, deadline);
      return setTimeout(() => end(key, isLeaving), deadline - performance.now());
    });
    return () => timers.forEach(clearTimeout);
  }, [motions, end]);

  const questions = useMemo(
    () => ({
      motionOf: (key: string) => motions.get(key)?.kind,
      replacedOf: (key: string) => motions.get(key)?.replaced,
    }),
    [motions],
  );
  return useMemo(
    () => ({ rows: state.rows, ...questions, settle, leave }),
    [state.rows, questions, settle, leave],
  );
}
