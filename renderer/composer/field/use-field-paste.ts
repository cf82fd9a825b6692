import type { ClipboardEvent } from "react";
import { useComposer } from "@/renderer/composer/composer-context";
import { clipboardText, pastedFiles, plainClipboardText } from "@/renderer/composer/paste/clipboard-text";
import { classifyPaste } from "./classify-paste";
import { selectionOf, typeNothing, typeOver } from "./field-control";

/**
 * Leaves plain text to the platform. Files become attachments and, where whoever gets the message sees them as such, links
 * markdown and a long text a card.
 */
export function useFieldPaste(): (event: ClipboardEvent<HTMLTextAreaElement>) => void {
  const { state, actions, meta } = useComposer();

  return (event) => {
    const { clipboardData: data, currentTarget: field } = event;
    const isEditing = state.getSnapshot().editing !== undefined;
    const plain = data.getData("text/plain");
    const html = data.getData("text/html");
    const selection = selectionOf(field);
    const converted = meta.isPlain
      ? plainClipboardText(data)
      : clipboardText(data, field.value.slice(0, selection.start));
    const takesCards = !(isEditing || meta.isPlain);
    const { text, files, cardText } = classifyPaste({ files: pastedFiles(data), converted }, takesCards);
    const attaches = files.length > 0 || cardText !== undefined;

    if (text === plain && !attaches) {
      const becomesWholeText = selection.end - selection.start === field.value.length;
      if (event.isTrusted && becomesWholeText && !isEditing) actions.prepareLink(plain.trim(), html);
      return;
    }
    event.preventDefault();
    if (text) typeOver(field, selection, text);
    if (attaches) attach(field, files, cardText);
  };

  function attach(field: HTMLTextAreaElement, files: readonly File[], cardText: string | undefined): void {
    let attached = paste();
    if (attached.length === 0) return;
    const { start, end } = selectionOf(field);
    // Files come beside the text, and not in its place.
    typeNothing(
      field,
      { start: cardText === undefined ? end : start, end },
      {
        undo() {
          attached = attachedIds().filter((id) => attached.includes(id));
          for (const id of attached) {
            actions.remove(id);
            actions.removeCard(id);
          }
        },
        redo() {
          // They may have been sent, or removed by hand.
          if (attached.length > 0) attached = paste();
        },
      },
    );

    function paste(): readonly string[] {
      const before = attachedIds();
      actions.paste(files, cardText);
      return attachedIds().filter((id) => !before.includes(id));
    }
  }

  function attachedIds(): readonly string[] {
    const { items, cards } = state.getSnapshot();
    return [...items, ...cards].map(({ id }) => id);
  }
}
