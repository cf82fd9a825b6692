import { type RefObject, useEffect, useRef } from "react";
import { canPress, RINGING_CALL_KEY } from "@/renderer/calls/buttons-in-reach";
import type { GroupCallController } from "@/renderer/calls/records/group-call";
import { isGroupCallConnected } from "@/renderer/calls/records/group-call-state";

/**
 * Lets a muted person be heard while they hold the space bar, with the call in front. The key is free for that unless
 * they write or work a control by keyboard: what the pointer has left the focus on, such as “Mute”, isn't pressed by it.
 */
export function usePushToTalk(
  call: Pick<GroupCallController, "getSnapshot" | "talkByKey">,
  enabled: boolean,
): void {
  const reached = useReachedByKey();
  useEffect(() => {
    if (!enabled) return;
    const ending = new AbortController();
    const { signal } = ending;
    let isHeld = false;

    const release = () => {
      if (isHeld) call.talkByKey(false);
      isHeld = false;
    };
    const onKeyDown = (event: KeyboardEvent) => {
      // A Mac tells of no other key's end while Command is held.
      if (event.metaKey) release();
      if (event.code !== "Space") return;
      if (!isHeld) {
        const control = findAround(event, CONTROLS);
        // A control that waits for its last change keeps every key from having an effect.
        const isPressed = control ? reached.current.get(control) : event.defaultPrevented;
        if (isPressed || isTaken(event) || !canPress("mute")) return;
        if (control) event.preventDefault();
        const { muted, changing, ...state } = call.getSnapshot();
        // Whoever lets go and goes on talking at once is still being muted.
        const isMuted = muted || changing.has("microphone");
        if (event.repeat || !isMuted || !isGroupCallConnected(state)) return;
        isHeld = true;
        call.talkByKey(true);
      }
      event.preventDefault();
    };
    const onKeyUp = (event: KeyboardEvent) => {
      if (event.code !== "Space" || !isHeld) return;
      event.preventDefault();
      release();
    };

    window.addEventListener("keydown", onKeyDown, { signal });
    // Before whatever has come to the front meanwhile, which may keep its keys to itself.
    window.addEventListener("keyup", onKeyUp, { signal, capture: true });
    // The key may come up while another application has the focus.
    window.addEventListener("blur", release, { signal });
    return () => {
      ending.abort();
      release();
    };
  }, [call, enabled, reached]);
}

/**
 * What the person has come to by keyboard since they last used the pointer, also where a press on that has led them. What
 * has the focus back is as it was before. The browser's own answer, the focus ring, won't do: after any key it also shows
 * on what was clicked, once the focus comes back to that.
 */
function useReachedByKey(): RefObject<WeakMap<EventTarget, boolean>> {
  const reached = useRef(new WeakMap<EventTarget, boolean>());
  useEffect(() => {
    const ending = new AbortController();
    const early = { signal: ending.signal, capture: true };
    let isMoving = false;
    let isReached = false;
    const onKey = ({ type, key }: KeyboardEvent) => {
      isMoving = type === "keydown" && (/^(Tab|Arrow)/.test(key) || key === RINGING_CALL_KEY);
    };
    const onFocus = ({ target }: FocusEvent) => {
      if (!target) return;
      isReached = isMoving || (reached.current.get(target) ?? isReached);
      reached.current.set(target, isReached);
    };
    const onPress = () => {
      // An embedded page can keep the key's end to itself.
      isMoving = false;
      isReached = false;
      // A press on what has the focus already tells of no new one.
      reached.current = new WeakMap([[document.activeElement ?? document.body, false]]);
    };
    window.addEventListener("keydown", onKey, early);
    window.addEventListener("keyup", onKey, early);
    window.addEventListener("focusin", onFocus, early);
    window.addEventListener("pointerdown", onPress, early);
    return () => ending.abort();
  }, []);
  return reached;
}

/** The key writes, moves something, or belongs to a shortcut. */
function isTaken(event: KeyboardEvent): boolean {
  const { metaKey, ctrlKey, altKey } = event;
  return metaKey || ctrlKey || altKey || findAround(event, FIELDS) !== null;
}

function findAround({ target }: KeyboardEvent, selector: string): Element | null {
  return target instanceof Element ? target.closest(selector) : null;
}

const CONTROLS = "a[href], button, summary, [role=button]";

const FIELDS = [
  "input, select, textarea, audio, video, iframe",
  "[contenteditable]:not([contenteditable=false])",
  "[role=menu], [role=listbox], [role=slider], [role=textbox]",
].join();
