// The chat engine on the page's real storage and clients, without a screen, for the measurements to drive.
import { createChatEngine } from "@/renderer/chat/chat-engine";
import { chatCodec } from "@/renderer/chat/storage/chat-codec";
import type { StoredShapes } from "@/renderer/chat/storage/stored-shapes";
import { createApiClient } from "@/renderer/platform/api/api-client";
import { createAuthenticatedClient } from "@/renderer/platform/api/credentials";
import { createStreamClient } from "@/renderer/platform/api/stream-client";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { waitForSnapshot } from "@/renderer/platform/async/wait-for-snapshot";
import { requestCalm } from "@/renderer/platform/request-calm";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { createAccountStorage } from "@/renderer/platform/storage/account-storage";

/**
 * The address is the base of both clients and also what the storage is opened under.
 */
export type ChatAccess = Readonly<{
  address: string;
  viewerId: string;
  token: string;
  /** The stream brings only what `feed` is given, and frames come only with `drawFrame`. */
  isFed: boolean;
}>;

export type MeasuredChat = Awaited<ReturnType<typeof openChat>>;

declare global {
  var openMeasuredChat: typeof openChat;
}

/**
 * Opens the storage and makes the engine on it, but doesn't start it. restoredThreads and
 * firstSnapshotMs therefore tell what came from storage alone, and the connection is made only
 * once start() is called.
 */
export async function openChat({ address, viewerId, token, isFed }: ChatAccess) {
  const getToken = async () => token;
  const wake = createEmitter();
  const frames = createEmitter();
  // Made in either case, but connected only when isFed is set. Without that no stream takes the
  // chunks, and what feed() returns would wait forever.
  const fed = createFedStream();
  const identity = { uid: viewerId };

  // Taken before the storage opens, so that opening it counts too.
  const startedAt = performance.now();
  const storage = createAccountStorage<StoredShapes>(address, async () => chatCodec);
  const { records, cache } = await storage.open({ identity, profileId: viewerId }, NEVER_ABORTED);
  // Without a cache the engine would have nothing to restore, and the times would mean something
  // else.
  if (!cache) throw new Error("The chat cache didn't open");
  const engine = createChatEngine({
    api: createAuthenticatedClient(createApiClient({ baseUrl: address }), { getToken }),
    stream: createStreamClient({ baseUrl: address, fetch: isFed ? fed.fetch : undefined }),
    token: getToken,
    apiBaseUrl: address,
    records,
    cache,
    draftChannel: { ...createEmitter<unknown>(), post() {} },
    viewerId,
    surroundings: {
      online: createObservableValue(true),
      wake,
      focus: createEmitter(),
      pageHide: createEmitter(),
    },
    requestFrame: isFed ? frames.subscribe : requestFrame,
    requestCalm,
    random: { uuid: () => crypto.randomUUID() },
    now: Date.now,
    signal: NEVER_ABORTED,
  });
  // Read before the clock is, so that making this first snapshot is part of the time.
  const restoredThreads = engine.threads.getSnapshot().threads.length;
  const firstSnapshotMs = performance.now() - startedAt;
  const untilLive = () => until(engine.connection, (status) => status === "live");

  return {
    engine,
    restoredThreads,
    firstSnapshotMs,
    start() {
      engine.start();
      return untilLive();
    },
    // Of the surroundings only `wake` can be reached from here. The page stays online, and focus
    // and pageHide never fire.
    reconnect() {
      wake.emit();
      return untilLive();
    },
    clearStorage: () => storage.clear(identity, { unsentWork: true }),
    feed: fed.feed,
    drawFrame: frames.emit,
    until,
  };
}

/**
 * The stream's controller, the waiting callback and the last id are shared by fetch and feed. When
 * the engine connects again, the new stream takes the controller's place and later events go
 * there, while the ids keep counting.
 */
function createFedStream() {
  const encoder = new TextEncoder();
  let controller: ReadableStreamDefaultController<Uint8Array> | undefined;
  let onApplied: (() => void) | undefined;
  let lastId = 0;
  return {
    async fetch() {
      const source: UnderlyingDefaultSource<Uint8Array> = {
        start(started) {
          controller = started;
          // A line that starts with a colon is a comment in an event stream, so the engine gets
          // bytes but no event.
          started.enqueue(encoder.encode(": welcome\n\n"));
        },
        // With no room to read ahead, the engine asks for more only when it is done with a chunk.
        pull: () => onApplied?.(),
      };
      return new Response(new ReadableStream(source, { highWaterMark: 0 }));
    },
    /** Makes the event's bytes now. The function sends them as one chunk, and resolves when they are applied. */
    feed(event: object): () => Promise<void> {
      // Encoding happens outside the returned function, so timing that function leaves it out. The
      // id is given here too: of two events made in a row the first has 1 and the second 2,
      // whichever is sent first. The blank line ends the event.
      const chunk = encoder.encode(`id: ${++lastId}\ndata: ${JSON.stringify(event)}\n\n`);
      return () =>
        new Promise((resolve) => {
          // Set before the chunk goes out, so that the next pull finds it. There is room for one
          // callback only: sending a second event before the first is applied would leave the
          // first promise waiting.
          onApplied = resolve;
          controller?.enqueue(chunk);
        });
    },
  };
}

/**
 * Returns the way to cancel, as frames.subscribe does, which takes its place when isFed is set.
 */
function requestFrame(callback: () => void): () => void {
  const frame = requestAnimationFrame(callback);
  return () => cancelAnimationFrame(frame);
}

/** Observes the store for just that long. */
function until<Snapshot>(store: Observable<Snapshot>, holds: (snapshot: Snapshot) => boolean): Promise<true> {
  // A plain false becomes undefined, which leaves true as the only value that the wait can end
  // with.
  return waitForSnapshot(store, (snapshot) => holds(snapshot) || undefined, NEVER_ABORTED);
}
