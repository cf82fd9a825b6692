import * as z from "zod/mini";
import { createLogger } from "@/packages/log/logger";
import { withSignals } from "@/renderer/platform/async/abort";
import { createEmitter } from "@/renderer/platform/state/emitter";
import { createAccountClearing } from "./account-clearing";
import { openChatRecords } from "./chat-records";
import { type ChatCodec, type ChatShapes, SignedOutElsewhereError, type UnsentWork } from "./chat-storage";
import { type CurrentUserStore, createCurrentUserStore } from "./current-user-store";
import { openMessagesWork, unsentWorkOfMessagesDraft } from "./messages-work";
import { databasesStartingWith } from "./open-database";
import { type OpenedAccount, openAccount } from "./opened-account";
import { storageNames } from "./storage-names";
import { openUnfinishedRecords } from "./unfinished-records";

const log = createLogger("session");

const SIGN_OUT_CHANNEL = "duvo:account-storage:sign-out";

type Identity = Readonly<{ uid: string }>;

/** What accounts keep on this device, for one service. Their settings lie apart, and outlast a sign-out. */
export type AccountStorage<Shapes extends ChatShapes> = Readonly<{
  currentUser(identity: Identity): CurrentUserStore;
  open(
    account: Readonly<{ identity: Identity; profileId: string }>,
    signal: AbortSignal,
  ): Promise<OpenedAccount<Shapes>>;
  /** Over all profiles of the identity. Fails when any of it can't be read. */
  unsentWork(identity: Identity): Promise<UnsentWork>;
  /** Never rejects. What it couldn't delete is left to `clearLeftovers` of the next start. */
  clear(identity: Identity, options: Readonly<{ unsentWork: boolean }>): Promise<void>;
  clearLeftovers(): Promise<void>;
  /** Only while nobody is signed in: clears whoever left data behind, except for their unsent work. Never rejects. */
  clearUnclaimed(): Promise<void>;
  /** Makes the other pages stop writing for this identity. */
  announceSignOut(identity: Identity): void;
  onSignedOutElsewhere(listener: (identity: Identity) => void): () => void;
}>;

/**
 * `environment` is the service's address, a blank and its identity project. The chat engine's codec is loaded
 * only when an account needs it, since the sign-in page doesn't.
 */
export function createAccountStorage<Shapes extends ChatShapes>(
  environment: string,
  loadCodec: () => Promise<ChatCodec<Shapes>>,
): AccountStorage<Shapes> {
  const clearing = createAccountClearing(environment);
  const signedOutElsewhere = createEmitter<Identity>(log);
  const lifetimes = new Map<AbortController, Identity>();
  const announcementSchema = z.object({ environment: z.literal(environment), uid: z.string() });
  const channel = new BroadcastChannel(SIGN_OUT_CHANNEL);
  channel.addEventListener("message", ({ data }) => {
    const uid = announcementSchema.safeParse(data).data?.uid;
    if (uid === undefined) return;
    for (const [lifetime, identity] of lifetimes) {
      if (identity.uid === uid) lifetime.abort(new SignedOutElsewhereError());
    }
    signedOutElsewhere.emit({ uid });
  });

  return {
    currentUser: ({ uid }) => createCurrentUserStore(storageNames(environment, uid).currentUser),
    async open({ identity, profileId }, signal) {
      // Entered before the first wait, since a sign-out may be announced during any of them.
      const lifetime = new AbortController();
      lifetimes.set(lifetime, identity);
      try {
        const [codec] = await Promise.all([loadCodec(), clearing.settle(identity.uid)]);
        const names = storageNames(environment, identity.uid);
        const account = await withSignals([signal, lifetime.signal], (wanted) =>
          openAccount({ names, profileId, codec, lifetime: lifetime.signal }, wanted),
        );
        return {
          ...account,
          close() {
            lifetimes.delete(lifetime);
            account.close();
          },
        };
      } catch (error) {
        lifetimes.delete(lifetime);
        throw error;
      }
    },
    unsentWork: ({ uid }) =>
      countUnsentWork(uid).catch((error: unknown) => {
        log.error("Could not count the unsent work", { error });
        throw error;
      }),
    clear: ({ uid }, options) => clearing.clear(uid, options),
    clearLeftovers: clearing.clearLeftovers,
    clearUnclaimed: clearing.clearUnclaimed,
    announceSignOut: ({ uid }) => channel.postMessage({ environment, uid }),
    onSignedOutElsewhere: signedOutElsewhere.subscribe,
  };

  async function countUnsentWork(uid: string): Promise<UnsentWork> {
    const names = storageNames(environment, uid);
    const codec = await loadCodec();
    const counts: UnsentWork[] = [];
    for (const name of await databasesStartingWith(names.chatRecordsPrefix)) {
      const { records, unreadable, close } = await openChatRecords(name, codec.readRecord);
      close();
      requireReadable(name, unreadable);
      counts.push(...records.map(codec.unsentWorkOf));
    }
    for (const name of await databasesStartingWith(names.messagesWorkPrefix)) {
      const { records, unavailable, close } = await openMessagesWork(name);
      close();
      requireReadable(name, unavailable.size);
      counts.push(...records.map(unsentWorkOfMessagesDraft));
    }
    for (const name of await databasesStartingWith(names.unfinishedPrefix)) {
      const { entries, close } = await openUnfinishedRecords(name);
      close();
      counts.push({
        messages: 0,
        drafts: [...entries].filter(([place, value]) => codec.countsAsDraft(place, value)).length,
      });
    }
    return {
      messages: counts.reduce((sum, { messages }) => sum + messages, 0),
      drafts: counts.reduce((sum, { drafts }) => sum + drafts, 0),
    };
  }
}

function requireReadable(name: string, unreadable: number): void {
  if (unreadable > 0) throw new Error(`Unsent work in ${name} cannot be read`);
}
