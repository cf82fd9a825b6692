import { useComposer, useComposerState } from "@/renderer/composer/composer-context";
import { focusAfterRemoval } from "@/renderer/composer/frame/focus-after-removal";
import { Reveal } from "@/renderer/design/composites/dialogs/reveal";
import { useLastDefined } from "@/renderer/design/foundation/hooks/use-last-defined";
import { AttachmentStrip } from "./attachment-strip";

/** What the message will carry besides its text. It folds away while a sent message is edited. */
export function ComposerStrip() {
  const { actions, meta } = useComposer();
  const items = useComposerState((state) => state.items);
  const cards = useComposerState((state) => state.cards);
  const isEditing = useComposerState((state) => state.editing !== undefined);
  const isOpen = !isEditing && items.length + cards.length > 0;
  const shown = useLastDefined(isOpen ? { items, cards } : undefined);

  return (
    <Reveal open={isOpen} together>
      {shown && (
        <AttachmentStrip
          {...shown}
          onRemove={actions.remove}
          onRemoveCard={actions.removeCard}
          onFocusLeft={(event) => focusAfterRemoval(event, meta)}
          onEditCard={actions.editCard}
          onRetry={actions.retry}
          draftParts={meta.draftParts}
        />
      )}
    </Reveal>
  );
}
