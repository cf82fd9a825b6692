/*
 * Joins the composer's state to the attachment strip. Items and cards are read from the state, and
 * the strip is open while there is at least one of either and no sent message is being edited.
 * Removing, editing and retrying go straight to the composer's actions, while restoring a card
 * hands it back inside an otherwise empty draft.
 */
import { useState } from "react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { focusAfterRemoval } from "@/renderer/composer/frame/focus-after-removal";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useDisposal } from "@/renderer/design/foundation/hooks/use-disposal";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { ToastScope } from "@/renderer/design/foundation/notices/toast-provider";
import { AttachmentStrip } from "./attachment-strip";

/** What the message will carry besides its text. It folds away while a sent message is edited. */
export function ComposerStrip() {
  const { actions, meta } = useComposer();
  const items = useComposerState((state) => state.items);
  const cards = useComposerState((state) => state.cards);
  const isEditing = useComposerState((state) => state.editing !== undefined);
  const isOpen = !isEditing && items.length + cards.length > 0;
  // Closed passes undefined rather than empty lists, so the last contents can stay rendered while
  // the strip folds away.
  const shown = useLastDefined(isOpen ? { items, cards } : undefined);
  // Nothing can be given back to a composer that has gone.
  const [life] = useState(() => {
    // The initializer keeps one controller across renders. An aborted signal can't be reset, so it
    // ends only on disposal.
    const controller = new AbortController();
    return { signal: controller.signal, end: () => controller.abort() };
  });
  useDisposal(life.end);

  return (
    <Reveal open={isOpen} together>
      {shown && (
        <ToastScope signal={life.signal}>
          <AttachmentStrip
            {...shown}
            onRemove={actions.takeOut}
            onRemoveCard={actions.removeCard}
            onRestoreCard={(card) => actions.takeBack({ ...EMPTY_DRAFT, pastedTexts: [card] })}
            onFocusLeft={(event) => focusAfterRemoval(event, meta)}
            onEditCard={actions.editCard}
            onRetry={actions.retry}
            draftParts={meta.draftParts}
          />
        </ToastScope>
      )}
    </Reveal>
  );
}
