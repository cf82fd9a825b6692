import { useEffect } from "react";
import { canPress } from "@/renderer/calls/buttons-in-reach";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isGroupCallConnected } from "@/renderer/calls/records/group-call-state";

/**
 * Lets a muted person be heard while they hold the space bar, with the call in front. The key is free for that unless
 * they write or work a control by keyboard: what the pointer has left the focus on, such as “Mute”, isn't pressed by it.
 */
export function usePushToTalk(
  call: Pick<GroupCallController, "getSnapshot" | "setMuted">,
  enabled: boolean,
): void {
  useEffect(() => {
    if (!enabled) return;
    const ending = new AbortController();
    const { signal } = ending;
    const isFocusByKeyboard = followFocus(signal);
    let isHeld = false;

    const release = () => {
      if (isHeld) call.setMuted(true);
      isHeld = false;
    };
    const onKeyDown = (event: KeyboardEvent) => {
      if (event.code !== "Space") return;
      if (!isHeld) {
        const isOnControl = isWithin(event, CONTROLS);
        if (isTaken(event) || (isOnControl && isFocusByKeyboard()) || !canPress("mute")) return;
        if (isOnControl) event.preventDefault();
        const { muted, ...state } = call.getSnapshot();
        if (event.repeat || !muted || !isGroupCallConnected(state)) return;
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

    window.addEventListener("keydown", onKeyDown, { signal });
    window.addEventListener("keyup", onKeyUp, { signal });
    // The key may come up while another application has the focus.
    window.addEventListener("blur", release, { signal });
    return () => {
      ending.abort();
      release();
    };
  }, [call, enabled]);
}

/** Answers whether the person came to what has the focus by keyboard. Any later key would make the browser say so. */
function followFocus(signal: AbortSignal): () => boolean {
  let isByKeyboard = document.activeElement?.matches(":focus-visible") === true;
  const onFocus = ({ target }: FocusEvent) => {
    isByKeyboard = target instanceof Element && target.matches(":focus-visible");
  };
  const onPress = () => {
    isByKeyboard = false;
  };
  window.addEventListener("focusin", onFocus, { signal });
  window.addEventListener("pointerdown", onPress, { signal, capture: true });
  return () => isByKeyboard;
}

/** The key writes, moves something, or belongs to a shortcut. */
function isTaken(event: KeyboardEvent): boolean {
  const { metaKey, ctrlKey, altKey, defaultPrevented } = event;
  return metaKey || ctrlKey || altKey || defaultPrevented || isWithin(event, FIELDS);
}

function isWithin({ target }: KeyboardEvent, selector: string): boolean {
  return target instanceof Element && target.closest(selector) !== null;
}

const CONTROLS = "a[href], button, summary, [role=button]";

const FIELDS = [
  "input, select, textarea, audio, video, iframe",
  "[contenteditable]:not([contenteditable=false])",
  "[role=menu], [role=listbox], [role=slider], [role=textbox]",
].join();
