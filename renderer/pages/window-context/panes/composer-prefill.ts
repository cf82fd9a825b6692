import { createContext, use } from "react";
import { EMPTY_DRAFT } from "@/renderer/chat/model/draft";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import type { PlaceKind, Unfinished } from "@/renderer/chat/outbox/unfinished";
import { waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import { createSetAside } from "@/renderer/composer/set-aside";
import type { Subscribable } from "@/renderer/platform/state/emitter";

/** A text for a thread, waiting for its composer. */
export type ComposerPrefill = Subscribable &
  Readonly<{
    put(threadId: string, text: string): void;
    take(threadId: string): string | undefined;
    waitingFor(threadId: string): string | undefined;
    /** No composer takes what waits. It is set aside in its threads. */
    clear(): void;
  }>;

const PREFILL: PlaceKind<string> = { name: "prefill", fits: (value) => typeof value === "string" };

export function createComposerPrefill(unfinished: Unfinished): ComposerPrefill {
  const waitingFor = (threadId: string) => unfinished.get({ kind: PREFILL, threadId });
  return {
    subscribe: unfinished.subscribe,
    put(threadId, text) {
      setAside(threadId);
      unfinished.set({ kind: PREFILL, threadId }, text);
    },
    take,
    waitingFor,
    clear() {
      for (const { place } of unfinished.find(PREFILL)) if (place.threadId) setAside(place.threadId);
    },
  };

  function take(threadId: string): string | undefined {
    const text = waitingFor(threadId);
    unfinished.set({ kind: PREFILL, threadId }, undefined);
    return text;
  }

  function setAside(threadId: string): void {
    const text = take(threadId);
    if (text !== undefined) createSetAside(unfinished, threadId).add({ ...EMPTY_DRAFT, text });
  }
}

export const ComposerPrefillContext = createContext<ComposerPrefill | undefined>(undefined);

export function useComposerPrefill(): ComposerPrefill {
  const prefill = use(ComposerPrefillContext);
  if (!prefill) throw new Error("The composer prefill is provided by the workspace.");
  return prefill;
}

type Needs = Readonly<{
  threads: Parameters<typeof waitForThreadInList>[0];
  prefill: ComposerPrefill;
  openThread(threadId: string): unknown;
  workspaceId?: string;
}>;

export async function openAssistantChatWithPrefill(
  { threads, prefill, openThread, workspaceId }: Needs,
  text: string,
  signal: AbortSignal,
): Promise<void> {
  const thread = await waitForThreadInList(threads, (all) => findMainAgentThread(all, workspaceId), signal);
  signal.throwIfAborted();
  if (!thread) throw new Error("Vesk's chat is not listed");
  prefill.put(thread.id, text);
  await openThread(thread.id);
}
