import { useEffect, useMemo } from "react";
import type { LiveApps } from "@/renderer/apps/frame/live-apps";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";

const preparedFrames = onDemand(() => import("@/renderer/apps/frame/prepared-app-frame"));

/**
 * For a screen whose apps open from tiles: the app that the person is about to open loads ahead. `live` keeps its
 * identity, and `isWanted` holds once there is a tile.
 */
export function usePreparedApps(live: LiveApps | undefined, isWanted: boolean): LiveApps | undefined {
  const frames = useOnDemand(preparedFrames, isWanted && live !== undefined);
  // An app would start anew if it came later.
  const prepares = useMemo(
    () => frames && live && { ...live, prepared: frames.createPreparedAppFrame(live) },
    [frames, live],
  );
  useEffect(() => {
    prepares?.prepared.start();
    return () => prepares?.prepared.stop();
  }, [prepares]);
  return prepares;
}
