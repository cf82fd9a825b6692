/*
 * Keeps markdown documents as attachments of messages: the text lives in `media`, the excerpt and
 * revision number in `attachment.document`. Ticking a box over PATCH and a change by the assistant
 * both end in the inner `revise`, which rewrites the text and raises the revision. `documentIn`
 * finds the document for reading and changing alike.
 */
import * as z from "zod/mini";
import { readFields } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, ServiceFile } from "@/stand-ins/service/routes";
import type { ChatRoutes } from "./chat-routes";
import type { ChatState } from "./chat-state";
import readerPage from "./document-reader.html?raw";
import type { Media } from "./media";
import { reviseMessage } from "./message-actions";
import type { AttachmentRecord, DocumentRecord, ThreadRecord } from "./records";

export type Documents = Readonly<{
  keep(title: string, markdown: string, more?: Partial<DocumentRecord>): AttachmentRecord;
  /** As the assistant changes it. Without an id, the thread's newest. */
  revise(thread: ThreadRecord, markdown: string, id?: string): DocumentContent;
}>;

type DocumentContent = Readonly<{ markdown: string; revision: number }>;
type Needs = Readonly<{ state: ChatState; media: Media }>;

/** Files that people read on a page of the service, and whose boxes they tick there. */
export function addDocuments(routes: Routes, { inThread }: ChatRoutes, { state, media }: Needs): Documents {
  routes.on("GET document.html", () => new ServiceFile("text/html; charset=utf-8", readerPage));

  inThread("GET /documents/:attachment", ({ thread, parameters }) => {
    const { attachment, document } = documentIn(thread, parameters.attachment);
    return { markdown: media.read(attachment).toString(), revision: document.revision };
  });
  inThread("PATCH /documents/:attachment", (request) => {
    const { thread, account, parameters } = request;
    const { attachment, document } = documentIn(thread, parameters.attachment);
    const edit = readFields(request, {
      line: z.int(),
      checked: z.boolean(),
      revision: z.int(),
      request_id: z.string(),
    });
    return state.once(account, edit.request_id, () => {
      // A line number only fits the text the reader saw. A tick made at revision 3 gets a 409 once
      // the document is at 4, instead of landing on another line.
      if (edit.revision !== document.revision) refuse(409, "document_conflict");
      const lines = media.read(attachment).toString().split("\n");
      const line = lines[edit.line - 1];
      if (!line || !/\[[ x]\]/i.test(line)) refuse(422, "not_a_task");
      // Sets the box rather than toggling it, and only the first on the line: "- [X] Tea" with
      // `checked` false becomes "- [ ] Tea".
      const ticked = line.replace(/\[[ x]\]/i, edit.checked ? "[x]" : "[ ]");
      return revise(thread, lines.with(edit.line - 1, ticked).join("\n"), attachment.id);
    });
  });

  return {
    keep(title, markdown, more) {
      // The attachment is in no message yet. The caller has to put it in one, since `documentIn`
      // searches only messages.
      const attachment = media.keep(`${title}.md`, "text/markdown", Buffer.from(markdown));
      attachment.document = {
        format: "vesk-markdown-v1",
        title,
        excerpt: excerptOf(markdown),
        tags: [],
        reader_url: "document.html",
        revision: 0,
        ...more,
      };
      return attachment;
    },
    revise,
  };

  function revise(thread: ThreadRecord, markdown: string, id?: string): DocumentContent {
    // Refuses before anything is changed. The message is revised last, when its attachment already
    // carries the new excerpt and revision.
    const { message, attachment, document } = documentIn(thread, id);
    media.rewrite(attachment, Buffer.from(markdown));
    document.excerpt = excerptOf(markdown);
    document.revision += 1;
    reviseMessage(state, thread, message);
    return { markdown, revision: document.revision };
  }
}

/**
 * Searches backwards, so without an id the newest document wins. The id of an attachment that
 * isn't a document gives 404 too.
 */
function documentIn({ messages }: ThreadRecord, id: string | undefined) {
  for (const message of messages.toReversed()) {
    const attachment = message.attachments.findLast(
      (each) => each.document && (id === undefined || each.id === id),
    );
    if (attachment?.document) return { message, attachment, document: attachment.document };
  }
  return refuse(404, "media_not_found");
}

function excerptOf(markdown: string): string {
  // Markup stays in: "# Trip" followed by more lines gives "# Trip".
  return markdown.split("\n")[0] ?? "";
}
