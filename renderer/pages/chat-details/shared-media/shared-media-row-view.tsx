/*
 * Turns one row of shared media into what is drawn for it, chosen by the row's kind: tiles for
 * pictures, videos and GIFs, and full rows or headings for the rest. Pictures and videos open
 * through the surroundings by row key and groups by thread id, while files and links open through
 * hooks of their own. Presses on all but GIFs and month headings are reported from here.
 */
import { memo } from "react";
import type { MessageAttachment } from "@/renderer/chat/model/attachment";
import { siteOf } from "@/renderer/chat/model/link-preview";
import type { Thread } from "@/renderer/chat/model/thread";
import { threadDisplayTitle } from "@/renderer/chat/model/thread-names";
import { Row } from "@/renderer/design/composites/fields/row";
import { SectionHeading } from "@/renderer/design/composites/fields/section-heading";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { SIZES } from "@/renderer/design/foundation/tokens/tokens";
import { dayFormat } from "@/renderer/platform/localization/formats";
import { memoizeByLocale } from "@/renderer/platform/localization/regional-locale";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ParticipantsByThreadId } from "@/renderer/threads/members/participants-reader";
import { ThreadParticipantsAvatar } from "@/renderer/threads/members/thread-participants-avatar";
import { FILE_KIND_STYLES } from "@/renderer/transcript/files/file-kinds";
import { filePresentation } from "@/renderer/transcript/files/file-presentation";
import { useFileOpener } from "@/renderer/transcript/files/use-file-opener";
import { LinkThumbnail } from "@/renderer/transcript/links/link-thumbnail";
import { GifTile } from "@/renderer/transcript/media/gif-tile";
import { MediaImageTile } from "@/renderer/transcript/media/media-image-tile";
import { MediaVideoTile } from "@/renderer/transcript/media/media-video-tile";
import { plainPreviewText } from "@/renderer/transcript/rich-text/plain-preview-text";
import { useSafeLink } from "@/renderer/transcript/rich-text/use-safe-link";
import styles from "./shared-media.module.css";
import type { SharedMediaRow } from "./shared-media-view";

/**
 * What all rows share. It is one object so that the memoized row has a single thing to compare,
 * and it should keep its identity while nothing in it changes.
 */
export type SharedMediaSurroundings = Readonly<{
  viewerId: string;
  /**
   * Looked up by thread id for the rows of groups.
   */
  participants: ParticipantsByThreadId;
  /** `origin` is the tile from which a picture grows. */
  openMedia(rowKey: string, origin?: HTMLElement): void;
  openThread(threadId: string): void;
}>;

type Props = Readonly<{ row: SharedMediaRow; surroundings: SharedMediaSurroundings }>;

/**
 * The list item sets a tile's size, and the tile fills it.
 */
const FILLING = { inlineSize: "100%", blockSize: "100%" };
/** A third of the widest page. */
const TILE_PX = 171;

/**
 * Rendered again only when the row or the surroundings are another object, so scrolling doesn't
 * redraw the rows that stay in view. A row changed in place would go unnoticed.
 */
export const SharedMediaRowView = memo(function SharedMediaRowView({ row, surroundings }: Props) {
  const { openMedia } = surroundings;
  const track = useTrackAction();
  // Reports the kind along with the press and hands the pressed tile on to open.
  const trackTile = (open: (tile?: HTMLElement) => void) =>
    track("shared_media_item", open, { kind: row.kind });
  // Each kind returns, and a new kind needs a case here or it draws nothing.
  switch (row.kind) {
    case "image":
      return (
        <MediaImageTile
          image={row.attachment}
          frame={FILLING}
          previewSize={longerSideOf(row.attachment)}
          moreCount={0}
          onOpen={trackTile((tile) => openMedia(row.key, tile))}
        />
      );
    // Opens in the same gallery as pictures but passes no origin, so it doesn't grow from its
    // tile. It stays still in the grid.
    case "video":
      return (
        <MediaVideoTile
          video={row.attachment}
          frame={FILLING}
          autoPlays={false}
          moreCount={0}
          onOpen={trackTile(() => openMedia(row.key))}
        />
      );
    // Gets no open handler, and the gallery leaves GIFs out as well.
    case "gif":
      return <GifTile gif={row.gif} frame={FILLING} />;
    case "file":
      return <SharedFileRow {...row} />;
    case "month":
      return <SharedMonthHeading {...row} />;
    case "link":
      return <SharedLinkRow {...row} />;
    case "group":
      return <SharedGroupRow thread={row.thread} surroundings={surroundings} />;
  }
});

