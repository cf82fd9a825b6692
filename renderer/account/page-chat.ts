/*
 * Builds the chat engine for one account out of what the browser page offers: network and window
 * events, animation frames, locks, random ids and a broadcast channel. Storage and credentials
 * come from the account's parts, the clients and the passkeys from the caller. The helpers below
 * note the first press and carry draft messages between pages; they end with the same session
 * signal that the engine gets.
 */
import type { PurchasePasskeys } from "@/renderer/chat/api/approvals-api";
import { type ChatEngine, createChatEngine } from "@/renderer/chat/chat-engine";
import type { DraftChannel, PrepareFile } from "@/renderer/chat/ports";
import type { StoredShapes } from "@/renderer/chat/storage/stored-shapes";
import type { ApiClient } from "@/renderer/platform/api/api-client";
import type { StreamClient } from "@/renderer/platform/api/stream-client";
import { onAbort } from "@/renderer/platform/async/abort";
import { networkStatus, pageHide, windowEvents } from "@/renderer/platform/page-events";
import { requestCalm } from "@/renderer/platform/request-calm";
import type { AccountParts, SessionCore } from "@/renderer/platform/session/start-account";
import { anyOf, createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";

type Needs = Readonly<{
  api: ApiClient;
  stream: StreamClient;
  wake: Subscribable | undefined;
  passkeys: PurchasePasskeys | undefined;
  drawn: Promise<unknown>;
  showsPresence(): Promise<boolean>;
  prepareFile: PrepareFile;
}>;

/** The chat engine, given the page that it knows nothing of. */
export function createPageChat(
  { api, stream, wake, passkeys, drawn, showsPresence, prepareFile }: Needs,
  { core, storage }: AccountParts<StoredShapes>,
): ChatEngine {
  return createChatEngine({
    api,
    stream,
    token: core.credentials.getToken,
    apiBaseUrl: api.baseUrl,
    records: storage.records,
    cache: storage.cache,
    unfinished: storage.unfinished,
    draftChannel: openDraftChannel(core),
    viewerId: core.account.profileId,
    // Browsers have no locks for a page that came unencrypted.
    exclusively: isSecureContext
      ? (name, signal, work) => navigator.locks.request(`duvo:${name}`, { signal }, work)
      : undefined,
    passkeys,
    prepareFile,
    surroundings: { online: networkStatus, wake: anyOf(wake), focus: windowEvents("focus"), pageHide },
    drawn,
    // Returns the way to cancel the frame, so the engine needn't keep the frame's handle.
    requestFrame(callback) {
      const frame = requestAnimationFrame(callback);
      return () => cancelAnimationFrame(frame);
    },
    requestCalm,
    showsPresence,
    hasPressed: followPresses(core.signal),
    random: { uuid: () => crypto.randomUUID() },
    now: Date.now,
    signal: core.signal,
  });
}

/**
 * The answer turns from false to true at the first press and never goes back. Presses from before
 * this call aren't counted.
 */
function followPresses(signal: AbortSignal): () => boolean {
  let hasPressed = false;
  const note = () => {
    hasPressed = true;
  };
  // Capturing at the window hears a press even if an element further in stops it from spreading.
  // Each listener leaves after its first event, or when the session ends.
  for (const type of ["pointerdown", "keydown"])
    window.addEventListener(type, note, { capture: true, once: true, signal });
  return () => hasPressed;
}

function openDraftChannel({ account, signal }: SessionCore): DraftChannel {
  // Only channels of the same name hear each other, so pages with another environment, user or
  // profile don't mix their drafts. A channel object doesn't receive what it posts itself.
  const channel = new BroadcastChannel(
    `duvo:chat-drafts:${account.environment}:${account.auth.uid}:${account.profileId}`,
  );
  const messages = createEmitter<unknown>();
  channel.addEventListener("message", ({ data }) => messages.emit(data));
  // From here on nothing more arrives. The check in post relies on the same signal, so closing and
  // falling silent go together.
  onAbort(signal, () => channel.close());
  // A closed channel throws, and a write may finish after the session has ended.
  return { subscribe: messages.subscribe, post: (message) => signal.aborted || channel.postMessage(message) };
}
