import { useEffect } from "react";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { onAbort } from "@/renderer/platform/async/abort";

/** Runs the latest callback once when the signal aborts, at once if it has. */
export function useOnAbort(signal: AbortSignal | undefined, callback: () => void): void {
  const run = useStableCallback(callback);
  useEffect(() => signal && onAbort(signal, run), [signal, run]);
}
