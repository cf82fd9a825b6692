import { randomUUID } from "node:crypto";
import { createReadStream } from "node:fs";
import { readFile, stat } from "node:fs/promises";
import { APP_PAGES_URL } from "@/packages/app-config/service-addresses";
import { isTrustedUrl } from "@/src/main/pages/trusted-addresses";
import { convertHeif } from "@/src/main/sources/convert-heif";
import { convertMessagesAudio } from "./convert-messages-audio";
import { type MediaRange, mediaRange } from "./media-range";

export const MESSAGES_MEDIA_PATH = "/_messages/";

export type MessagesMedia = Readonly<{
  /** Where the pages of the present account find an attachment. */
  addressOf(chatId: string, attachmentId: string): string;
  /** Ends the addresses of an account that is no longer signed in. */
  follow(): void;
  serve(request: Request): Promise<Response>;
}>;

type AttachmentFile = Readonly<{ path: string; type: string }>;

type Needs = Readonly<{
  /** Names the present sign-in, while there is one. */
  session(): string | undefined;
  find(chatId: string, attachmentId: string): Promise<AttachmentFile | null>;
  convertPicture?: (picture: Uint8Array) => Promise<Uint8Array<ArrayBuffer> | null>;
  convertAudio?: (path: string) => Promise<Uint8Array<ArrayBuffer> | null>;
}>;

const ADDRESS = new RegExp(`^${MESSAGES_MEDIA_PATH}([\\da-f-]{36})/([1-9]\\d{0,18})/([1-9]\\d{0,18})$`);

/** Serves the attachments of Messages to the pages, as long as the account that asked for them is signed in. */
export function createMessagesMedia({
  session,
  find,
  convertPicture = convertHeif,
  convertAudio = convertMessagesAudio,
}: Needs): MessagesMedia {
  let access: Readonly<{ session: string | undefined; token: string }> = { session: undefined, token: "" };
  /** A player asks for a note in several pieces. */
  let voiceNote: Readonly<{ source: string; audio: ReturnType<typeof convertAudio> }> | undefined;

  const follow = () => {
    const present = session();
    if (present === access.session) return;
    access = { session: present, token: present === undefined ? "" : randomUUID() };
    voiceNote = undefined;
  };
  const token = () => {
    follow();
    return access.token;
  };

  async function playableAudio(path: string, isCurrent: () => boolean) {
    const { size, mtimeMs } = await stat(path);
    if (!isCurrent()) return null;
    const source = `${size} ${mtimeMs} ${path}`;
    if (voiceNote?.source !== source) voiceNote = { source, audio: convertAudio(path) };
    const note = voiceNote;
    const audio = await note.audio;
    if (!audio && voiceNote === note) voiceNote = undefined;
    return audio;
  }

  async function answer(request: Request, file: AttachmentFile, isCurrent: () => boolean): Promise<Response> {
    const { path, type } = file;
    const isHeif = /^image\/hei[cf]/.test(type);
    if (new URL(request.url).searchParams.has("original") || !(isHeif || isVoiceNote(type))) {
      return streamFile(request, file, isCurrent);
    }
    const converted = await (isHeif ? convertPicture(await readFile(path)) : playableAudio(path, isCurrent));
    if (!isCurrent()) return refuse(403);
    if (!converted) return refuse(415);
    return respond(request, {
      type: isHeif ? "image/jpeg" : PLAYABLE_AUDIO,
      size: converted.length,
      read: ({ start, end }) => converted.subarray(start, end + 1),
    });
  }

  return {
    addressOf: (chatId, attachmentId) =>
      `${new URL(MESSAGES_MEDIA_PATH, APP_PAGES_URL)}${token()}/${chatId}/${attachmentId}`,
    follow,
    async serve(request) {
      const { pathname } = new URL(request.url);
      const [, key = "", chatId = "", attachmentId = ""] = ADDRESS.exec(pathname) ?? [];
      const isCurrent = () => key !== "" && key === token();
      if (!isTrustedUrl(request.url, APP_PAGES_URL) || !isCurrent()) return refuse(403);
      if (request.method !== "GET" && request.method !== "HEAD") return refuse(405);
      try {
        const file = await find(chatId, attachmentId);
        if (!isCurrent()) return refuse(403);
        return file ? await answer(request, file, isCurrent) : refuse(404);
      } catch {
        return refuse(404);
      }
    },
  };
}

export const PLAYABLE_AUDIO = "audio/mp4";
/** The form in which Messages keeps a recording, which no page can play. */
export const isVoiceNote = (type: string) => /^audio\/(?:x-)?caf$/.test(type);

const refuse = (status: number, headers?: Record<string, string>) => new Response(null, { status, headers });

const PIECE_BYTES = 65_536;

async function streamFile(
  request: Request,
  { path, type }: AttachmentFile,
  isCurrent: () => boolean,
): Promise<Response> {
  const stats = await stat(path);
  if (!stats.isFile() || !isCurrent()) return refuse(403);
  return respond(request, {
    type,
    size: stats.size,
    read(range) {
      const pieces = readPieces(path, range, () => !request.signal.aborted && isCurrent());
      return new ReadableStream(
        {
          async pull(stream) {
            const { done, value } = await pieces.next();
            if (done) stream.close();
            else stream.enqueue(value);
          },
          async cancel() {
            await pieces.return();
          },
        },
        // Nothing is opened for an answer that nobody reads.
        { highWaterMark: 0 },
      );
    },
  });
}

async function* readPieces(
  path: string,
  range: MediaRange,
  isWanted: () => boolean,
): AsyncGenerator<Uint8Array, void> {
  for await (const piece of createReadStream(path, { ...range, highWaterMark: PIECE_BYTES })) {
    if (!isWanted()) throw new Error("Messages media session ended");
    yield piece;
  }
}

type Media = Readonly<{ type: string; size: number; read(range: MediaRange): BodyInit }>;

function respond(request: Request, { type, size, read }: Media): Response {
  const wanted = request.headers.get("Range");
  const range = mediaRange(wanted, size);
  if (!range) return refuse(416, { "Content-Range": `bytes */${size}` });
  const length = range.end - range.start + 1;
  return new Response(request.method === "HEAD" || length === 0 ? null : read(range), {
    status: wanted === null ? 200 : 206,
    headers: {
      ...PASSIVE_HEADERS,
      "Content-Type": isPassive(type) ? type : "application/octet-stream",
      "Content-Length": String(length),
      "Accept-Ranges": "bytes",
      "Cache-Control": "no-store",
      ...(wanted !== null && { "Content-Range": `bytes ${range.start}-${range.end}/${size}` }),
    },
  });
}

/**
 * Anybody can send the person a file, and its address lies among the client's own pages. Pictures, sound and video play
 * whatever these headers say, but nothing opens as a page, and a page that did could do nothing.
 */
const PASSIVE_HEADERS = {
  "Content-Disposition": "attachment",
  "Content-Security-Policy": "default-src 'none'; sandbox",
  "X-Content-Type-Options": "nosniff",
};

/** Scripts run in every kind of XML, also in pictures. A copy keeps its type and none of the headers. */
const isPassive = (type: string) => /^(?:image|video|audio)\/(?!.*xml)|^application\/pdf$/i.test(type);
