/*
 * Holds the draft of a bug report: its text, its screenshots in an upload queue, and the outcome
 * of the last attempt. Submitting takes the uploaded pictures out of the queue, sends them with
 * the message, then commits the batch if the report was filed or restores it if not. A set of kept
 * ids, shared between submit and the queue's discard, protects pictures that a report still needs.
 */
import { use, useState, useSyncExternalStore } from "react";
import { fileKindOf } from "@/renderer/composer/attachments/file-kind";
import { createUploadQueue } from "@/renderer/composer/attachments/upload-queue";
import type { Uploader, UploadNotice } from "@/renderer/composer/upload-item";
import { useDisposal } from "@/renderer/design/foundation/hooks/use-disposal";
import { useStableCallback } from "@/renderer/design/foundation/hooks/use-stable-callback";
import { ConvertHeifContext } from "@/renderer/platform/media/drawable-picture";
import { type BugReport, type BugReportResult, isRetryableBugReportFailure } from "./bug-reports-api";
import { createRequestIdMemo } from "./request-id-memo";

export type BugReporter = Readonly<{
  send(report: BugReport): Promise<BugReportResult>;
  uploader: Uploader;
}>;

/** Characters of the trimmed message. */
const BUG_REPORT_MESSAGE_LIMIT = 3000;

/** A report from its first letter until it is filed. */
export function useBugReportDraft({ send, uploader }: BugReporter, threadId: string | undefined) {
  const [text, setText] = useState("");
  const [outcome, setOutcome] = useState<BugReportResult>();
  const [isSending, setSending] = useState(false);
  // Passed as an initializer, so there is one memo for the life of the draft and a repeated
  // attempt can find its earlier id.
  const [memo] = useState(createRequestIdMemo);
  const { queue, kept, notice, clearNotice } = useScreenshots(uploader);
  const items = useSyncExternalStore(queue.subscribe, queue.getItems);

  const message = text.trim();
  // Spreading counts code points and not UTF-16 units, so an emoji with a length of 2 counts as
  // one character. Exactly 3000 is still allowed; 3001 is too long.
  const isTooLong = [...message].length > BUG_REPORT_MESSAGE_LIMIT;
  const canSend =
    !isSending && message !== "" && !isTooLong && items.every(({ phase }) => phase === "uploaded");

  async function submit(): Promise<BugReportResult | undefined> {
    // Both a draft that can't be sent and a queue that yields no batch end here, before any state
    // has changed.
    const batch = canSend ? queue.take() : undefined;
    if (!batch) return undefined;
    const attachmentIds = batch.attachments.map(({ id }) => id);
    // Marked before sending, so that a discard during the request leaves these uploads alone.
    for (const id of attachmentIds) kept.add(id);
    setSending(true);
    setOutcome(undefined);
    // The steps below run only once send resolves, so a failure has to arrive as a result and not
    // as a rejection.
    const result = await send({
      id: memo.id(message, threadId, attachmentIds),
      message,
      threadId,
      attachmentIds,
    });
    // Whoever may send the report once more needs its pictures to be there still.
    const mayBeRetried = result.kind === "failed" && isRetryableBugReportFailure(result.reason);
    // After a filed report or a final failure the ids are released, and the queue may discard them
    // again.
    if (!mayBeRetried) for (const id of attachmentIds) kept.delete(id);
    if (result.kind === "filed") {
      // The memo is reset so that the same words, written again later, count as a new report.
      batch.commit();
      memo.reset();
      setText("");
    } else {
      batch.restore();
    }
    setSending(false);
    setOutcome(result);
    return result;
  }

  return {
    text,
    setText,
    isTooLong,
    isSending,
    canSend,
    submit,
    outcome,
    items,
    notice,
    attach(files: readonly File[]) {
      const pictures = files.filter(isScreenshot);
      if (pictures.length === 0) return;
      clearNotice();
      queue.add(pictures);
    },
    remove: queue.remove,
    retry: queue.retry,
  };
}

export function isScreenshot(file: File): boolean {
  // Browsers leave the type empty for formats they don't know, so the file kind gets a say as
  // well.
  return file.type.startsWith("image/") || ["picture", "heif"].includes(fileKindOf(file));
}

function useScreenshots(uploader: Uploader) {
  const [notice, setNotice] = useState<UploadNotice>();
  const upload = useStableCallback(uploader.upload);
  const discard = useStableCallback(uploader.discard);
  const convertHeif = use(ConvertHeifContext);
  // The queue is created once, so it keeps the callbacks of the first render. The stable wrappers
  // let it reach the current uploader all the same.
  const [{ queue, kept, dispose }] = useState(() => {
    const keptIds = new Set<string>();
    const screenshots = createUploadQueue({
      uploader: {
        upload,
        discard(id) {
          if (!keptIds.has(id)) discard(id);
        },
      },
      onNotice: setNotice,
      convertHeif,
    });
    return {
      queue: screenshots,
      kept: keptIds,
      // Items are removed before the queue is disposed, and a discard that this causes still
      // passes the check for kept ids.
      dispose() {
        for (const { id } of screenshots.getItems()) screenshots.remove(id);
        screenshots.dispose();
      },
    };
  });
  useDisposal(dispose);
  return { queue, kept, notice, clearNotice: () => setNotice(undefined) };
}
