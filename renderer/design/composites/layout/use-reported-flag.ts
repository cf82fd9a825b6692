import { useLayoutEffect } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";

/** Tells the listener the flag before every paint that changes it, and false when the component goes. */
export function useReportedFlag(flag: boolean, listener: ((flag: boolean) => void) | undefined): void {
  const report = useStableCallback((value: boolean) => void listener?.(value));
  useLayoutEffect(() => report(flag), [flag, report]);
  useLayoutEffect(() => () => report(false), [report]);
}
