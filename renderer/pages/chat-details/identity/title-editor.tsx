import { type KeyboardEvent, use, useRef, useState } from "react";
import { flushSync } from "react-dom";
import {
  DialogFrameContext,
  useHoldDialogUnsaved,
} from "@/renderer/design/composites/dialogs/dialog-frame-context";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useShakeOnError } from "@/renderer/design/composites/fields/use-shake-on-error";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { Button } from "@/renderer/design/foundation/buttons/button";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { FOCUS_RINGS } from "@/renderer/design/foundation/styles/style-sets";
import { Text } from "@/renderer/design/foundation/typography/text";
import { ValidationMessage } from "@/renderer/design/foundation/typography/validation-message";
import { isComposing } from "@/renderer/platform/localization/is-composing";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { readableLine } from "@/renderer/platform/people/person";
import { useSingleMutation } from "@/renderer/platform/query/use-single-mutation";
import styles from "./identity.module.css";

type Props = Readonly<{
  /** As shown. A chat without a title goes by its people. */
  title: string;
  savedTitle: string;
  /** Rejects when the title wasn't saved. */
  rename(title: string): Promise<void>;
}>;

const MAX_LENGTH = 100;

/** A chat's title, which turns into a field when it is pressed. A failed save leaves the field as it is. */
export function TitleEditor({ title, savedTitle, rename }: Props) {
  const [text, setText] = useState<string>();
  const button = useRef<HTMLButtonElement>(null);
  const editor = useRef<HTMLDivElement>(null);
  const input = useRef<HTMLInputElement>(null);
  const track = useTrackAction();
  /** As the person saw it when they began, or tried again. */
  const [begun, setBegun] = useState({ savedTitle, rename });
  const save = useSingleMutation({ run: (request: () => Promise<void>) => request(), onSuccess: end });
  const isReplaced = save.isError && savedTitle !== begun.savedTitle;
  const failure = isReplaced ? rendererCopy["chat.tool.changed"] : rendererCopy["thread_settings.save_error"];
  const error = save.isError ? failure : undefined;
  useShakeOnError(input, error);

  const written = text?.trim();
  const isChanged = Boolean(written) && written !== savedTitle && written !== begun.savedTitle;
  const { request } = use(DialogFrameContext);
  useHoldDialogUnsaved(isChanged && !save.isPending);

  function begin() {
    save.reset();
    setBegun({ savedTitle, rename });
    flushSync(() => setText(savedTitle));
    input.current?.focus();
    input.current?.select();
  }

  function end() {
    // The person may be writing elsewhere by the time that the title is saved.
    const hasFocus = editor.current?.contains(document.activeElement);
    flushSync(() => setText(undefined));
    if (hasFocus) button.current?.focus();
  }

  function commit(typed: string) {
    const next = readableLine(typed);
    if (next === "" || save.isRunning()) return;
    // The first try knows only what the person saw: a title that somebody else has set since isn't replaced unseen.
    const seen = save.isError ? { savedTitle, rename } : begun;
    setBegun(seen);
    if (next === savedTitle || next === seen.savedTitle) end();
    else save.mutate(() => seen.rename(next));
  }

  function onKeyDown(event: KeyboardEvent<HTMLInputElement>) {
    // An input method's own Enter ends its composition.
    if (isComposing(event.nativeEvent)) return;
    if (event.key === "Enter") {
      event.preventDefault();
      commit(event.currentTarget.value);
    } else if (event.key === "Escape") {
      event.preventDefault();
      event.stopPropagation();
      if (save.isRunning()) return;
      if (isChanged) request(end);
      else end();
    }
  }

  if (text === undefined) {
    return (
      <h2 className={styles.title}>
        <button
          ref={button}
          type="button"
          dir="auto"
          className={classNames(styles.titleButton, FOCUS_RINGS.outside)}
          onClick={track("edit_title", begin)}
        >
          {title}
        </button>
      </h2>
    );
  }
  return (
    <div ref={editor} className={styles.editor}>
      <input
        ref={input}
        dir="auto"
        className={styles.titleInput}
        value={text}
        maxLength={MAX_LENGTH}
        readOnly={save.isPending}
        aria-label={rendererCopy["thread_settings.chat_title"]}
        autoComplete="off"
        enterKeyHint="done"
        onChange={({ target }) => setText(target.value)}
        onKeyDown={onKeyDown}
      />
      <Reveal open={isChanged || save.isPending} gap={12}>
        <Button
          size="small"
          loading={save.isPending}
          // The keys stay with the field.
          onMouseDown={(event) => event.preventDefault()}
          onClick={() => commit(text)}
        >
          {rendererCopy["common.action.save"]}
        </Button>
      </Reveal>
      <Reveal open={error !== undefined} gap={12}>
        <ValidationMessage>{error}</ValidationMessage>
        {isReplaced && <Text dir="auto">{savedTitle}</Text>}
      </Reveal>
    </div>
  );
}
