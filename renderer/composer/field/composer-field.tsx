/*
 * Draws the message field and keeps it in step with the composer's state and the suggestions.
 * Typing goes from the element to `setText`; a change from elsewhere comes back through
 * useComposerText, which writes to the element. Both the text and the caret are reported to the
 * suggestions, whose offer returns as the list's ARIA attributes and a spoken count. The text area
 * stays uncontrolled throughout, so its value must be read from the element or the state, not from
 * a prop.
 */
import { useLayoutEffect, useMemo, useRef } from "react";
import { isAgentId } from "@/renderer/chat/model/members";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { isDictating } from "@/renderer/composer/dictation/is-dictating";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { VISUALLY_HIDDEN_STYLE } from "@/renderer/design/foundation/styles/style-sets";
import { textDirectionOf } from "@/renderer/design/foundation/typography/text-direction-of";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { selectFrom } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import styles from "./composer-field.module.css";
import { EmojiShortcutList } from "./emoji-shortcut-list";
import { moveCaretToEnd, selectionOf, showText } from "./field-control";
import { MentionOverlay } from "./mention-overlay";
import { optionId } from "./suggestions";
import { useSuggestions } from "./suggestions-context";
import { useFieldKeys } from "./use-field-keys";
import { useFieldPaste } from "./use-field-paste";

type Props = Readonly<{ placeholder?: string }>;

export function ComposerField({ placeholder = rendererCopy["chat.composer.placeholder"] }: Props) {
  const { actions, meta } = useComposer();
  const dir = useComposerState(({ text }) => textDirectionOf(text));
  // An edit wins over a reply: while both are set, the usual placeholder shows.
  const isReplying = useComposerState(({ replyTo, editing }) => !!replyTo && !editing);
  // Inert while dictating, so the field can't take focus or clicks then.
  const isCovered = useComposerState(isDictating);
  // Undefined while there is nothing to suggest. An offer may also have no active option, its
  // index being below 0, and then no descendant is named.
  const offer = useStore(useSuggestions());
  const { reportCaret, setComposing } = useCaretReport();
  useComposerText(reportCaret);
  const onKeyDown = useFieldKeys();
  const onPaste = useFieldPaste();

  return (
    <>
      <div inert={isCovered} className={styles.box}>
        <textarea
          ref={meta.field}
          data-message-field
          rows={1}
          dir={dir}
          placeholder={isReplying ? rendererCopy["chat.composer.reply_placeholder"] : placeholder}
          aria-label={rendererCopy["chat.composer.field"]}
          aria-autocomplete="list"
          aria-controls={offer?.listId}
          aria-activedescendant={
            offer && offer.activeIndex >= 0 ? optionId(offer.listId, offer.activeIndex) : undefined
          }
          className={styles.input}
          onInput={({ currentTarget }) => actions.setText(currentTarget.value)}
          onSelect={reportCaret}
          onFocus={reportCaret}
          onBlur={reportCaret}
          onCompositionStart={() => setComposing(true)}
          onCompositionEnd={() => setComposing(false)}
          onKeyDown={onKeyDown}
          onPaste={onPaste}
        />
        <MentionOverlay dir={dir} />
      </div>
      <EmojiShortcutList />
      {/* A text area can't say that it has opened a list. */}
      <span role="status" className={VISUALLY_HIDDEN_STYLE}>
        {offer && rendererCopy["chat.composer.suggestion_count"]({ count: offer.candidates.length })}
      </span>
    </>
  );
}

/**
 * The element keeps its own text, and is written to only when the composer's differs. React's `value` would
 * rewrite its content with every key, which costs a render and breaks Undo into single letters.
 */
function useComposerText(onChange: () => void): void {
  const { state, meta } = useComposer();
  // Runs again when the composer's state is another object: the element then takes that one's
  // text, with the caret at the end and the last line in view.
  useLayoutEffect(() => {
    const field = meta.field.current;
    if (!field) return;
    const text = selectFrom(state, (snapshot) => snapshot.text);
    const show = () => {
      // After a key press the two are already equal, so the element isn't touched and its Undo
      // history survives. showText would forget it.
      if (field.value !== text.getSnapshot()) showText(field, text.getSnapshot());
      onChange();
    };
    show();
    moveCaretToEnd(field);
    if (field.value) field.scrollTop = field.scrollHeight;
    return text.subscribe(show);
  }, [state, meta, onChange]);
}

/** Tells the suggestions where the caret is. */
function useCaretReport() {
  const { meta } = useComposer();
  const suggestions = useSuggestions();
  const mentionable = useComposerState((state) => state.mentionable);
  const isEditing = useComposerState(({ editing }) => editing !== undefined);
  // A ref, since the report that follows a change must read the new value at once, before any
  // render.
  const isComposing = useRef(false);
  // An edit doesn't call the assistant.
  const people = useMemo(
    () => (isEditing ? mentionable.filter(({ id }) => !isAgentId(id)) : mentionable),
    [mentionable, isEditing],
  );

  // Its identity has to hold from render to render. useComposerText has it among its effect's
  // dependencies, and a new one would run that effect again and throw the caret to the end of the
  // text.
  const reportCaret = useStableCallback(() => {
    const field = meta.field.current;
    const hasCaret = field && field.ownerDocument.activeElement === field;
    const place = hasCaret && { text: field.value, caret: selectionOf(field), people };
    // Without the focus there is no caret to follow, and undefined tells the suggestions so.
    suggestions.follow(place ? { ...place, isComposing: isComposing.current } : undefined);
  });
  // biome-ignore lint/correctness/useExhaustiveDependencies: what the report reads besides the field
  useLayoutEffect(reportCaret, [people]);

  const setComposing = (composes: boolean) => {
    // Set before the report, which reads it.
    isComposing.current = composes;
    reportCaret();
  };
  return { reportCaret, setComposing };
}
