// Whoever has asked for a chat may type on while it still has to be made. No field takes that for the chat, or one of the
// dialog does that waits with them, and goes.

let typed = "";
let listening: AbortController | undefined;

const KEYS_BETWEEN = new Set(["Enter", "Shift", "CapsLock", "Alt", "AltGraph"]);

/** Keeps what is typed for the chat from now on, until the person does something else. */
export function keepTypingAhead(): void {
  endTypingAhead();
  listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  const dialog = document.activeElement?.closest("[role=dialog]");
  const isTaken = (place: EventTarget | null) =>
    place instanceof Element && place.matches(":read-write") && !dialog?.contains(place);
  addEventListener("mousedown", endTypingAhead, options);
  addEventListener(
    "keydown",
    ({ key, ctrlKey, metaKey, target }) => {
      if (ctrlKey || metaKey || isTaken(target)) endTypingAhead();
      else if (key.length === 1) typed += key;
      else if (key === "Backspace") typed = typed.slice(0, -1);
      else if (!KEYS_BETWEEN.has(key)) endTypingAhead();
    },
    options,
  );
}

/** Until the chat is there, or the person does something else. */
export const isChatAwaited = (): boolean => listening?.signal.aborted === false;

/** For the chat's own field, once that is there. */
export function takeTypingAhead(): string {
  const taken = typed;
  endTypingAhead();
  return taken;
}

function endTypingAhead(): void {
  listening?.abort();
  typed = "";
}
