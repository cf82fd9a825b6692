/*
 * Checks where the focus goes when a picture is reported from the gallery. `Chat` holds the
 * gallery's request and the report's subject as separate states, with both dialogs side by side,
 * so that one can close while the other opens. The API and the media loader are answered locally.
 */
import { useState } from "react";
import { expect, test } from "vitest";
import { page, userEvent } from "vitest/browser";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { ReportSubject } from "@/renderer/pages/people/moderation/moderation-api";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createMediaLoader } from "@/renderer/platform/media/media-loader";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import type { GalleryRequest } from "@/renderer/transcript/media/gallery-request";
import { MediaLoaderContext } from "@/renderer/transcript/media/media-contexts";
import { MediaGallery } from "@/renderer/transcript/media/media-gallery";
import { ReportMessageDialog } from "./report-message-dialog";

const REASONS = { items: [{ id: "spam", text: "Spam", required_comment: false }] };
const PICTURE = { id: "a", filename: "Beach", mimeType: "image/png", sizeBytes: 1 };
/**
 * Its attachment id is that of `PICTURE`, whose filename "Beach" is the name by which the test
 * finds the gallery's dialog.
 */
const SUBJECT: ReportSubject = {
  kind: "message",
  threadId: "t",
  messageId: "m",
  content: { kind: "attachment", attachmentId: "a", isVideo: false },
};

/**
 * Whatever is requested, the answer is the list of reasons.
 */
const { api } = playApi(() => REASONS);
const chat = { unfinished: createUnfinished(undefined, NEVER_ABORTED) };
const session = { api, queryClient: createQueryClient(), chat };

/**
 * Each fetch ends in a 404: the test needs the gallery, not the image itself.
 */
const loader = createMediaLoader({
  apiOrigin: "https://api.test",
  getToken: async () => "token",
  fetch: async () => new Response(null, { status: 404 }),
});

function Chat() {
  const [request, setRequest] = useState<GalleryRequest>();
  const [subject, setSubject] = useState<ReportSubject>();
  return (
    <MediaLoaderContext value={loader}>
      <button type="button" onClick={() => setRequest({ images: [PICTURE], index: 0 })}>
        Open
      </button>
      <ReportMessageDialog session={session} subject={subject} onClose={() => setSubject(undefined)} />
      <MediaGallery
        request={request}
        onReport={() => setSubject(SUBJECT)}
        onClose={() => setRequest(undefined)}
      />
    </MediaLoaderContext>
  );
}

test("a report from the viewer takes the keyboard, and gives it back to the picture", async () => {
  await renderScreen(<Chat />);
  const tile = page.getByRole("button", { name: "Open" });
  await tile.click();
  await page.getByRole("button", { name: "More", exact: true }).click();
  await page.getByRole("menuitem", { name: "Report" }).click();
  // Waits until the dialog's code and its reasons have loaded; the steps after this rely on both.
  await expect.element(page.getByRole("button", { name: "Spam" })).toBeVisible();
  await expect.element(page.getByRole("dialog", { name: "Beach" })).not.toBeInTheDocument();
  // Polled, because the focus may arrive after the dialog is visible. `closest` gives null while
  // the focused element is outside a dialog.
  await expect.poll(() => document.activeElement?.closest("[role=dialog]")).not.toBeNull();
  await userEvent.keyboard("{Escape}");
  // Asked without a name, so neither the report nor the gallery may be left.
  await expect.element(page.getByRole("dialog")).not.toBeInTheDocument();
  // The report was opened from within the gallery, which is gone by now, so the focus has to reach
  // the button that opened the gallery.
  await expect.element(tile).toHaveFocus();
});
