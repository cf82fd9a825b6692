import { useEffect } from "react";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isGroupCallConnected } from "@/renderer/calls/records/group-call-state";

/** Lets a muted person be heard while they hold the space bar. */
export function usePushToTalk(
  call: Pick<GroupCallController, "getSnapshot" | "setMuted">,
  enabled: boolean,
): void {
  useEffect(() => {
    if (!enabled) return;
    let isHeld = false;

    const release = () => {
      if (isHeld) call.setMuted(true);
      isHeld = false;
    };
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.code !== "Space") return;
      if (!isHeld) {
        const { muted, ...state } = call.getSnapshot();
        const isMeant = !event.repeat && !isTaken(event) && muted && isGroupCallConnected(state);
        if (!isMeant) return;
        isHeld = true;
        call.setMuted(false);
      }
      event.preventDefault();
    };
    const onKeyUp = (event: KeyboardEvent) => {
      if (event.code !== "Space" || !isHeld) return;
      event.preventDefault();
      release();
    };

    window.addEventListener("keydown", onKeyDown);
    window.addEventListener("keyup", onKeyUp);
    // The key may come up while another application has the focus.
    window.addEventListener("blur", release);
    return () => {
      window.removeEventListener("keydown", onKeyDown);
      window.removeEventListener("keyup", onKeyUp);
      window.removeEventListener("blur", release);
      release();
    };
  }, [call, enabled]);
}

/** The key writes a space, presses what has the focus, or belongs to a shortcut. */
function isTaken({ target, metaKey, ctrlKey, altKey, defaultPrevented }: KeyboardEvent): boolean {
  if (metaKey || ctrlKey || altKey || defaultPrevented) return true;
  return target instanceof Element && target.closest(CONTROLS) !== null;
}

const CONTROLS = [
  "a[href], button, input, select, textarea, summary, audio, video, iframe",
  "[contenteditable]:not([contenteditable=false])",
  "[role=menu], [role=listbox], [role=slider], [role=textbox]",
].join();
