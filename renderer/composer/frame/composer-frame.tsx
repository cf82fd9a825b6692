import type { ReactNode } from "react";
import { useMemo } from "react";
import { toLinkPreview } from "@/renderer/chat/model/link-preview";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import type { ComposerState } from "@/renderer/composer/composer-model";
import { SendCelebration } from "@/renderer/composer/emoji/send-celebration";
import { useSendAction } from "@/renderer/composer/use-send-action";
import { isFromPortal } from "@/renderer/design/composites/events/is-from-portal";
import { useShakeOnError } from "@/renderer/design/composites/fields/use-shake-on-error";
import { LinkCard } from "@/renderer/transcript/links/link-card";
import { HasAnsweredContext } from "@/renderer/transcript/transcript-contexts";
import styles from "./composer-frame.module.css";
import { useLineFit } from "./use-line-fit";

type Props = Readonly<{
  /** What shares the row with the composer. */
  beside?: ReactNode;
  children: ReactNode;
}>;

/** A pill while one line of text is all that it holds, else a box with the controls in a row of their own. */
export function ComposerFrame({ beside, children }: Props) {
  const { meta } = useComposer();
  const send = useSendAction();
  const fitsLine = useLineFit();
  const isCompact = useComposerState((state) => !hasRowsAboveField(state) && fitsLine(state.text));
  const failure = useComposerState(({ notice }) =>
    notice?.reason === "sendFailed" ? notice.reason : undefined,
  );
  useShakeOnError(meta.bar, failure);

  const form = (
    <form
      method="dialog"
      ref={meta.bar}
      data-mode={isCompact ? "compact" : "expanded"}
      className={styles.frame}
      onSubmit={(event) => {
        // The dialog of a pasted text is declared in here, and saving it must not send the message.
        if (isFromPortal(event)) return;
        event.preventDefault();
        send();
      }}
      onKeyDown={(event) => {
        const { key, ctrlKey, metaKey, target } = event;
        const isLetter = key.length === 1 && key !== " " && !ctrlKey && !metaKey;
        // The field has the focus by the time that the letter is written.
        if (isLetter && !isFromPortal(event) && !(target as Element).matches(":read-write"))
          meta.field.current?.focus();
      }}
      onMouseDown={(event) => {
        // The whole frame looks like the field, so a press on its margins acts like one on the field.
        if (event.target !== event.currentTarget) return;
        event.preventDefault();
        meta.field.current?.focus();
      }}
    >
      <PastedLinkCard />
      {children}
      <SendCelebration />
    </form>
  );
  return (
    <div className={styles.row}>
      {form}
      {beside && <div className={styles.beside}>{beside}</div>}
    </div>
  );
}

function PastedLinkCard() {
  const pasted = useComposerState(shownPreview);
  const preview = useMemo(() => pasted && toLinkPreview(pasted), [pasted]);
  return (
    preview && (
      <div className={styles.preview}>
        {/* What stands here was fetched for the person already. */}
        <HasAnsweredContext value={true}>
          <LinkCard preview={preview} />
        </HasAnsweredContext>
      </div>
    )
  );
}

function hasRowsAboveField({ editing, replyTo, pastedPreview, items, cards }: ComposerState): boolean {
  return !!(editing || replyTo || pastedPreview) || items.length > 0 || cards.length > 0;
}

function shownPreview({ editing, pastedPreview, items, cards }: ComposerState) {
  return editing || items.length > 0 || cards.length > 0 ? undefined : pastedPreview;
}
