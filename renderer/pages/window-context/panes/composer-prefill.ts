import { createContext, use } from "react";
import { findMainAgentThread } from "@/renderer/chat/model/thread-order";
import { waitForThreadInList } from "@/renderer/chat/threads/wait-for-thread";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";

/** One text for the whole window, waiting for its thread's composer. */
export type ComposerPrefill = Pick<Observable<unknown>, "subscribe"> &
  Readonly<{
    put(threadId: string, text: string): void;
    take(threadId: string): string | undefined;
    waitingFor(threadId: string): string | undefined;
    clear(): void;
  }>;

export function createComposerPrefill(): ComposerPrefill {
  const slot = createObservableValue<Readonly<{ threadId: string; text: string }> | undefined>(undefined);
  const clear = () => slot.set(undefined);
  const waitingFor = (threadId: string) => {
    const waiting = slot.getSnapshot();
    return waiting?.threadId === threadId ? waiting.text : undefined;
  };
  return {
    subscribe: slot.subscribe,
    put: (threadId, text) => slot.set({ threadId, text }),
    take(threadId) {
      const text = waitingFor(threadId);
      if (text !== undefined) clear();
      return text;
    },
    waitingFor,
    clear,
  };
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
