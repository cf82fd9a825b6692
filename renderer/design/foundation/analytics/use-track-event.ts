/*
 * Gives components a `track` function that stays the same while the analytics do, and does nothing
 * where there is no provider.
 */
import { useCallback, useContext } from "react";
import type { Analytics } from "@/renderer/platform/telemetry/analytics";
import { AnalyticsContext } from "./analytics-provider";

/** Reports an event under its own name. */
export function useTrackEvent(): Analytics["track"] {
  const analytics = useContext(AnalyticsContext)?.analytics;
  return useCallback((event, properties) => analytics?.track(event, properties), [analytics]);
}
