import { createContext, type ReactNode, useContext, useEffect, useId, useMemo } from "react";
import { useOptionalStore } from "@/renderer/platform/state/use-store";
import type { AnalyticsProperties } from "@/renderer/platform/telemetry/analytics";
import { AnalyticsContext } from "./analytics-provider";

type ScreenView = Readonly<{ name: string; properties?: AnalyticsProperties; isReported?: boolean }>;

/** The ids of the screens around, the nearest last. */
const ScreenPathContext = createContext<readonly string[]>([]);

/** Names its children as a screen, for as long as it is mounted. */
export function AnalyticsScreen({ children, ...view }: ScreenView & Readonly<{ children?: ReactNode }>) {
  const ancestors = useContext(ScreenPathContext);
  const id = useId();
  useRegistration(id, view);
  const path = useMemo(() => [...ancestors, id], [ancestors, id]);
  return <ScreenPathContext value={path}>{children}</ScreenPathContext>;
}

/** For a screen that holds no other. */
export function useScreenView(view: ScreenView): void {
  useRegistration(useId(), view);
}

/** Whether the surrounding screen is the top one. Where nothing tracks screens, none is covered. */
export function useIsCurrentScreen(): boolean {
  const tracker = useContext(AnalyticsContext)?.tracker;
  const surrounding = useContext(ScreenPathContext).at(-1);
  const top = useOptionalStore(tracker);
  return !tracker || top?.id === surrounding;
}

function useRegistration(id: string, { name, properties, isReported = true }: ScreenView): void {
  const tracker = useContext(AnalyticsContext)?.tracker;
  const ancestors = useContext(ScreenPathContext);
  useEffect(() => {
    tracker?.register({ id, ancestors, name, properties, isReported });
  }, [tracker, id, ancestors, name, properties, isReported]);
  useEffect(() => () => tracker?.unregister(id), [tracker, id]);
}
