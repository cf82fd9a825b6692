/*
 * Keeps files in memory under new ids and serves them by those ids. A file that comes in by the
 * upload route starts loose and belongs to its uploader, who may delete it until attach ties it to
 * a message. Files that the service keeps by itself count as used from the start. The map and the
 * messages hold the same attachment records, so a change to a record shows in both. The list of
 * shared media is built from the thread's messages, not from the map.
 */
import type { Account } from "@/stand-ins/service/accounts";
import { readFile } from "@/stand-ins/service/read-fields";
import { type Routes, refuse, ServiceFile } from "@/stand-ins/service/routes";
import { type ChatRoutes, pageOf } from "./chat-routes";
import type { ChatState } from "./chat-state";
import { type Drawing, pictureSize } from "./pictures";
import { type AttachmentRecord, type MessageRecord, textOf } from "./records";
import { streetMap } from "./street-map";

export type Media = Readonly<{
  keep(filename: string, mimeType: string, bytes: Buffer): AttachmentRecord;
  keepDrawing(filename: string, drawing: Drawing): AttachmentRecord;
  read(attachment: AttachmentRecord): Buffer;
  rewrite(attachment: AttachmentRecord, bytes: Buffer): void;
  /** A person's uploads, which from now on belong to a message. */
  attach(account: Account, ids: readonly string[]): AttachmentRecord[];
  /** The uploads that no message uses and nobody has given up. */
  looseUploads(): AttachmentRecord[];
}>;

/**
 * The uploader is set only for files from the upload route. Those are also the only ones that
 * start with isUsed false.
 */
type StoredFile = { attachment: AttachmentRecord; bytes: Buffer; uploader?: Account; isUsed: boolean };

/** Files: uploads, what a thread has shared, and dictation. Their addresses are relative and need no token. */
export function addMedia(routes: Routes, { signedIn, inThread }: ChatRoutes, state: ChatState): Media {
  const files = new Map<string, StoredFile>();
  const fileOf = (id: string | null | undefined) => files.get(id ?? "") ?? refuse(404, "media_not_found");

  routes.on("GET media/:media", ({ parameters }) => {
    const { attachment, bytes } = fileOf(parameters.media);
    return new ServiceFile(attachment.mime_type, new Uint8Array(bytes));
  });

  signedIn("POST api/v1/media/upload", async (request) => {
    const file = (await readFile(request)) ?? refuse(422, "invalid_request");
    const attachment = keep(file.name, file.type, Buffer.from(await file.arrayBuffer()));
    // Undoes the default of keep, which marks a file as used. Without the uploader, neither
    // deleting nor attaching would find the file to be this person's.
    Object.assign(fileOf(attachment.id), { uploader: request.account, isUsed: false });
    return { data: attachment };
  });
  signedIn("DELETE api/v1/media", ({ account, query }) => {
    const { attachment, uploader, isUsed } = fileOf(query.get("media_id"));
    // Somebody else's file gets the same answer as an unknown one, and so does a file without an
    // uploader. Accounts are compared by identity, not by id.
    if (uploader !== account) refuse(404, "media_not_found");
    if (isUsed) refuse(409, "attachment_in_use");
    files.delete(attachment.id);
  });

  signedIn("GET api/v1/maps/snapshot", ({ query }) => {
    const { svg } = streetMap(query.get("address") ?? "", query.get("scheme") === "dark");
    return new ServiceFile("image/svg+xml", svg);
  });

  signedIn("POST api/v1/transcriptions", async (request) => {
    const clip = (await readFile(request)) ?? refuse(422, "invalid_request");
    // An empty clip is still a file and passes the check above, so it needs its own.
    if (clip.size === 0) refuse(422, "no_speech_detected");
    // Nothing here understands speech, so every clip says the same.
    return { text: " Remind me to water the plants on Sunday. " };
  });

  // Messages are stored oldest first; the list is reversed before it is cut into pages, so the
  // first page holds the newest.
  inThread("GET /shared-media", (request) =>
    pageOf(
      request.thread.messages.flatMap((message) => sharedIn(message, request.query.get("kind"))).reverse(),
      request,
    ),
  );

  return {
    keep,
    // Takes the svg out of the drawing so that only its size lands on the record, where it
    // replaces whatever keep read from the bytes.
    keepDrawing: (filename, { svg, ...size }) =>
      Object.assign(keep(filename, "image/svg+xml", Buffer.from(svg)), size),
    read: ({ id }) => fileOf(id).bytes,
    rewrite(attachment, bytes) {
      fileOf(attachment.id).bytes = bytes;
      attachment.size_bytes = bytes.length;
    },
    attach(account, ids) {
      // Checks all ids before it marks any file. One bad id thus refuses the whole message and
      // leaves the other uploads loose, ready for another try.
      const uploads = ids.map((id) => {
        const file = files.get(id);
        return file?.uploader === account ? file : refuse(422, "attachment_not_found");
      });
      for (const upload of uploads) upload.isUsed = true;
      return uploads.map(({ attachment }) => attachment);
    },
    looseUploads: () =>
      [...files.values()].filter(({ isUsed }) => !isUsed).map(({ attachment }) => attachment),
  };

  function keep(filename: string, mime_type: string, bytes: Buffer): AttachmentRecord {
    const id = state.newId();
    // Matches the GET route above, which looks the file up by the id in its path.
    const url = `media/${id}`;
    const attachment = {
      id,
      url,
      download_url: url,
      filename,
      mime_type,
      size_bytes: bytes.length,
      ...pictureSize(bytes),
    };
    files.set(id, { attachment, bytes, isUsed: true });
    return attachment;
  }
}

/**
 * Gives one item for each link, but a single item for all the files of a message, and none for a
 * message without a match.
 */
function sharedIn(message: MessageRecord, kind: string | null): object[] {
  const item = { message_id: message.id, created_at: message.created_at };
  if (kind === "links") {
    const urls: readonly string[] = textOf(message).match(/https?:\/\/[^\s)]+/g) ?? [];
    return urls.map((url) => ({
      ...item,
      link: { url, preview: message.link_previews?.find((each) => each.url === url) },
    }));
  }
  const isMedia = kind === "media";
  // Keeps a file when both sides agree: an image passes only for "media", while a CSV file passes
  // for any other kind, or for none.
  const attachments = message.attachments.filter(
    ({ mime_type }) => /^(?:image|video)\//.test(mime_type) === isMedia,
  );
  const gifs = isMedia ? message.blocks.filter(({ type }) => type === "gif") : [];
  return attachments.length + gifs.length > 0 ? [{ ...item, attachments, gifs }] : [];
}
