import { lstat, mkdir, readdir, rename, rm } from "node:fs/promises";
import { join } from "node:path";
import * as z from "zod/mini";
import {
  type NativeRequestAnswer,
  type NativeSendRequest,
  nativeRequestLimits,
  nativeSendRequestSchema,
} from "@/packages/desktop-contract/native";
import { createLogger } from "@/packages/log/logger";
import { readPlainFile, requireFolder, TooLargeError, writeNewFile } from "@/src/main/files/plain-files";

/** A request of the client's extensions, for the account that was signed in when the person made it. */
export type ClaimedRequest = Readonly<{ account: string; request: NativeSendRequest }>;

export type Inbox = Readonly<{
  /** Makes the folders, and ends what earlier runs left. */
  prepare(): Promise<void>;
  /** Takes the requests that wait, and answers those that aren't for this account. */
  claim(account: string | undefined): Promise<ClaimedRequest[]>;
  /** Ends a request. Its extension reads the answer. */
  answer(id: string, answer: NativeRequestAnswer): Promise<void>;
}>;

const ID = /^[\da-f]{8}-[\da-f]{4}-[\da-f]{4}-[\da-f]{4}-[\da-f]{12}$/;
const KEPT_MS = 60 * 60 * 1000;
/** Room for the text, also with much of it escaped, and for all the rest. */
const MAX_REQUEST_FILE_BYTES = 2 * nativeRequestLimits.textBytes + 65_536;

const requestFileSchema = z.strictObject({
  version: z.literal(1),
  id: z.string().check(z.regex(ID)),
  source: z.enum(["share", "intent"]),
  account: z.string().check(z.minLength(1), z.maxLength(64)),
  target: z.discriminatedUnion("kind", [
    z.strictObject({ kind: z.literal("main") }),
    z.strictObject({ kind: z.literal("thread"), threadId: z.string() }),
  ]),
  text: z.string(),
  attachments: z
    .array(
      z.strictObject({
        file: z.string().check(z.regex(/^\d$/)),
        filename: z.string(),
        mimeType: z.string(),
      }),
    )
    .check(z.maxLength(nativeRequestLimits.attachments)),
  createdAt: z.string(),
});

const log = createLogger("requests");

/**
 * The folder through which the client's extensions ask it to send something. A request moves from folder to folder,
 * so each is taken once, and its extension finds either no answer or a whole one.
 */
export function createInbox(root: string, now: () => number = Date.now): Inbox {
  const waiting = join(root, "Inbox");
  const claimed = join(root, "Processing");
  const results = join(root, "Results");

  return {
    async prepare() {
      await ensureFolder(root);
      for (const folder of [waiting, claimed, results]) await ensureFolder(folder);
      for (const name of await readdir(claimed)) {
        // An earlier run ended with it. Whether it was sent is unknown, so it isn't tried again.
        if (ID.test(name)) await decline(name, "failed");
        else await remove(join(claimed, name));
      }
      for (const folder of [join(root, "Staging"), join(root, "Withdrawn"), results]) await prune(folder);
    },

    async claim(account) {
      await requireFolder(root);
      for (const folder of [waiting, claimed]) await ensureFolder(folder);
      const requests: ClaimedRequest[] = [];
      for (const id of (await readdir(waiting)).filter((name) => ID.test(name))) {
        const isTaken = await rename(join(waiting, id), join(claimed, id)).then(
          () => true,
          // Its extension took it back.
          () => false,
        );
        const request = isTaken && (await read(id));
        if (!request) continue;
        if (request.account === account) requests.push(request);
        else await decline(id, outcomeWithout(account));
      }
      return requests;
    },

    answer,
  };

  async function answer(id: string, fields: NativeRequestAnswer): Promise<void> {
    try {
      await requireFolder(root);
      await ensureFolder(results);
      const hiddenFile = join(results, `.${id}.json`);
      await writeNewFile(hiddenFile, JSON.stringify({ version: 1, id, ...fields }));
      await rename(hiddenFile, join(results, `${id}.json`));
    } finally {
      await remove(join(claimed, id));
    }
  }

  /** The other requests go on when one can't be answered. */
  function decline(id: string, outcome: NativeRequestAnswer["outcome"]): Promise<void> {
    return declineRequest({ answer }, id, outcome);
  }

  async function read(id: string): Promise<ClaimedRequest | undefined> {
    try {
      return await readRequest(join(claimed, id), id);
    } catch (error) {
      log.error("Could not read a native request", { error });
      await decline(id, error instanceof TooLargeError ? "too-large" : "failed");
      return undefined;
    }
  }

  async function prune(folder: string): Promise<void> {
    await ensureFolder(folder);
    for (const name of await readdir(folder)) {
      const path = join(folder, name);
      // What can't be examined stays.
      const changed = await lstat(path).then(
        ({ mtimeMs }) => mtimeMs,
        () => Number.POSITIVE_INFINITY,
      );
      if (now() - changed > KEPT_MS) await remove(path);
    }
  }
}

/** Hands requests on in their order. The account may have changed since they were claimed, or may change meanwhile. */
export async function relayClaimed(
  inbox: Pick<Inbox, "answer">,
  requests: readonly ClaimedRequest[],
  signedIn: () => string | undefined,
  relay: (request: NativeSendRequest) => void,
): Promise<void> {
  for (const { account, request } of requests) {
    const current = signedIn();
    if (account === current) relay(request);
    else await declineRequest(inbox, request.id, outcomeWithout(current));
  }
}

const outcomeWithout = (account: string | undefined) =>
  account === undefined ? ("signed-out" as const) : ("unavailable" as const);

async function declineRequest(
  inbox: Pick<Inbox, "answer">,
  id: string,
  outcome: NativeRequestAnswer["outcome"],
): Promise<void> {
  try {
    await inbox.answer(id, { outcome });
  } catch (error) {
    log.error("Could not answer a native request", { error });
  }
}

async function readRequest(folder: string, id: string): Promise<ClaimedRequest> {
  await requireFolder(folder);
  const content = await readPlainFile(join(folder, "request.json"), MAX_REQUEST_FILE_BYTES);
  const file = requestFileSchema.parse(JSON.parse(content.toString()));
  if (file.id !== id) throw new Error("The request names another id");
  if (Buffer.byteLength(file.text) > nativeRequestLimits.textBytes)
    throw new TooLargeError("The text is too large");

  let room: number = nativeRequestLimits.attachmentBytes;
  const attachments: NativeSendRequest["attachments"][number][] = [];
  for (const { file: name, filename, mimeType } of file.attachments) {
    const bytes = await readPlainFile(join(folder, name), room);
    room -= bytes.length;
    // A copy: a small buffer shares its memory with others, and all of it would cross to the page.
    attachments.push({ filename, mimeType, bytes: new Uint8Array(bytes) });
  }
  const request = nativeSendRequestSchema.parse({ id, target: file.target, text: file.text, attachments });
  return { account: file.account, request };
}

async function ensureFolder(path: string): Promise<void> {
  await mkdir(path, { recursive: true });
  await requireFolder(path);
}

const remove = (path: string) => rm(path, { recursive: true, force: true });
