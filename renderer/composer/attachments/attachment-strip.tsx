/*
 * Shows a message's uploads and pasted texts as one row of tiles, each with a button to remove it.
 * Both kinds are brought into one `Tile` shape, so that animation and focus are handled in one
 * place. A removal picks the next focus, then calls the tile's own `remove`, which tells the owner
 * and offers the thing back. Pictures open in the gallery, pasted texts in an editor whose unsaved
 * changes are kept in `draftParts` under the card's id, until the editor closes or the card is
 * gone for good.
 */
import { type AnimationEvent, type MouseEvent, type ReactNode, useState } from "react";
import type { PastedText } from "@/renderer/chat/model/draft";
import { CARD_CHANGES, type DraftPartStore } from "@/renderer/chat/outbox/draft-parts";
import { useOfferBack } from "@/renderer/composer/frame/use-offer-back";
import { firstWords } from "@/renderer/composer/paste/pasted-text";
import type { TakenItem, UploadItem } from "@/renderer/composer/upload-item";
import { focusElement } from "@/renderer/design/composites/dialogs/focus";
import { IconButton } from "@/renderer/design/foundation/buttons/icon-button";
import { CloseIcon } from "@/renderer/design/foundation/icons/icons";
import { prefersReducedMotion } from "@/renderer/design/foundation/motion/reduced-motion";
import { useAnimatedItems } from "@/renderer/design/foundation/motion/use-animated-items";
import { useOpenedOnDemand } from "@/renderer/design/foundation/on-demand/use-opened-on-demand";
import { classNames } from "@/renderer/design/foundation/styles/class-names";
import { SCROLL_FADE_STYLES } from "@/renderer/design/foundation/styles/style-sets";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import { onDemand } from "@/renderer/platform/on-demand";
import { ToolActivityChip } from "@/renderer/transcript/files/file-chip";
import { filePresentation } from "@/renderer/transcript/files/file-presentation";
import { pastedTextLabel, wordCountLine } from "@/renderer/transcript/files/pasted-text-labels";
import type { GalleryItem, GalleryRequest } from "@/renderer/transcript/media/gallery-request";
import { MediaGallery } from "@/renderer/transcript/media/media-gallery";
import styles from "./attachment-strip.module.css";
import { UploadImageTile } from "./upload-image-tile";
import { useCardKeys } from "./use-card-keys";

/**
 * The lists belong to the caller: the row reports what was pressed, and shows the result when new
 * `items` or `cards` come in.
 */
type Props = Readonly<{
  items: readonly UploadItem[];
  /** What it answers is offered back. */
  onRemove(itemId: string): TakenItem | undefined;
  onRetry(itemId: string): void;
  /** The long texts that were pasted, where there may be any. */
  cards?: readonly PastedText[];
  /**
   * Unlike `onRemove` it answers nothing, as the tile still holds the card and can pass it to
   * `onRestoreCard`.
   */
  onRemoveCard?(cardId: string): void;
  /** For a card whose removal was a slip. */
  onRestoreCard?(card: PastedText): void;
  /** False refuses the text as too long. */
  onEditCard?(cardId: string, text: string): boolean;
  /** After a removal by pointer, or of the last one by key. */
  onFocusLeft?(event: MouseEvent): void;
  /** Keeps what is being changed in a card. */
  draftParts?: DraftPartStore;
}>;

/**
 * One shared array: a default of `[]` in the parameters would be a new one at each render.
 */
const NO_CARDS: readonly PastedText[] = [];

/**
 * What uploads and cards have in common. The `key` has to stay the same while the tile is shown,
 * or React would build it anew and drop its focus. The `name` tells apart the remove buttons,
 * whose labels are alike within a kind.
 */
type Tile = Readonly<{ key: string; name: string; content: ReactNode; removeLabel: string; remove(): void }>;

const TITLE_CHARACTERS = 80;
/**
 * A phase that is added to the uploads needs an entry here too, otherwise its chip gets
 * `undefined`.
 */
