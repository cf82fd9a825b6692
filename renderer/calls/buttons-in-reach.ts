import { useEffect, useState } from "react";
import { canTakeFocus } from "@/renderer/design/composites/dialogs/focus";
import { POPUP_STYLES } from "@/renderer/design/foundation/styles/style-sets";

// Whoever is heard, or called, must be able to do something about it at any moment. A dialog, a panel or a narrow window
// can take the buttons for that away, so everything asks here whether they can really be pressed.

/** By such a button the person answers a thread's call, mutes themselves in the running one, or leaves it. */
export type CallButton = ReturnType<typeof answerOf> | "mute" | "leave";

export const answerOf = (threadId: string | undefined) => `answer ${threadId}` as const;

/** Leads to the button that answers. */
export const RINGING_CALL_KEY = "F6";

/** The attribute by which `canPress` finds the button in the application window. */
export function callButton(name: CallButton) {
  return { "data-call-button": name };
}

/** Whether the person has such a button before them, with nothing over it. */
export function canPress(name: CallButton): boolean {
  return buttonsFor(name).some((button) => {
    const { left, top, width, height } = button.getBoundingClientRect();
    const hit = document.elementsFromPoint(left + width / 2, top + height / 2);
    return button.contains(hit.find((element) => !element.closest(POPUP)) ?? null);
  });
}

/** Also while it comes up, when no pointer can press it yet. False where there is none, or only under a dialog. */
export function focusCallButton(name: CallButton): boolean {
  const button = buttonsFor(name).find((each) => canTakeFocus(each) && !each.closest("[aria-hidden=true]"));
  button?.focus({ focusVisible: true });
  return button !== undefined;
}

function buttonsFor(name: CallButton): HTMLElement[] {
  return [...document.querySelectorAll<HTMLElement>(`[data-call-button="${CSS.escape(name)}"]`)];
}

/** A menu or a panel that the person has opened goes with the next press, as does what a menu has before it. */
const POPUP = `.${POPUP_STYLES.positioner}, [role=presentation]:has(+ .${POPUP_STYLES.positioner})`;

/** Nobody tells of what covers a button. */
const LOOK_EVERY_MS = 250;

/** The first of these buttons that the person can't press. What only slides over one, as a panel that opens does, covers none. */
export function useOutOfReach(buttons: readonly CallButton[]): CallButton | undefined {
  const [outOfReach, setOutOfReach] = useState<CallButton>();
  if (outOfReach !== undefined && !buttons.includes(outOfReach)) setOutOfReach(undefined);
  // The list is a new one with every message.
  const names = JSON.stringify(buttons);
  useEffect(() => {
    const wanted: readonly CallButton[] = JSON.parse(names);
    if (wanted.length === 0) return undefined;
    let last: CallButton | undefined;
    const look = () => {
      const covered = wanted.find((each) => !canPress(each));
      const before = last;
      last = covered;
      setOutOfReach((shown) => (shown ?? before) && covered);
    };
    const timer = setInterval(look, LOOK_EVERY_MS);
    return () => clearInterval(timer);
  }, [names]);
  return outOfReach;
}
