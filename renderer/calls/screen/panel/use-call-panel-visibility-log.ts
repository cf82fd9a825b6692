/*
 * Each time a panel opens during a call, measures it and logs the result one second later, or at
 * once when an error or unhandled rejection reaches the window first. An entry is a warning after
 * such a failure or when the header can't be seen, and otherwise information. Closing or switching
 * the panel, or the end of the call, stops the watch.
 */
import { type RefObject, useEffect } from "react";
import { createLogger } from "@/packages/log/logger";
import { isAbortError } from "@/renderer/platform/async/abort";
import { measureCallPanel } from "./measure-call-panel";
import type { CallPanel } from "./use-call-panel-focus";

const log = createLogger("call-panel");

const SETTLED_MS = 1000;

/** A panel that opens and stays empty is hard to tell from the person's report, so the log says what was there. */
export function useCallPanelVisibilityLog(
  active: boolean,
  shown: CallPanel | undefined,
  layout: RefObject<HTMLElement | null>,
  card: RefObject<HTMLElement | null>,
): void {
  useEffect(() => {
    if (!active || !shown) return;
    const openedAt = performance.now();

    const report = (reason: "settled" | "renderer-error") => {
      // Either element may be gone by the time this runs; then there is nothing to measure and no
      // entry.
      if (!layout.current || !card.current) return;
      const measured = measureCallPanel(card.current, layout.current);
      const documentVisible = document.visibilityState === "visible";
      // A panel in a hidden document is never called missing, since nobody could be looking at it.
      const isMissing = documentVisible && !(measured.headerVisible && measured.headerWithinPanel);
      const elapsedMs = Math.round(performance.now() - openedAt);
      const metadata = { panel: shown, reason, elapsedMs, documentVisible, ...measured };
      const level = reason === "renderer-error" || isMissing ? "warning" : "info";
      log[level]("Call panel visibility", { metadata });
    };

    const failures = new AbortController();
    const onFailure = (event: ErrorEvent | PromiseRejectionEvent) => {
      // Only rejections carry a reason; every error event goes on to the report.
      if ("reason" in event && isAbortError(event.reason)) return;
      // Removes both listeners, so a run of failures gives one entry. The timer stays, and the
      // settled entry can still follow.
      failures.abort();
      report("renderer-error");
    };
    window.addEventListener("error", onFailure, { signal: failures.signal });
    window.addEventListener("unhandledrejection", onFailure, { signal: failures.signal });
    const timer = setTimeout(() => {
      failures.abort();
      report("settled");
    }, SETTLED_MS);

    // A switch from chat to people ends here too, so the old panel is no longer reported and the
    // new one gets a full second.
    return () => {
      clearTimeout(timer);
      failures.abort();
    };
  }, [active, shown, layout, card]);
}
