import { type KeyboardEvent, useRef } from "react";
import { chordOf } from "@/packages/shortcuts/press";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { useSendAction } from "@/renderer/composer/use-send-action";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { currentPlatform } from "@/renderer/design/foundation/current-platform";
import { DOUBLE_PRESS_MS } from "@/renderer/design/foundation/overlays/guard-presses";
import { isChordLive } from "@/renderer/design/foundation/shortcuts/hotkey-engine";
import { useHotkeys } from "@/renderer/design/foundation/shortcuts/use-hotkeys";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { finishedEmojiAt } from "./emoji-shortcuts";
import { selectionOf, typeOver } from "./field-control";
import { useSuggestions } from "./suggestions-context";
import { usePickSuggestion } from "./use-pick-suggestion";

/** Where Enter sends, it does so with Command or Control, too, as hands know it from elsewhere, unless a command has that. */
function sendsElsewhere(event: globalThis.KeyboardEvent): boolean {
  const { ctrlKey, metaKey, altKey, shiftKey } = event;
  if (!(ctrlKey || metaKey) || altKey || shiftKey || isComposing(event) || event.defaultPrevented)
    return false;
  const chord = chordOf(event, currentPlatform());
  return chord !== undefined && !isChordLive(chord);
}

/** Registers the field's send keys, and returns its handler for all others. */
export function useFieldKeys(): (event: KeyboardEvent<HTMLTextAreaElement>) => void {
  const { state, actions, meta } = useComposer();
  const sendKey = useComposerState(({ keys }) => keys.send);
  const suggestions = useSuggestions();
  const pick = usePickSuggestion();
  const send = useSendAction();
  const track = useTrackAction();
  const lastSave = useRef({ draft: "", at: Number.NEGATIVE_INFINITY });

  const options = { target: meta.field, stopPropagation: false };
  useHotkeys([
    {
      hotkey: "Enter",
      options: { ...options, preventDefault: false },
      callback(event) {
        const { activeIndex = -1 } = suggestions.getSnapshot() ?? {};
        const picks = activeIndex >= 0;
        if (!picks && sendKey !== "Enter") return;
        event.preventDefault();
        if (picks) pick();
        // An Enter that was held a little long after a pick must not send.
        else if (!event.repeat) pressSend(event);
      },
    },
    {
      hotkey: "Mod+Enter",
      options: { ...options, enabled: sendKey === "Mod+Enter", repeats: false },
      callback: pressSend,
    },
  ]);

  return (event) => {
    const { key, nativeEvent, currentTarget, altKey, ctrlKey, metaKey, shiftKey } = event;
    if (key === "Enter" && sendKey === "Enter" && sendsElsewhere(nativeEvent)) {
      event.preventDefault();
      if (!event.repeat) pressSend(nativeEvent);
      return;
    }
    if (isComposing(nativeEvent) || nativeEvent.defaultPrevented || altKey || ctrlKey || metaKey) return;
    const isUsed =
      key === " " ? finishEmoji(currentTarget) : !shiftKey && (steerList(key) || steerComposer(key));
    if (isUsed) event.preventDefault();
  };

  /** The second press of a double one is for the edit as well, and not for the draft that has come back. */
  function pressSend({ timeStamp }: Event): void {
    const { editing, text } = state.getSnapshot();
    const { draft, at } = lastSave.current;
    if (text === draft && timeStamp - at < DOUBLE_PRESS_MS) return;
    const field = meta.field.current;
    const word = field && finishedEmojiAt(field.value, selectionOf(field), suggestions.emojiShortcuts());
    // An emoticon is fine as it is.
    if (word && field.value[word.end - 1] === ":") typeOver(field, word, word.emoji);
    send();
    if (editing) lastSave.current = { draft: state.getSnapshot().text, at: timeStamp };
  }

  function steerList(key: string): boolean {
    const offer = suggestions.getSnapshot();
    if (!offer) return false;
    if (key === "ArrowDown") suggestions.highlight(offer.activeIndex + 1);
    else if (key === "ArrowUp") suggestions.highlight(offer.activeIndex - 1);
    else if (key === "Tab") pick(Math.max(0, offer.activeIndex));
    else if (key === "Escape") suggestions.dismiss();
    else return false;
    return true;
  }

  function steerComposer(key: string): boolean {
    const { editing, replyTo } = state.getSnapshot();
    if (key === "Escape" && editing) track("message_edit_cancel", actions.cancelEdit)();
    else if (key === "Escape" && replyTo) actions.cancelReply();
    else if (key === "ArrowUp" && actions.editLast()) track("message_edit")();
    else return false;
    return true;
  }

  function finishEmoji(field: HTMLTextAreaElement): boolean {
    const word = finishedEmojiAt(field.value, selectionOf(field), suggestions.emojiShortcuts());
    // With its space already there, a word that Undo brings back stays as it is.
    if (!word || !field.ownerDocument.execCommand("insertText", false, " ")) return false;
    typeOver(field, { start: word.start, end: word.end + 1 }, `${word.emoji} `);
    return true;
  }
}
