/*
 * Chooses the point from which an arriving row grows and the scale it starts at, by its kind and
 * sender.
 */
import { rowSide, type TranscriptRow } from "@/renderer/transcript/rows/transcript-row";
import { isIndicatorRow } from "./plan-row-motion";

/**
 * With a sign of 1, `START` is at 0% and `END` at 100% across; with -1 they swap.
 */
const START = "calc(50% - 50% * var(--inline-sign)) 100%";
const END = "calc(50% + 50% * var(--inline-sign)) 100%";
const CENTRE = "50% 100%";

/** The `transform-origin` from which an arriving row grows. */
export function rowTransformOrigin(row: TranscriptRow, compact: boolean): string {
  switch (row.kind) {
    case "text":
    case "attachments":
      return rowSide(row.sender, compact) === "own" ? END : START;
    case "tool":
    case "phoneCall":
    case "working":
    case "typing":
      return START;
    default:
      return CENTRE;
  }
}

export function rowArrivalScale(row: TranscriptRow): number {
  return isIndicatorRow(row) ? 0.8 : 0.92;
}
