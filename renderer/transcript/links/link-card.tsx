/*
 * Shows one link preview in one of three ways: nothing when `webAddress` rejects its address, a
 * player when `embedPlayerOf` yields one, else a card. `LinkCard` first strips the image and the
 * player address unless `HasAnsweredContext` is set, so the choice below it follows from the
 * stripped copy. The card is then either a single link or, when the preview names a known action,
 * a box with links and a button that share one destination.
 */
import { use } from "react";
import { type LinkPreview, mapsSearchQueryOf } from "@/renderer/chat/model/link-preview";
import { useHostCapabilities } from "@/renderer/transcript/host-capabilities";
import { webAddress } from "@/renderer/transcript/media/media-addresses";
import { useSafeLink } from "@/renderer/transcript/rich-text/use-safe-link";
import { HasAnsweredContext } from "@/renderer/transcript/transcript-contexts";
import { LinkActionButton, useLinkAction } from "./link-action-button";
import styles from "./link-card.module.css";
import { LinkInlineEmbed, LinkVideoEmbed } from "./link-embeds";
import { LinkPreviewText } from "./link-preview-text";
import { LinkThumbnail } from "./link-thumbnail";
import { embedPlayerOf, hasPicture, type PreviewAction, postTextOf, previewActionOf } from "./preview-facts";
import { PreviewImage } from "./preview-image";

type Props = Readonly<{ preview: LinkPreview }>;

type Destination = ReturnType<typeof useSafeLink>;

/** A link's preview: a player where its site has one that the page allows, else a card. */
export function LinkCard({ preview: given }: Props) {
  // A picture or a player is asked from the site, which may be the sender's own.
  const preview = use(HasAnsweredContext) ? given : { ...given, image: undefined, embedUrl: undefined };
  // Called before the early return, since a hook has to run on every render in the same order.
  const destination = useSafeLink(preview.url);
  if (!webAddress(preview.url)) return null;
  const player = embedPlayerOf(preview);
  if (!player) return <PreviewCard preview={preview} destination={destination} />;
  const Embed = player.kind === "video" ? LinkVideoEmbed : LinkInlineEmbed;
  return <Embed preview={preview} player={player} link={destination.link} />;
}

function PreviewCard({ preview, destination }: Props & Readonly<{ destination: Destination }>) {
  const action = previewActionOf(preview);
  const post = postTextOf(preview);
  // False for a compact preview even if it has an image; `LinkThumbnail` shows that image small
  // instead.
  const picture = hasPicture(preview) && <CardPicture preview={preview} />;
  // Post text alone is enough for the rich form: a post without an image has its quote and no
  // thumbnail, while a plain page without an image becomes compact.
  const form = picture || post ? "rich" : "compact";
  const quote = post && (
    <span className={styles.post} dir="auto">
      {post}
    </span>
  );
  const words = (
    <>
      {form === "compact" && <LinkThumbnail preview={preview} />}
      <LinkPreviewText preview={preview} marked={hasPicture(preview)} />
    </>
  );

  // With no button inside, the whole card can be one link. A button may not sit inside a link, so
  // the other layout links the picture and the words separately.
  if (!action) {
    return (
      <a {...destination.link} className={styles.card} data-form={form}>
        {picture}
        {quote}
        <span className={styles.row}>{words}</span>
      </a>
    );
  }
  return (
    <div className={styles.card} data-form={form}>
      {/* biome-ignore-start lint/a11y/useAnchorContent: for the pointer only, above the same link with words */}
      {picture && (
        <a {...destination.link} tabIndex={-1} aria-hidden>
          {picture}
        </a>
      )}
      {/* biome-ignore-end lint/a11y/useAnchorContent: see above */}
      {quote}
      <div className={styles.row}>
        <a {...destination.link} className={styles.link}>
          {words}
        </a>
        <LinkPreviewAction preview={preview} action={action} open={destination.open} />
      </div>
    </div>
  );
}

/**
 * A picture at least as tall as it is wide is shown whole, so 600 × 600 is, while 1200 × 630 fills
 * the box.
 */
function CardPicture({ preview: { image } }: Props) {
  return (
    <span className={styles.media} data-shape="card">
      <PreviewImage url={image?.url} isWhole={image && image.width <= image.height} />
    </span>
  );
}

function LinkPreviewAction({
  preview,
  action,
  open,
}: Props & Readonly<{ action: PreviewAction; open(): void }>) {
  const { openMaps } = useHostCapabilities();
  const run = useLinkAction(preview, action, () => {
    // Anything but directions, an address without a search query, or a host without `openMaps`
    // falls through to opening the link itself.
    const address = action === "directions" && mapsSearchQueryOf(preview.url);
    if (address && openMaps) openMaps({ kind: "directions", address });
    else open();
  });
  return <LinkActionButton action={action} onClick={run} />;
}