/** Of the preview that covers a square tile. */
function longerSideOf({ width, height }: MessageAttachment): number {
  // A tile is covered by the shorter side, so the longer one must be larger by the ratio of the
  // two. At 1600 by 900 that is 171 × 16 / 9 = 304, and the same for 900 by 1600. With a missing
  // or zero side the picture is taken as square, which also avoids dividing by zero.
  return width && height ? TILE_PX * Math.max(width / height, height / width) : TILE_PX;
}

/**
 * The fields of one kind of row. The key and kind are left out because the components get a row
 * spread into their props, and React keeps key for itself.
 */
type Of<Kind extends SharedMediaRow["kind"]> = Omit<Extract<SharedMediaRow, { kind: Kind }>, "key" | "kind">;

function SharedFileRow({ attachment, sentAt }: Of<"file">) {
  // The phase drives the row: in flight it is busy, and after a failure the error replaces the
  // size and day. The preview is rendered beside the row, not inside it.
  const { phase, press, preview } = useFileOpener(attachment);
  const { kind, title, detail } = filePresentation(attachment);
  const { Glyph, hue } = FILE_KIND_STYLES[kind];
  const track = useTrackAction();
  return (
    <>
      <Row
        leading={<Glyph size={20} style={{ color: hue }} />}
        title={<bdi>{attachment.document?.title || title}</bdi>}
        detail={
          phase === "failed"
            ? rendererCopy["common.error.generic.desc"]
            : [detail, dayFormat().format(sentAt)].filter(Boolean).join(" · ")
        }
        busy={phase === "inFlight"}
        onClick={track("shared_media_file", press)}
      />
      {preview}
    </>
  );
}

/**
 * The year is named only when the row asks for it, as "December 2025" against "March".
 */
function SharedMonthHeading({ month, showsYear }: Of<"month">) {
  return (
    <SectionHeading className={styles.month}>
      {monthFormat()[showsYear ? "withYear" : "alone"].format(month)}
    </SectionHeading>
  );
}

/**
 * Both formats are made together for a locale and then shared by all headings, as building an Intl
 * format is slow compared with using it.
 */
const monthFormat = /* @__PURE__ */ memoizeByLocale((locale) => ({
  alone: new Intl.DateTimeFormat(locale, { month: "long" }),
  withYear: new Intl.DateTimeFormat(locale, { month: "long", year: "numeric" }),
}));

function SharedLinkRow({ link }: Of<"link">) {
  const { url = "", preview } = link ?? {};
  const { open } = useSafeLink(url);
  const track = useTrackAction();
  // Where no site can be told from the address, the address itself stands in.
  const host = siteOf(url) || url;
  // Without a title of its own the link goes by its host, and the detail then leaves the host out.
  // A page titled "Recipes" shows "a.example · words" below it, while an untitled one shows
  // a.example and then just the words.
  const title = preview?.title || host;
  const words = plainPreviewText(preview?.remainingText ?? "");
  return (
    <Row
      leading={<LinkThumbnail preview={preview} />}
      title={<bdi>{title}</bdi>}
      detail={[title !== host && host, words].filter(Boolean).join(" · ")}
      onClick={track("shared_media_link", open)}
    />
  );
}

function SharedGroupRow({
  thread,
  surroundings,
}: Readonly<{ thread: Thread }> & Pick<Props, "surroundings">) {
  const { participants, viewerId, openThread } = surroundings;
  // May be undefined when the map has no entry for the group. The count below doesn't depend on
  // it: it comes from the thread's own ids, where a repeated id counts once.
  const members = participants.get(thread.id);
  const track = useTrackAction();
  return (
    <Row
      leading={
        <ThreadParticipantsAvatar
          thread={thread}
          participants={members}
          currentUserId={viewerId}
          size={SIZES.compactList}
        />
      }
      title={<bdi>{threadDisplayTitle(thread, members, viewerId)}</bdi>}
      detail={rendererCopy["members.count"]({ count: new Set(thread.participantIds).size })}
      onClick={track("shared_media_group", () => openThread(thread.id))}
    />
  );
}