const CHIP_PHASES = {
  preparing: "inFlight",
  uploading: "inFlight",
  uploaded: "ready",
  failed: "failed",
} as const;

const pastedTextEditor = onDemand(() => import("./pasted-text-editor"));

/** The row of a message's pictures, files and pasted texts. */
export function AttachmentStrip({
  items,
  onRemove,
  onRetry,
  cards = NO_CARDS,
  onRemoveCard,
  onRestoreCard,
  onEditCard,
  onFocusLeft,
  draftParts,
}: Props) {
  const offerBack = useOfferBack();
  const [gallery, setGallery] = useState<GalleryRequest>();
  // The card as it was when its chip was pressed: its text fills the editor, and its id names the
  // card to be saved.
  const [edited, setEdited] = useState<PastedText>();
  const cardKeys = useCardKeys(cards);
  const editor = useOpenedOnDemand(pastedTextEditor, edited !== undefined, () => setEdited(undefined), {
    startsAtField: true,
  });
  // Reading, writing and clearing all build the key here, so that they meet the same entry.
  const changesTo = ({ id }: PastedText) => ({ kind: CARD_CHANGES, id });

  // The place is sought among the gallery's pictures, not among `items`: after a PDF and a first
  // picture, a second one is at 2 in the row but at 1 in the gallery. A picture without an address
  // yet is missing there, gets -1 and opens nothing.
  function openPicture({ id }: UploadItem, origin: HTMLElement): void {
    const images = items.flatMap(galleryItemOf);
    const index = images.findIndex((image) => image.id === id);
    if (index >= 0) setGallery({ images, index, origin });
  }

  const itemTile = (item: UploadItem): Tile => ({
    key: item.id,
    name: item.filename,
    content:
      item.kind === "image" ? (
        <UploadImageTile
          item={item}
          onOpen={(origin) => openPicture(item, origin)}
          onRetry={() => onRetry(item.id)}
        />
      ) : (
        <FileChip item={item} onRetry={() => onRetry(item.id)} />
      ),
    removeLabel: rendererCopy["chat.composer.remove_attachment"],
    remove() {
      const taken = onRemove(item.id);
      // Without an answer there is nothing to bring back, and no offer is made.
      if (taken) offerBack(item.filename, taken.restore, taken.forget);
    },
  });
  const cardTile = (card: PastedText): Tile => ({
    key: cardKeys.get(card.id) ?? card.id,
    name: firstWords(card.text, TITLE_CHARACTERS),
    content: <PastedTextChip card={card} onOpen={() => setEdited(card)} />,
    removeLabel: rendererCopy["chat.composer.pasted_text.remove"],
    remove() {
      // Set by a restore, so that the last callback spares the card's unsaved changes. Without it,
      // a card brought back would have lost them.
      let isBack = false;
      onRemoveCard?.(card.id);
      const restore = () => {
        isBack = true;
        onRestoreCard?.(card);
      };
      offerBack(firstWords(card.text, TITLE_CHARACTERS), restore, () => {
        if (!isBack) draftParts?.set(changesTo(card), undefined);
      });
    },
  });
  function remove(tile: Tile, event: MouseEvent<HTMLElement>): void {
    // A click made by key has a `detail` of 0, while a pointer's counts from 1. The neighbour is
    // looked up before the removal, as long as the button still has its place in the row.
    const neighbour = event.detail === 0 ? removalBeside(event.currentTarget) : undefined;
    tile.remove();
    // After a pointer's click, or where no other tile is left, the caller decides where the focus
    // goes.
    if (!focusElement(neighbour)) onFocusLeft?.(event);
  }

  // Uploads come before cards, whatever the order in which they were added. A tile on its way out
  // can still be in this list; it is made inert, so that it can't be pressed again.
  const tiles = useAnimatedItems([...items.map(itemTile), ...cards.map(cardTile)]);

  return (
    <>
      <ul
        aria-label={rendererCopy["chat.attach.tray"]}
        className={classNames(styles.strip, SCROLL_FADE_STYLES.horizontal)}
      >
        {tiles.map(({ item: tile, isLeaving, props }) => (
          <li
            key={tile.key}
            {...props}
            inert={isLeaving}
            className={styles.tile}
            onAnimationEnd={showArrived}
          >
            {tile.content}
            <IconButton
              label={tile.removeLabel}
              aria-description={tile.name}
              variant="inverse"
              className={styles.remove}
              onClick={(event) => remove(tile, event)}
            >
              <CloseIcon size={12} />
            </IconButton>
          </li>
        ))}
      </ul>
      <MediaGallery request={gallery} showsActions={false} onClose={() => setGallery(undefined)} />
      {editor && (
        <editor.PastedTextEditor
          text={edited?.text}
          changes={edited && draftParts?.get(changesTo(edited))}
          onChange={(changes) => edited && draftParts?.set(changesTo(edited), changes)}
          onSave={(text) => edited !== undefined && onEditCard?.(edited.id, text) === true}
          onClose={() => {
            // Closing ends the unsaved changes, whether they were saved or given up. An editor
            // that is merely unmounted with the page leaves them in place for the next time.
            if (edited) draftParts?.set(changesTo(edited), undefined);
            setEdited(undefined);
          }}
        />
      )}
    </>
  );
}

