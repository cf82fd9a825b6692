import type { FormEvent } from "react";
import type { ComposerModel } from "@/renderer/composer/composer-model";
import type { Captured, CapturedText } from "./captured-text";

/** Whoever comes back sooner has only looked something up, and writes on. */
const ERRAND_MS = 600_000;

/**
 * People write into the panel without looking at it. So a text that they had left there a while ago waits selected, and
 * whatever comes over it is another message, for the assistant. The old one is there again when the panel next opens, or
 * as soon as they undo.
 */
export function createLeftNote(
  { state, meta }: ComposerModel,
  captured: CapturedText,
  startOver: () => void,
) {
  let leftAt = Number.NEGATIVE_INFINITY;
  let selected: Captured | undefined;
  let isWhole = false;
  let replaced: Readonly<{ id: string; note: Captured }> | undefined;

  function select(): void {
    const { text, items, cards } = state.getSnapshot();
    const addressee = captured.addressee.getSnapshot();
    // Files show whom the text is for, and would stay when it goes.
    if (!addressee || !text || items.length + cards.length > 0) return;
    meta.field.current?.select();
    selected = { ...captured.draft(), ...addressee, isLeft: true };
  }

  return {
    select,
    noteLeaving() {
      leftAt = Date.now();
    },
    /** For when the panel opens with something in it. */
    comeBack() {
      if (Date.now() - leftAt > ERRAND_MS) select();
    },
    /** Before each change of the field. What is pasted may change it without a word. */
    beforeChange() {
      const { selectionStart, selectionEnd, value } = meta.field.current ?? {};
      // It may also have been sent as it was.
      isWhole = value === selected?.text && selectionStart === 0 && selectionEnd === value?.length;
    },
    /** For when the composer has heard of a change. */
    afterInput({ target, nativeEvent }: FormEvent) {
      if (target !== meta.field.current) return;
      const { inputType } = nativeEvent as InputEvent;
      const note = selected;
      selected = undefined;
      if (note && isWhole) {
        replaced = { id: String(Date.now()), note };
        // Whoever deletes a text is done with it.
        if (!inputType.startsWith("delete")) captured.giveBack(replaced.id, note);
        // A chat that was chosen since is meant for what is written now.
        if (captured.addressee.getSnapshot()?.threadId === note.threadId) startOver();
      } else if (
        replaced &&
        inputType === "historyUndo" &&
        replaced.note.text === meta.field.current?.value
      ) {
        captured.giveBack(replaced.id, undefined);
        captured.choose(replaced.note);
        replaced = undefined;
      }
    },
  };
}
