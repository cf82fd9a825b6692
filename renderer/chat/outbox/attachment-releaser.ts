import { logSetback } from "@/renderer/chat/store/log";
import { createMutex } from "@/renderer/platform/async/mutex";
import type { Drafts } from "./drafts";
import type { SharedRecords } from "./shared-records";
import type { createUnfinished } from "./unfinished";

/** Gives back uploads that will never be sent. */
export type AttachmentReleaser = Readonly<{ release(attachmentId: string): void; repeatFailed(): void }>;

type Needs = Readonly<{
  records: SharedRecords;
  drafts: Drafts;
  unfinished: Pick<ReturnType<typeof createUnfinished>, "holds">;
  deleteUpload(attachmentId: string): Promise<unknown>;
  signal: AbortSignal;
}>;

export function createAttachmentReleaser({
  records,
  drafts,
  unfinished,
  deleteUpload,
  signal,
}: Needs): AttachmentReleaser {
  const inTurn = createMutex();
  const failed = new Set<string>();

  return {
    release,
    repeatFailed() {
      for (const attachmentId of failed) release(attachmentId);
      failed.clear();
    },
  };

  function release(attachmentId: string): void {
    inTurn(async () => {
      // The composer lets go of an upload half a second before the stored draft does.
      await drafts.flush();
      if (!signal.aborted && !isUsed(attachmentId)) await deleteUpload(attachmentId);
    }).catch((error) => {
      failed.add(attachmentId);
      logSetback("Could not release an attachment", error);
    });
  }

  function isUsed(attachmentId: string): boolean {
    const stored = [...records.lastSeen()].flatMap(({ draft, sends }) => [draft, ...sends]);
    return (
      drafts.usesAttachment(attachmentId) ||
      unfinished.holds(attachmentId) ||
      stored.some(({ attachments }) => attachments.some(({ id }) => id === attachmentId))
    );
  }
}
