/*
 * Has the router load the shown routes again and reports whether that is still going on.
 */
import { useRouter } from "@tanstack/react-router";
import { useState } from "react";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";

/** Runs the guards and loaders of the shown routes again. */
export function useRouteRetry(): Readonly<{ retrying: boolean; retry(): void }> {
  const router = useRouter();
  const track = useTrackAction();
  const [retrying, setRetrying] = useState(false);
  // With `sync`, the promise settles once the loaders are done, so `retrying` spans the whole
  // attempt. `finally` also clears it after a failure.
  const retry = track("retry", () => {
    setRetrying(true);
    router.invalidate({ sync: true }).finally(() => setRetrying(false));
  });
  return { retrying, retry };
}
