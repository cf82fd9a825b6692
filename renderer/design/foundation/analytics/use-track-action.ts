/*
 * Wraps a handler in a function that reports an action when it is called, and passes arguments and
 * result through. Without a provider only the report falls away.
 */
import { useCallback, useContext } from "react";
import type { AnalyticsProperties } from "@/renderer/platform/telemetry/analytics";
import { AnalyticsContext } from "./analytics-provider";

export type TrackAction = {
  <Args extends unknown[], Result>(
    action: string,
    handler: (...args: Args) => Result,
    properties?: AnalyticsProperties,
  ): (...args: Args) => Result;
  /**
   * For an action with nothing to run, or whose result doesn't matter.
   */
  <Args extends unknown[] = []>(
    action: string,
    handler?: (...args: Args) => unknown,
    properties?: AnalyticsProperties,
  ): (...args: Args) => void;
};

/** `onClick={track("open_chat", open)}`: a handler that reports the action and then does it. */
export function useTrackAction(): TrackAction {
  const analytics = useContext(AnalyticsContext)?.analytics;
  // Stays the same function while the analytics do, so it can stand in dependency lists.
  return useCallback(
    (action: string, handler?: (...args: unknown[]) => unknown, properties?: AnalyticsProperties) =>
      (...args: unknown[]) => {
        // Reported first, so that a handler that throws is still counted.
        analytics?.elementTapped(action, properties);
        return handler?.(...args);
      },
    [analytics],
  );
}
