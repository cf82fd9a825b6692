/*
 * Shows a quoted text with a field for a question, and sends the two as one string. `submit`
 * closes the form once `send` resolves; when it rejects, the question stays in the field and can
 * be sent again. Escape takes another path, through the discard confirmation, which ends in
 * `leave`. Meanwhile the parent hears through `onWritingChange` whether the field holds words, and
 * hears false when the form unmounts.
 */
import { type KeyboardEvent, type SubmitEvent, useEffect, useLayoutEffect, useRef, useState } from "react";
import { createLogger } from "@/packages/log/logger";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useDiscardConfirmation } from "@/renderer/design/composites/dialogs/use-discard-confirmation";
import { submitByEnter } from "@/renderer/design/composites/fields/field-keys";
import { useShakeOnError } from "@/renderer/design/composites/fields/use-shake-on-error";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { SendIcon } from "@/renderer/design/foundation/icons/icons";
import { useUnseenFailure } from "@/renderer/design/foundation/notices/use-unseen-failure";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { textLineStyles } from "@/renderer/design/foundation/styles/style-sets";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { LiveOrb } from "@/renderer/mark/orb/live-orb";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { quoteInto } from "./quote-into";
import styles from "./selection-ask.module.css";

type Props = Readonly<{
  text: string;
  /**
   * A rejection is what keeps the form open with its error; resolving closes it.
   */
  send(text: string): Promise<void>;
  /** Whether there is a question that a press elsewhere would lose. */
  onWritingChange(isWriting: boolean): void;
  /** `instant`: without an animation. */
  onClose(instant: boolean): void;
}>;

const log = createLogger("conversation");

/** Takes a question about the text, and sends both. */
export function SelectionAskForm({ text, send, onWritingChange, onClose }: Props) {
  const form = useRef<HTMLFormElement>(null);
  const field = useRef<HTMLTextAreaElement>(null);
  const [question, setQuestion] = useState("");
  const [isSending, setSending] = useState(false);
  // What is drawn comes too late for a quick second press.
  const hasSent = useRef(false);
  const [error, setError] = useState<string>();
  const track = useTrackAction();
  const tellUnseen = useUnseenFailure();
  useShakeOnError(form, error);
  // Focusing would otherwise let the browser scroll the field into view and move the text being
  // asked about.
  useEffect(() => field.current?.focus({ preventScroll: true }), []);

  const isWriting = question.trim() !== "";
  const leave = () => onClose(true);
  // While sending, the question doesn't count as unsaved, so leaving needs no confirmation. After
  // a failure `isSending` is false again and it does.
  const { request, confirmation } = useDiscardConfirmation({
    open: true,
    unsaved: isWriting && !isSending,
    lastField: field,
    leave,
  });
  // A layout effect tells the parent in the same commit, before the browser paints. The cleanup's
  // false covers unmounting, without which the parent would go on treating a question as begun.
  useLayoutEffect(() => {
    onWritingChange(isWriting);
    return () => onWritingChange(false);
  }, [isWriting, onWritingChange]);

  async function submit(): Promise<void> {
    if (hasSent.current) return;
    hasSent.current = true;
    setSending(true);
    setError(undefined);
    // The text "m36" with the question "Or tea?" becomes "> m36\n\nOr tea?". An empty question
    // isn't held back here: the last `trimEnd` leaves the quote alone, "> m36".
    const asked = (quoteInto("", text) + question.trim()).trimEnd();
    try {
      await send(asked);
      // `hasSent` stays true after success, so a further submit while the form is going away does
      // nothing.
      onClose(false);
    } catch (cause) {
      log.warning("Could not ask about a selection", { error: cause });
      const message = rendererCopy["chat.message.failed"];
      setError(message);
      // The ref and the state are both released, or the next try would return at the top of
      // `submit`.
      hasSent.current = false;
      setSending(false);
      // Gets the whole text with its quotation, since the form and its field may be gone by the
      // time the failure arrives.
      tellUnseen({ message, typed: asked, error: cause });
    }
  }

  function onKeyDown(event: KeyboardEvent<HTMLTextAreaElement>): void {
    submitByEnter(event);
    // Escape during composition belongs to the input method, and must not close the form.
    if (event.key !== "Escape" || isComposing(event.nativeEvent)) return;
    event.preventDefault();
    event.stopPropagation();
    request(leave);
  }

  return (
    <form
      method="dialog"
      ref={form}
      aria-label={rendererCopy["chat.message.selection.ask_vesk"]}
      className={styles.form}
      onSubmit={(event: SubmitEvent) => {
        event.preventDefault();
        // `track` returns a handler, which is called at once. The promise can be dropped because
        // `submit` catches what `send` throws.
        track("ask_vesk_send", () => void submit())();
      }}
    >
      <blockquote className={classNames(textLineStyles.line, styles.quote)} dir="auto">
        {text}
      </blockquote>
      <div className={styles.line}>
        <LiveOrb size={24} />
        <textarea
          ref={field}
          rows={1}
          className={styles.field}
          dir="auto"
          aria-label={rendererCopy["chat.message.selection.ask_placeholder"]}
          placeholder={rendererCopy["chat.message.selection.ask_placeholder"]}
          value={question}
          onChange={({ currentTarget }) => setQuestion(currentTarget.value)}
          onKeyDown={onKeyDown}
        />
        <IconButton
          type="submit"
          variant="inverse"
          size="compact"
          label={rendererCopy["common.action.send"]}
          loading={isSending}
        >
          <SendIcon size={14} />
        </IconButton>
      </div>
      <Reveal open={error !== undefined}>
        <ValidationMessage>{error}</ValidationMessage>
      </Reveal>
      {confirmation}
    </form>
  );
}
