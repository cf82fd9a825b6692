import { createLogger } from "@/packages/log/logger";
import type { ComposerInputs, ComposerNotice, EditableMessage } from "./composer-model";
import type { FieldControl } from "./field/field-control";
import type { SendLine } from "./send-line";

/** A sent message that is open in the field, with the text that it has there. */
export type MessageEdit = Readonly<{ message: EditableMessage; text: string }>;

type Needs = Readonly<{
  inputs(): ComposerInputs;
  field: FieldControl;
  line: Pick<SendLine, "drafts" | "emptied">;
  shown(): MessageEdit | undefined;
  /** Without an edit, the field shows the draft again. */
  show(edit: MessageEdit | undefined, notice?: ComposerNotice): void;
}>;

const log = createLogger("composer");

/**
 * Changes to sent messages, kept as they are typed. One that something else interrupts can be taken up again. One that is
 * being saved is over for the person, who hears of it only if it fails.
 */
export function createMessageEdits({ inputs, field, line, shown, show }: Needs) {
  let isGone = false;

  function cancel(): void {
    const edit = shown();
    if (!edit) return;
    inputs().setAside?.keepEdit(edit.message, undefined);
    show(undefined, hasNewText(edit) ? { reason: "editCancelled", edit } : undefined);
    field.focus();
  }

  return {
    /** What was written can be taken up again. */
    end: () => show(undefined),
    /** False where nothing can be edited. */
    open(message: EditableMessage): boolean {
      const { onEdit, onTyping, setAside } = inputs();
      if (!onEdit) return false;
      show(setAside?.editOf(message) ?? { message, text: message.text });
      onTyping?.("");
      field.focusAtEnd();
      return true;
    },
    write({ message }: MessageEdit, text: string): void {
      const edit = { message, text };
      inputs().setAside?.keepEdit(message, hasNewText(edit) ? text : undefined);
      show(edit);
    },
    async save(edit: MessageEdit): Promise<void> {
      const { message, text } = edit;
      // No message can be without its text, and what is typed next isn't meant for this one.
      if (text.trim() === "") return cancel();
      show(undefined);
      field.focusAtEnd();
      if (!hasNewText(edit)) return;
      const { onEdit, setAside } = inputs();
      const save = () => onEdit?.(message.messageId, text.trimEnd(), message.text);
      // The owner may not know the message yet.
      const isInLine = line.drafts().some(({ clientId }) => clientId === message.messageId);
      const saving = isInLine ? line.emptied().then(save) : save();
      setAside?.keepEdit(message, text, saving);
      try {
        await saving;
      } catch (error) {
        log.warning("Could not save an edit", { error });
        // Otherwise the composer offers the text.
        if (isGone || shown()) inputs().onEditLeft?.(text);
      }
    },
    cancel,
    /** The composer goes. */
    leave(): void {
      isGone = true;
      const edit = shown();
      if (edit && hasNewText(edit)) inputs().onEditLeft?.(edit.text, true);
    },
  };
}

function hasNewText({ message, text }: MessageEdit): boolean {
  return text.trim() !== "" && text.trimEnd() !== message.text.trimEnd();
}
