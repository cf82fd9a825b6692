import type { KeyboardEvent } from "react";
import { isComposing } from "@/renderer/platform/localization/is-composing";

/** Backspace in an empty field, for what stands before it. Whoever holds the key down only wants to be rid of the text. */
export function isBackspaceBeyondText(event: KeyboardEvent<HTMLInputElement>): boolean {
  const { key, repeat, altKey, ctrlKey, metaKey, shiftKey, currentTarget, nativeEvent } = event;
  if (key !== "Backspace" || repeat || altKey || ctrlKey || metaKey || shiftKey) return false;
  return currentTarget.value === "" && !isComposing(nativeEvent);
}

/** For a form that sends what is written: Enter presses its button, and with Shift begins a line, as in the composer. */
export function submitByEnter(event: KeyboardEvent<HTMLTextAreaElement>): void {
  const { key, repeat, altKey, shiftKey, currentTarget, nativeEvent } = event;
  if (key !== "Enter" || altKey || shiftKey || isComposing(nativeEvent)) return;
  event.preventDefault();
  if (!repeat) currentTarget.form?.querySelector<HTMLElement>("[type=submit]")?.click();
}
