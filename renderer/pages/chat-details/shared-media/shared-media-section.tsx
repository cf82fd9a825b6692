/*
 * Joins the shared media of a chat into one page: buildSharedMediaView turns the inputs and the
 * page's state into tabs, rows and a status, SharedMediaList draws them, and a gallery opens over
 * them. The chosen tab and the fact that something has shown are kept here and fed into the next
 * build. Rows and surroundings keep their identity between renders so that memoized rows can be
 * skipped.
 */
import { type ReactNode, useMemo, useState } from "react";
import type { SharedMediaKind } from "@/renderer/chat/model/shared-media";
import { GlassRadioField } from "@/renderer/design/composites/fields/glass-radio-field";
import { useTrackAction } from "@/renderer/design/foundation/analytics/use-track-action";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { useStableRows } from "@/renderer/pages/chat-list/model/use-stable-rows";
import { rendererCopy } from "@/renderer/platform/localization/renderer-copy";
import type { ParticipantsByThreadId } from "@/renderer/threads/members/participants-reader";
import type { GalleryRequest } from "@/renderer/transcript/media/gallery-request";
import { MediaGallery } from "@/renderer/transcript/media/media-gallery";
import { SharedMediaList } from "./shared-media-list";
import { SharedMediaRowView, type SharedMediaSurroundings } from "./shared-media-row-view";
import { SharedMediaStatusView } from "./shared-media-status-view";
import {
  buildSharedMediaView,
  canLoadMore,
  type SharedMedia,
  type SharedMediaRow,
  type SharedMediaTab,
} from "./shared-media-view";

export type SharedMediaInputs = SharedMedia &
  Readonly<{
    /** Of the groups. */
    participants: ParticipantsByThreadId;
    /**
     * Asks for the next part of one kind. Groups are no such kind, as they come whole.
     */
    loadMore(kind: SharedMediaKind): void;
    /** Reads again what has failed. */
    retry(): void;
  }>;

type Props = Readonly<{
  header: ReactNode;
  /** Nothing shows below it until it has grown. */
  headerGrows?: boolean;
  inputs: SharedMediaInputs;
  viewerId: string;
  openThread(threadId: string): void;
}>;

/** A page that goes on below its header with all that was shared in a chat. */
export function SharedMediaSection({ header, headerGrows, inputs, viewerId, openThread }: Props) {
  // Fixed for as long as the page is mounted, so month headings don't change under the viewer when
  // a new month begins.
  const [openedAt] = useState(() => new Date());
  // Can differ from the selected tab: when the chosen one has no items, another is shown, and the
  // choice is kept.
  const [chosen, setChosen] = useState<SharedMediaTab>();
  // Once true it stays so, and a kind that is still being read no longer holds back the others.
  const [hasShown, setHasShown] = useState(false);
  const track = useTrackAction();

  const { tabs, selected, status, ...view } = buildSharedMediaView(inputs, {
    chosen,
    openedAt,
    hasShown,
    headerGrows,
  });
  // Takes over the earlier row objects where it can, which the memoized row view relies on.
  const rows = useStableRows(view.rows);
  // Setting state while rendering makes React render again at once, before anything is painted.
  // Each of these two conditions turns false by its own update, so it can't loop.
  if (!hasShown && (selected || status)) setHasShown(true);
  // It stays when tabs before it appear, and comes back with its items.
  if (!chosen && selected) setChosen(selected);

  const { gallery, openMedia, closeGallery } = useMediaGallery(rows);
  // Callers may pass a new function on each render, which would otherwise make new surroundings
  // and redraw all rows.
  const showThread = useStableCallback(openThread);
  const { participants } = inputs;
  const surroundings = useMemo(
    (): SharedMediaSurroundings => ({ viewerId, participants, openMedia, openThread: showThread }),
    [viewerId, participants, openMedia, showThread],
  );

  // Serves both the end of the list and the retry after a failed continuation. It does nothing
  // without a tab or on the groups.
  function loadMore() {
    if (selected && selected !== "groups") inputs.loadMore(selected);
  }

  return (
    <>
      <SharedMediaList
        header={header}
        tabs={
          selected && (
            <GlassRadioField
              material="glass"
              label={rendererCopy["thread_settings.shared_media.title"]}
              options={tabs.map((tab) => ({
                value: tab,
                label: rendererCopy[`thread_settings.shared_media.${tab}`],
              }))}
              value={selected}
              onValueChange={(tab) => track("shared_media_tab", setChosen, { tab })(tab)}
            />
          )
        }
        selected={selected}
        rows={rows}
        renderRow={(row) => <SharedMediaRowView row={row} surroundings={surroundings} />}
        status={
          <SharedMediaStatusView
            status={status}
            retry={
              selected
                ? track("shared_media_load_more_retry", loadMore)
                : track("shared_media_retry", inputs.retry)
            }
          />
        }
        onEnd={selected && selected !== "groups" && canLoadMore(inputs[selected]) ? loadMore : undefined}
      />
      <MediaGallery request={gallery} onClose={closeGallery} />
    </>
  );
}

/** Leafs through all pictures and videos, from the one that was pressed. */
function useMediaGallery(rows: readonly SharedMediaRow[]) {
  // Holds the pictures as they were at the press; rows that load later don't join an open gallery.
  const [gallery, setGallery] = useState<GalleryRequest>();
  // Other rows are skipped, so an index here isn't a row index: for a picture, a GIF and a video,
  // the video is at 1. The row key replaces the attachment's id, so two rows with the same file
  // are told apart.
  const openMedia = useStableCallback((rowKey: string, origin?: HTMLElement) => {
    // The same file may have been sent twice.
    const images = rows.flatMap((row) =>
      row.kind === "image" || row.kind === "video" ? [{ ...row.attachment, id: row.key }] : [],
    );
    // A key that is no longer among the rows gives -1, and nothing opens.
    const index = images.findIndex(({ id }) => id === rowKey);
    if (index >= 0) setGallery({ images, index, origin });
  });
  return { gallery, openMedia, closeGallery: () => setGallery(undefined) };
}
