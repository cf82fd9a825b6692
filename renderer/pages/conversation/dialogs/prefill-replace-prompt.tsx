import { useEffect, useEffectEvent, useSyncExternalStore } from "react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import type { SetAside } from "@/renderer/composer/set-aside";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { ConfirmDialog } from "@/renderer/design/foundation/overlays/confirm-dialog";
import { isPageCovered, subscribePageCovers } from "@/renderer/design/foundation/overlays/page-covers";
import { useComposerPrefill } from "@/renderer/pages/window-context/panes/composer-prefill";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";

type Props = Readonly<{ threadId: string; showsComposer: boolean; setAside: Pick<SetAside, "add"> }>;

/**
 * Puts a text that waits for this chat into the composer, and asks first when a draft is there. Whichever of the two the
 * person doesn't choose is set aside.
 */
export function PrefillReplacePrompt({ threadId, showsComposer, setAside }: Props) {
  const track = useTrackAction();
  const prefill = useComposerPrefill();
  const { actions } = useComposer();
  // Whoever writes in a dialog over the chat isn't asked about what lies behind it.
  const isCovered = useSyncExternalStore(subscribePageCovers, isPageCovered);
  const isWaiting = useSyncExternalStore(
    prefill.subscribe,
    () => showsComposer && !isCovered && prefill.waitingFor(threadId) !== undefined,
  );
  const hasDraft = useComposerState(
    ({ text, items, cards }) => isWaiting && (text.trim() !== "" || items.length + cards.length > 0),
  );

  function replace(): void {
    const text = prefill.take(threadId);
    if (text !== undefined) actions.replaceDraft({ ...EMPTY_DRAFT, text });
  }
  function keep(): void {
    const text = prefill.take(threadId);
    if (text !== undefined) setAside.add({ ...EMPTY_DRAFT, text });
  }
  const replaceUnasked = useEffectEvent(replace);
  useEffect(() => {
    if (isWaiting && !hasDraft) replaceUnasked();
  }, [isWaiting, hasDraft]);

  return (
    <ConfirmDialog
      open={hasDraft}
      onOpenChange={keep}
      title={rendererCopy["use_case.draft.replace_title"]}
      confirmLabel={rendererCopy["use_case.draft.replace"]}
      cancelLabel={rendererCopy["use_case.draft.keep"]}
      onConfirm={track("replace_draft", replace)}
      onCancel={track("keep_draft")}
    />
  );
}
