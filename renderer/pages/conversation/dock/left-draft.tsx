/*
 * Shows a preview of what the composer still holds and copies the whole of it on request. It reads
 * the composer's state from context, so that state has to outlive the composer's own view.
 */
import { useComposerState } from "@/renderer/composer/composer-context";
import { previewOf } from "@/renderer/composer/preview-of";
import { Notice } from "@/renderer/design/composites/fields/notice";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useCopyText } from "@/renderer/design/foundation/notices/use-copy-text";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import styles from "./conversation-dock.module.css";

/** For somebody whose composer went while they wrote, and may not come back: they can take their words elsewhere. */
export function LeftDraft() {
  const track = useTrackAction();
  const copy = useCopyText({ message: rendererCopy["common.copied"] }, rendererCopy["common.copy_failed"]);
  const text = useComposerState((state) => state.text);
  const cards = useComposerState((state) => state.cards);
  // Blank parts are dropped, but the others keep their own spaces and line breaks. With the text
  // "Hi" and cards holding " " and "Plan", the copy is "Hi", a blank line and "Plan". With nothing
  // left, no notice is drawn.
  const texts = [text, ...cards.map((card) => card.text)].filter((each) => each.trim() !== "");
  if (texts.length === 0) return null;
  const written = texts.join("\n\n");
  return (
    <div className={styles.leftDraft}>
      <Notice
        tone="plain"
        action={{
          label: rendererCopy["chat.message.menu.copy"],
          onClick: track("stranded_draft_copy", () => void copy(written)),
        }}
      >
        {rendererCopy["chat.draft.set_aside"]({ draft: previewOf(written) })}
      </Notice>
    </div>
  );
}
