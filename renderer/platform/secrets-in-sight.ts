import { useEffect } from "react";
import type { DesktopBridge } from "@/packages/desktop-contract/contract";

/** What has left the page may still show while it slides or fades out. */
const LEAVING_MS = 1000;

let hideFromCaptures: DesktopBridge["hideFromCaptures"];
let secretsInSight = 0;

export function hideSecretsFromCaptures(bridge: Pick<DesktopBridge, "hideFromCaptures">): void {
  hideFromCaptures = bridge.hideFromCaptures;
  // A page that ended with a secret on it shows until this one does.
  setTimeout(() => hideFromCaptures?.(secretsInSight > 0), LEAVING_MS);
}

/**
 * Keeps the window out of what is shared or recorded of the screen while a secret shows in clear. Recorders for newer
 * versions of macOS see it all the same.
 */
export function useSecretInSight(isShown: boolean): void {
  useEffect(() => {
    if (!isShown) return;
    const change = (by: 1 | -1) => {
      secretsInSight += by;
      hideFromCaptures?.(secretsInSight > 0);
    };
    change(1);
    return () => void setTimeout(change, LEAVING_MS, -1);
  }, [isShown]);
}
