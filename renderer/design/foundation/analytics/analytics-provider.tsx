/*
 * Hands the analytics and the screen tracker down through one context, which is undefined where no
 * provider is mounted.
 */
import { createContext, type ReactNode, useMemo } from "react";
import type { Analytics } from "@/renderer/platform/telemetry/analytics";
import type { ScreenTracker } from "./screen-tracker";

type Reporting = Readonly<{ analytics: Pick<Analytics, "track" | "elementTapped">; tracker: ScreenTracker }>;

export const AnalyticsContext = createContext<Reporting | undefined>(undefined);

/** Without it, handlers still run and nothing is reported. */
export function AnalyticsProvider({
  analytics,
  tracker,
  children,
}: Reporting & Readonly<{ children: ReactNode }>) {
  // Keeps the object the same between renders, so that consumers render again for a new analytics
  // or tracker, not whenever the provider does.
  const reporting = useMemo(() => ({ analytics, tracker }), [analytics, tracker]);
  return <AnalyticsContext value={reporting}>{children}</AnalyticsContext>;
}
