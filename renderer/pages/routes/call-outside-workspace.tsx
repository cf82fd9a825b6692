import { useNavigate } from "@tanstack/react-router";
import { useEffect, useLayoutEffect } from "react";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isInGroupCall } from "@/renderer/calls/records/group-call-state";
import {
  isLifetimeAlive,
  useLifetimeController,
} from "@/renderer/design/foundation/hooks/use-lifetime-controller";
import { useOnDemand } from "@/renderer/design/foundation/on-demand/use-on-demand";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { onDemand } from "@/renderer/platform/on-demand";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore, useStorePart } from "@/renderer/platform/state/use-store";
import styles from "./call-outside-workspace.module.css";

const callBar = onDemand(() => import("@/renderer/calls/status/ongoing-group-call-bar"));

const isInWorkspace = createObservableValue(false);

/** For the workspace, which has places of its own for the running call. */
export function useWorkspaceShowsCall(): void {
  useLayoutEffect(() => {
    isInWorkspace.set(true);
    return () => isInWorkspace.set(false);
  }, []);
}

export const useIsInWorkspace = (): boolean => useStore(isInWorkspace);

/**
 * Keeps the running call in reach on whatever takes the workspace's place, such as a link's page or a failure. Where this
 * has to go as well, nobody could mute themselves, and the call is left.
 */
export function CallOutsideWorkspace({ call }: Readonly<{ call: GroupCallController }>) {
  const navigate = useNavigate();
  useLeaveWithScreen(call);
  const isInCall = useStorePart(call, isInGroupCall);
  const isOutside = !useIsInWorkspace();
  // Ahead of need: whoever loses the workspace's screens needs the bar at once.
  useOnDemand(callBar, isInCall);
  const loadedBar = useOpenedOnDemand(callBar, isInCall && isOutside, () => void call.leave());
  if (!isOutside || !loadedBar) return null;
  return (
    <div className={styles.call}>
      <loadedBar.OngoingGroupCallBar
        call={call}
        title=""
        compact={false}
        onOpen={() => void navigate({ href: `/threads/${call.getSnapshot().threadId}` })}
      />
    </div>
  );
}

function useLeaveWithScreen(call: GroupCallController): void {
  const lifetime = useLifetimeController();
  useEffect(
    // What is only mounted anew is back by then.
    () => () => void setTimeout(() => isLifetimeAlive(lifetime) || void call.leave()),
    [call, lifetime],
  );
}