/** The next tile's, or else that of the one before. */
function removalBeside(button: HTMLElement): Element | undefined {
  // Tiles on their way out are inert and don't count; otherwise quick removals would lead the
  // focus to one that is about to vanish.
  const buttons = [...(button.closest("ul")?.querySelectorAll(`li:not([inert]) > .${styles.remove}`) ?? [])];
  const place = buttons.indexOf(button);
  // Of three buttons, the one at 1 leads to 2, and the one at 2 finds nothing at 3 and goes back
  // to 1. A single button has neither, which gives `undefined`.
  return buttons[place + 1] ?? buttons[place - 1];
}

/**
 * Can be pressed only after a failure, which tries the upload again. Once there is a receipt, the
 * chip presents that instead of the local item.
 */
function FileChip({ item, onRetry }: Readonly<{ item: UploadItem; onRetry(): void }>) {
  const { filename, phase, receipt } = item;
  const isFailed = phase === "failed";
  return (
    <ToolActivityChip
      presentation={filePresentation(receipt ?? item)}
      phase={CHIP_PHASES[phase]}
      label={isFailed ? rendererCopy["chat.attach.upload_failed"]({ filename }) : filename}
      onClick={isFailed ? onRetry : undefined}
    />
  );
}

/**
 * There is nothing to upload for a pasted text, so the chip is `ready` from the start.
 */
function PastedTextChip({ card, onOpen }: Readonly<{ card: PastedText; onOpen(): void }>) {
  const title = firstWords(card.text, TITLE_CHARACTERS);
  return (
    <ToolActivityChip
      presentation={{ kind: "text", title, detail: wordCountLine(card.wordCount) }}
      phase="ready"
      label={pastedTextLabel(card.wordCount)}
      onClick={onOpen}
    />
  );
}

/**
 * Answers a list of one or none, so that `flatMap` filters and converts in one go.
 */
function galleryItemOf({ id, kind, filename, sizeBytes = 0, objectUrl, receipt }: UploadItem): GalleryItem[] {
  if (kind !== "image" || !(objectUrl || receipt?.url)) return [];
  // The order matters. A receipt's `image/png` replaces the assumed `image/jpeg`, but the item's
  // own `id` comes after the receipt's, because `openPicture` searches by it.
  return [{ filename, sizeBytes, mimeType: "image/jpeg", ...receipt, id, objectUrl }];
}

/** In a full row a new tile would land out of sight. */
function showArrived({ target, currentTarget: tile }: AnimationEvent<HTMLElement>): void {
  // Animation events bubble, so the end of one inside the tile must not count as its arrival. An
  // inert tile is leaving, and scrolling to it would be wrong.
  if (target !== tile || tile.inert) return;
  const behavior = prefersReducedMotion() ? "instant" : "smooth";
  tile.scrollIntoView({ behavior, block: "nearest", inline: "nearest" });
}
