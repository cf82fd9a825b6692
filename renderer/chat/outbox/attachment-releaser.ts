import { logSetback } from "@/renderer/chat/store/log";
import { createMutex } from "@/renderer/platform/async/mutex";
import { DRAFT_PARTS, UPLOADED_FILE, WAITING_FILE } from "./draft-parts";
import type { Drafts } from "./drafts";
import type { SharedRecords } from "./shared-records";
import type { createUnfinished } from "./unfinished";

/** Gives back uploads that will never be sent, and drops files that no longer wait to be uploaded. */
export type AttachmentReleaser = Readonly<{
  release(attachmentId: string): void;
  repeatFailed(): void;
  /** For the large parts of drafts that are gone. What has another owner is theirs to drop. */
  dropSpentParts(): void;
}>;

type Needs = Readonly<{
  records: SharedRecords;
  drafts: Drafts;
  unfinished: ReturnType<typeof createUnfinished>;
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
    dropSpentParts() {
      const uploaded = unfinished.find(UPLOADED_FILE);
      for (const { place } of DRAFT_PARTS.flatMap(unfinished.find))
        if (!place.owner && place.id && !isUsed(place.id)) unfinished.set(place, undefined);
      for (const { place, value } of uploaded) if (!unfinished.get(place)) release(value.id);
    },
  };

  function release(attachmentId: string): void {
    inTurn(async () => {
      // The composer lets go of an attachment half a second before what is stored does.
      await Promise.all([drafts.flush(), unfinished.flush()]);
      if (signal.aborted || isUsed(attachmentId)) return;
      const file = { kind: WAITING_FILE, id: attachmentId };
      unfinished.set({ kind: UPLOADED_FILE, id: attachmentId }, undefined);
      if (unfinished.get(file)) unfinished.set(file, undefined);
      else await deleteUpload(attachmentId);
    }).catch((error) => {
      failed.add(attachmentId);
      logSetback("Could not release an attachment", error);
    });
  }

  /** As an attachment or as a pasted text. */
  function isUsed(id: string): boolean {
    const stored = [...records.lastSeen()].flatMap(({ draft, sends }) => [draft, ...sends]);
    return (
      drafts.usesAttachment(id) ||
      unfinished.holds(id) ||
      stored.some(({ attachments, pastedTexts }) =>
        [...attachments, ...pastedTexts].some((item) => item.id === id),
      )
    );
  }
}
