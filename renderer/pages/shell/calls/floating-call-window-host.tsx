import { type ReactNode, useEffect, useState } from "react";
import { type CallsInWindow, callFloats } from "@/renderer/calls/call-places";
import { ChildWindowPortal } from "@/renderer/design/foundation/overlays/child-window-portal";
import { useChildWindow } from "@/renderer/design/foundation/overlays/use-child-window";
import { DELAYS } from "@/renderer/design/foundation/tokens/tokens";
import type { CallWindow } from "@/renderer/platform/host/call-window";
import { useApplicationWindowState } from "./use-application-window-state";

type Props = CallsInWindow &
  Readonly<{ callWindow: Pick<CallWindow, "open" | "show" | "applicationState">; children: ReactNode }>;

/** Shows its children in the floating window while the call, or its ringing, is out of sight in the application's. */
export function FloatingCallWindowHost({ callWindow, children, ...calls }: Props) {
  const isActive = calls.live || calls.ringing;
  const state = useApplicationWindowState(callWindow, isActive);
  const isDue = useDue(isActive && callFloats(calls, state));
  // Once opened, it waits out of sight for the rest of the call.
  const isHeld = useHeldWhile(isActive, isDue);
  const child = useChildWindow(isHeld, () => callWindow.open() ?? null);
  const isVisible = isDue && child !== undefined;
  useEffect(() => {
    if (child) callWindow.show(isVisible);
  }, [callWindow, child, isVisible]);
  return child && <ChildWindowPortal window={child}>{isVisible && children}</ChildWindowPortal>;
}

/** Whoever only passes through another window, or another chat, needs no floating call. */
function useDue(isWanted: boolean): boolean {
  const [isDue, setDue] = useState(false);
  if (isDue && !isWanted) setDue(false);
  useEffect(() => {
    if (!isWanted) return;
    const open = () => setDue(true);
    const timer = setTimeout(open, DELAYS.callWindow);
    const onHidden = () => document.visibilityState === "hidden" && open();
    document.addEventListener("visibilitychange", onHidden);
    onHidden();
    return () => {
      clearTimeout(timer);
      document.removeEventListener("visibilitychange", onHidden);
    };
  }, [isWanted]);
  return isDue && isWanted;
}

function useHeldWhile(isActive: boolean, starts: boolean): boolean {
  const [isHeld, setHeld] = useState(false);
  const holds = isActive && (isHeld || starts);
  if (holds !== isHeld) setHeld(holds);
  return holds;
}
