import { useEffect, useState } from "react";
import { DELAYS } from "@/renderer/design/foundation/tokens/tokens";

/** The start-up screen's `isReported`: it counts as seen once its mark has become visible. */
export function useWarmupReporting(): boolean {
  const [isReported, setReported] = useState(false);
  useEffect(() => {
    const timer = setTimeout(() => setReported(true), DELAYS.hint);
    return () => clearTimeout(timer);
  }, []);
  return isReported;
}
