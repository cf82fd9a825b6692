import type { Account, Accounts } from "@/stand-ins/service/accounts";
import type { Clock } from "@/stand-ins/service/clock";
import type { EventStream, PushEvent } from "@/stand-ins/service/event-stream";
import { refuse } from "@/stand-ins/service/routes";
import type { WorkspaceRecord } from "@/stand-ins/service/workspaces/workspace-records";
import type { InvitationRecord, Membership, ThreadRecord } from "./records";
import { personView, readPositionsView, readStateView, threadView } from "./views";

export type ChatState = ReturnType<typeof createChatState>;

export type ChatNeeds = Readonly<{
  accounts: Accounts;
  clock: Clock;
  tell: EventStream["tell"];
}>;

/** The chats of all accounts, and how their members hear of a change. */
export function createChatState({ accounts, clock, tell: send }: ChatNeeds) {
  const threads = new Map<string, ThreadRecord>();
  const invitations: InvitationRecord[] = [];
  const workspaces: WorkspaceRecord[] = [];
  const blocks = new Set<string>();
  const results = new Map<string, unknown>();
  let lastNumber = 0;
  let lastMessageNumber = 0;
  let isQuiet = false;

  function tell(accountId: string, event: PushEvent): void {
    if (!isQuiet) send({ id: accountId }, event);
  }

  function tellMembers(thread: ThreadRecord, eventFor: (id: string, member: Membership) => PushEvent): void {
    if (isQuiet) return;
    for (const [id, member] of thread.members) tell(id, eventFor(id, member));
  }

  /** Two changes never share a time, since that is how a client tells the later row. */
  function touch(thread: ThreadRecord): void {
    thread.updated_at = Math.max(clock.now(), thread.updated_at + 1);
  }

  /** A thread that somebody isn't in doesn't exist for them. */
  function memberOf(thread: ThreadRecord, account: Account): Membership {
    return thread.members.get(account.id) ?? refuse(404, "thread_not_found");
  }

  return {
    accounts,
    clock,
    threads,
    invitations,
    workspaces,
    /** The ids of who blocked and who is blocked, with a blank between. */
    blocks,
    /** Of histories and turns. Higher in each run, so that a client drops what it holds of the run before. */
    firstRevision: Math.floor(clock.now() / 1000),
    tell,
    tellMembers,
    memberOf,

    nextNumber: () => ++lastNumber,

    /** Counted, so that the same steps give the same ids in every run. */
    newId: () => `65c${String(++lastNumber).padStart(21, "0")}`,

    /** Later than all before it, those of earlier runs too: a client's read marks only move forward. */
    newMessageId(): string {
      lastMessageNumber = Math.max(lastMessageNumber + 1, Math.floor(clock.now()) * 1000);
      return `65d${String(lastMessageNumber).padStart(21, "0")}`;
    },

    threadOf(account: Account, threadId: string | null | undefined): ThreadRecord {
      const thread = threads.get(threadId ?? "") ?? refuse(404, "thread_not_found");
      memberOf(thread, account);
      return thread;
    },

    /** Only for its active members; to others its chats don't exist either. */
    workspaceOf: (account: Account, workspaceId: string | undefined) =>
      workspaces.find(
        ({ id, members }) => id === workspaceId && members.get(account.id)?.status === "active",
      ),

    threadsOf: (account: Account) => [...threads.values()].filter(({ members }) => members.has(account.id)),

    view: (thread: ThreadRecord, viewer: Account) => threadView(thread, viewer.id, memberOf(thread, viewer)),

    person(accountId: string) {
      const account = accounts.byId(accountId);
      return account ? personView(account) : null;
    },

    /** After a change to a thread's row: for all its members, or for the one whose own part changed. */
    announce(thread: ThreadRecord, only?: Account): void {
      touch(thread);
      const eventFor = (id: string, member: Membership) => ({
        type: "thread_updated",
        thread: threadView(thread, id, member),
      });
      if (!only) tellMembers(thread, eventFor);
      else tell(only.id, eventFor(only.id, memberOf(thread, only)));
    },

    announceReading(thread: ThreadRecord): void {
      touch(thread);
      tellMembers(thread, (id, member) => ({
        type: "thread_state",
        thread_id: thread.id,
        ...readStateView(thread, id, member),
        read_positions: readPositionsView(thread),
      }));
    },

    announceTypists(thread: ThreadRecord): void {
      const people = [...thread.members].filter(([, member]) => member.typing_until > clock.now());
      const assistant = thread.turn.active_turn
        ? [{ ...thread.turn.active_turn, activity: thread.activity }]
        : [];
      const typists = [...people.map(([user_id]) => ({ user_id })), ...assistant];
      tellMembers(thread, () => ({
        type: "typists_updated",
        thread_id: thread.id,
        typists,
        covers_vesk: true,
      }));
    },

    /** A request that comes again under its id gets what the first one made. */
    once<Result>(account: Account, requestId: string | undefined, make: () => Result): Result {
      if (requestId === undefined) return make();
      const key = `${account.id} ${requestId}`;
      if (!results.has(key)) results.set(key, make());
      return results.get(key) as Result;
    },

    /** Changes records without a word to anyone, as if they had always been so. */
    quietly<Result>(change: () => Result): Result {
      const wasQuiet = isQuiet;
      isQuiet = true;
      try {
        return change();
      } finally {
        isQuiet = wasQuiet;
      }
    },
  };
}
