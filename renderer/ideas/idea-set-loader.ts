import { createLogger } from "@/packages/log/logger";
import type { ConversationSnapshot } from "@/renderer/chat/conversation/conversation-snapshot";
import type { IdeaSet } from "@/renderer/chat/model/ideas";
import type { Message } from "@/renderer/chat/model/message";
import { abortError } from "@/renderer/platform/async/abort";
import { anyOf, type Subscribable } from "@/renderer/platform/state/emitter";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

/** With fewer, a set that still grows would make the strip flicker. */
const LEAST_PARTIAL = 3;

type Conversation = Pick<ConversationSnapshot, "messages" | "turnState">;

export type IdeaSetLoader = Observable<IdeaSet | undefined> &
  Readonly<{
    /** Returns the end of it. */
    start(): () => void;
    /** The person came to the composer, where it is worth trying again what failed. */
    onReach(): void;
  }>;

type Needs = Readonly<{
  conversation: Observable<Conversation>;
  /** Whether the person could take up an idea now. */
  isActive(): boolean;
  /** Tells when that may have changed, besides the conversation. */
  activity: Subscribable;
  /** From an earlier visit. */
  knownIdeas: IdeaSet | undefined;
  load(onPartial: (set: IdeaSet) => void, signal: AbortSignal): Promise<IdeaSet>;
  /** Settles when the set can be shown. */
  prepare(set: IdeaSet): Promise<void>;
}>;

const log = createLogger("conversation");

/** Ideas from the service that suit a conversation, asked for again whenever that has moved on. */
export function createIdeaSetLoader(needs: Needs): IdeaSetLoader {
  const { conversation, isActive, activity, knownIdeas, load, prepare } = needs;
  const ideas = createObservableValue(knownIdeas && isUsable(knownIdeas) ? knownIdeas : undefined);
  const revisionOf = createRevisions();
  let ending = new AbortController();
  /** The state of the conversation that was last asked about. */
  let asked: string | undefined;
  let isLoading = false;
  let hasFailed = false;
  let answer: Readonly<{ set: IdeaSet; revision: string }> | undefined;

  return {
    getSnapshot: ideas.getSnapshot,
    subscribe: ideas.subscribe,
    start() {
      ending = new AbortController();
      const stopFollowing = anyOf(conversation, activity).subscribe(update);
      update();
      return () => {
        stopFollowing();
        ending.abort(abortError());
        asked = undefined;
        isLoading = false;
      };
    },
    onReach() {
      if (hasFailed) asked = undefined;
      update();
    },
  };

  function update(): void {
    if (!isActive()) return;
    const revision = revisionOf(conversation.getSnapshot());
    if (answer?.revision === revision) ideas.set(answer.set);
    if (revision !== asked && !isLoading) void ask(revision);
  }

  async function ask(revision: string): Promise<void> {
    const { signal } = ending;
    asked = revision;
    isLoading = true;
    hasFailed = false;
    try {
      const set = await load((partial) => {
        if (partial.ideas.length >= LEAST_PARTIAL) void take(partial, revision, signal);
      }, signal);
      hasFailed = !isUsable(set);
      void take(set, revision, signal);
    } catch (error) {
      if (signal.aborted) return;
      hasFailed = true;
      log.warning("Could not load the ideas", { error });
    }
    if (signal.aborted) return;
    isLoading = false;
    update();
  }

  async function take(set: IdeaSet, revision: string, signal: AbortSignal): Promise<void> {
    if (!isUsable(set)) return;
    await prepare(set);
    if (signal.aborted || revision !== asked) return;
    const last = answer?.revision === revision ? answer.set : undefined;
    // An earlier part of the same set may be prepared later.
    if (last && last.setId === set.setId && last.ideas.length >= set.ideas.length) return;
    answer = { set, revision };
    update();
  }
}

function isUsable({ ideas, mode }: IdeaSet): boolean {
  return ideas.length > 0 && mode !== "new_thread";
}

/** Names the state of a conversation, which changes with what was said in it and not with every event. */
function createRevisions() {
  let seen: readonly Message[] = [];
  let changes = 0;
  return ({ messages, turnState }: Conversation): string => {
    if (messages !== seen && hasMovedOn(seen, messages)) changes++;
    seen = messages;
    return `${changes}:${turnState?.revision ?? 0}`;
  };
}

function hasMovedOn(before: readonly Message[], now: readonly Message[]): boolean {
  if (before.at(-1)?.id !== now.at(-1)?.id) return true;
  const known = new Map(before.map((message) => [message.id, message]));
  return now.some((message) => {
    const old = known.get(message.id);
    return old && old !== message && stateOf(old) !== stateOf(message);
  });
}

function stateOf({ status, editedAt, deletedAt }: Message): string {
  return `${status} ${editedAt?.getTime()} ${deletedAt?.getTime()}`;
}
