// Whoever has chosen in a dialog to whom to write may type on while that chat is still being made. No field takes it, or
// one of the dialog's does, with which it would go.

let typed = "";
let listening: AbortController | undefined;

const KEYS_BETWEEN = new Set(["Enter", "Shift", "CapsLock", "Alt", "AltGraph"]);

/** In a dialog, keeps what is typed from now on, until the person does something else. */
export function keepTypingAhead(): void {
  endTypingAhead();
  const dialog = document.activeElement?.closest("[role=dialog]");
  if (!dialog) return;
  listening = new AbortController();
  const options = { capture: true, signal: listening.signal };
  addEventListener("mousedown", endTypingAhead, options);
  addEventListener(
    "keydown",
    ({ key, ctrlKey, metaKey, target }) => {
      const place = target as Element;
      if (ctrlKey || metaKey || (place.matches(":read-write") && !dialog.contains(place))) endTypingAhead();
      else if (key.length === 1) typed += key;
      else if (key === "Backspace") typed = typed.slice(0, -1);
      else if (!KEYS_BETWEEN.has(key)) endTypingAhead();
    },
    options,
  );
}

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
