import { useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { useComposerPrefill } from "@/renderer/pages/window-context/panes/composer-prefill";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{ threadId: string; showsComposer: boolean }>;

/** Puts a text that waits for this chat into the composer, and asks first when that would cost a draft. */
export function PrefillReplacePrompt({ threadId, showsComposer }: Props) {
  const track = useTrackAction();
  const prefill = useComposerPrefill();
  const { actions } = useComposer();
  const isWaiting = useSyncExternalStore(
    prefill.subscribe,
    () => showsComposer && prefill.waitingFor(threadId) !== undefined,
  );
  const hasDraft = useComposerState(
    ({ text, items, cards }) => isWaiting && (text.trim() !== "" || items.length + cards.length > 0),
  );

  function replace(): void {
    const text = prefill.take(threadId);
    if (text !== undefined) actions.replaceDraft({ ...EMPTY_DRAFT, text });
  }
  const replaceUnasked = useEffectEvent(replace);
  useEffect(() => {
    if (isWaiting && !hasDraft) replaceUnasked();
  }, [isWaiting, hasDraft]);

  return (
    <ConfirmDialog
      open={hasDraft}
      onOpenChange={() => prefill.take(threadId)}
      title={rendererCopy["use_case.draft.replace_title"]}
      description={rendererCopy["use_case.draft.replace_message"]}
      confirmLabel={rendererCopy["use_case.draft.replace"]}
      cancelLabel={rendererCopy["use_case.draft.keep"]}
      onConfirm={track("replace_draft", replace)}
      onCancel={track("keep_draft")}
    />
  );
}
