import { createLogger } from "@/packages/log/logger";
import type { IncomingCallInvitation } from "@/renderer/calls/records/incoming-call";
import type { GroupCallApi } from "@/renderer/calls/service/group-call-api";
import { untilAborted } from "@/renderer/platform/async/abort";
import { createEmitter, type Subscribable } from "@/renderer/platform/state/emitter";

/** Tells after each read who calls the person, or that nobody does. */
export type IncomingCallPoller = Subscribable<IncomingCallInvitation | undefined> &
  Readonly<{
    start(): void;
    /** For whoever has heard that the answer may be another one by now. */
    recheck(): void;
    dispose(): void;
  }>;

type Needs = Readonly<{
  client: Pick<GroupCallApi, "incoming">;
  /** Whether the account has calls at all. */
  enabled(): boolean;
  /** What a person's call needs before it can be answered. The call is told again afterwards. */
  prepare?(invitation: IncomingCallInvitation, signal: AbortSignal): Promise<void>;
}>;

const log = createLogger("calls");

const READ_AGAIN_MS = 2000;

/**
 * Reads who calls the person, and rests until the next `recheck` unless somebody calls or the read has failed. After a
 * `recheck` that finds nobody, it looks once more.
 */
export function createIncomingCallPoller({ client, enabled, prepare }: Needs): IncomingCallPoller {
  const lifetime = new AbortController();
  const { signal } = lifetime;
  const announcements = createEmitter<IncomingCallInvitation | undefined>(log);
  let isStarted = false;
  let hasNews = false;
  let wake = () => {};

  return {
    start() {
      if (isStarted || signal.aborted) return;
      isStarted = true;
      follow().catch((error) => signal.aborted || log.error("Incoming calls stopped reading", { error }));
    },
    recheck() {
      hasNews = true;
      wake();
    },
    subscribe: announcements.subscribe,
    dispose: () => lifetime.abort(),
  };

  async function follow(): Promise<void> {
    let isFailing = false;
    while (!signal.aborted) {
      // Before the read, so that a recheck meanwhile leads to another one.
      const nextRead = new Promise<void>((resolve) => {
        wake = resolve;
      });
      // What was heard of may not be there yet.
      const mayLag = hasNews;
      hasNews = false;
      let isPressing = true;
      try {
        const invitation = await read();
        isPressing = invitation ? invitation.expiresAt > Date.now() : mayLag;
        isFailing = false;
      } catch (error) {
        if (!isFailing && !signal.aborted) log.warning("Could not read incoming calls", { error });
        isFailing = true;
      }
      const timer = isPressing ? setTimeout(wake, READ_AGAIN_MS) : undefined;
      await untilAborted(nextRead, signal).finally(() => clearTimeout(timer));
    }
  }

  async function read(): Promise<IncomingCallInvitation | undefined> {
    const invitation = enabled() ? await client.incoming(signal) : undefined;
    announce(invitation);
    if (prepare && invitation?.callerId && invitation.expiresAt > Date.now()) {
      await prepare(invitation, signal);
      announce(invitation);
    }
    return invitation;
  }

  function announce(invitation: IncomingCallInvitation | undefined): void {
    if (!signal.aborted) announcements.emit(invitation);
  }
}
