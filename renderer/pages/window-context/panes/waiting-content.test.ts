/*
 * Checks what waits for a chat until something there takes it: dropped files, and a text for the
 * assistant. askAssistant asks while the thread list is still loading and returns the pending
 * promise, so a test first calls listMainChat and then awaits asked. The prefill and the set-aside
 * texts work on the same unfinished store, which is how a text that leaves one can turn up in the
 * other.
 */
import { expect, test, vi } from "vitest";
import type { Thread } from "@/renderer/chat/model/thread";
import { createUnfinished } from "@/renderer/chat/outbox/unfinished";
import type { ThreadListSnapshot } from "@/renderer/chat/threads/list-snapshot";
import { createSetAside } from "@/renderer/composer/set-aside";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { createComposerPrefill, openAssistantChatWithPrefill } from "./composer-prefill";
import { putDroppedFiles, takeDroppedFiles } from "./dropped-files";

test("files dropped on a chat twice are taken once, in order, and only by that chat, but for what is too large", () => {
  const unfinished = createUnfinished(undefined, new AbortController().signal);
  // At 21 * 1024 * 1024 bytes it is refused and the put answers false, though "one" from the same
  // call is kept.
  const film = new File([new Uint8Array(21 * 1024 * 1024)], "film.mp4", { type: "video/mp4" });
  expect(putDroppedFiles(unfinished, "a", [new File([], "one"), film])).toBe(false);
  expect(putDroppedFiles(unfinished, "a", [new File([], "two")])).toBe(true);
  // The order matters: "b" finds nothing and leaves the files where they are, the first "a"
  // empties them, and the second "a" shows that they are gone.
  const taken = ["b", "a", "a"].map((threadId) => takeDroppedFiles(unfinished, threadId));
  expect(taken.map((files) => files.map(({ name }) => name))).toEqual([[], ["one", "two"], []]);
});

function askAssistant(signal = new AbortController().signal) {
  const threads = createObservableValue<Pick<ThreadListSnapshot, "status" | "threads">>({
    status: "loading",
    threads: [],
  });
  const unfinished = createUnfinished(undefined, new AbortController().signal);
  const prefill = createComposerPrefill(unfinished);
  const openThread = vi.fn(async () => {});
  const asked = openAssistantChatWithPrefill({ threads, prefill, openThread }, "Hello", signal);
  const listMainChat = (isArchived: boolean) =>
    threads.set({ status: "ready", threads: [{ id: "main", kind: "main_agent", isArchived } as Thread] });
  const setAside = createSetAside(unfinished, "main");
  return { prefill, setAside, openThread, asked, listMainChat };
}

test("a text for the assistant waits for the list, and then for that chat's composer alone", async () => {
  const { prefill, openThread, asked, listMainChat } = askAssistant();
  listMainChat(false);
  await asked;
  expect(openThread).toHaveBeenCalledWith("main");
  expect([prefill.take("other"), prefill.take("main"), prefill.take("main")]).toEqual([
    undefined,
    "Hello",
    undefined,
  ]);
});

test("a text that no composer took before the next one is set aside", async () => {
  const { prefill, setAside, asked, listMainChat } = askAssistant();
  listMainChat(false);
  await asked;
  // Nothing has taken "Hello" by now. After the clear no text waits for the chat, and the
  // set-aside texts start with the later of the two.
  prefill.put("main", "Hello again");
  prefill.clear();
  expect([prefill.waitingFor("main"), setAside.first()?.text]).toEqual([undefined, "Hello again"]);
});

test("without the assistant's chat, or after an abort, nothing is put and nothing opens", async () => {
  const archived = askAssistant();
  archived.listMainChat(true);
  await expect(archived.asked).rejects.toThrow("Vesk's chat is not listed");

  const controller = new AbortController();
  const aborted = askAssistant(controller.signal);
  // The list becomes ready only after the abort, so a request that still listened to it would open
  // the chat.
  controller.abort();
  aborted.listMainChat(false);
  await expect(aborted.asked).rejects.toMatchObject({ name: "AbortError" });

  for (const { prefill, openThread } of [archived, aborted]) {
    expect(prefill.waitingFor("main")).toBeUndefined();
    expect(openThread).not.toHaveBeenCalled();
  }
});
