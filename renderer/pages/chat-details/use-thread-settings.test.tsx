/*
 * Checks when a chat's settings are read again and which title shows meanwhile. A small router
 * supplies the session that the hook looks up, and observables let a test rename the chat or close
 * the settings from outside. The query client outlives closing, so opening again meets what was
 * remembered.
 */
import { QueryClientProvider } from "@tanstack/react-query";
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  RouterProvider,
} from "@tanstack/react-router";
import { expect, onTestFinished, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Thread } from "@/renderer/chat/model/thread";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue, type Observable } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useThreadSettings } from "./use-thread-settings";

const Title = ({ thread }: Readonly<{ thread: Observable<Thread> }>) =>
  useThreadSettings(useStore(thread)).settings?.title;

/** Shows the title that the settings have, while they are open. */
async function showTitle(settings: () => Promise<object>, title = "Lisbon") {
  // The sample answers carry no `appearanceRevision`, and comparing undefined with a number is
  // false, so in these tests only a differing title can make the settings outdated.
  const thread = createObservableValue(sampleThread("trip", { title }));
  const isOpen = createObservableValue(true);
  const queryClient = createQueryClient();
  const session = { queryClient, chat: { threads: { settings } } };

  const root = createRootRoute();
  // The id has to be "_account", as the hook takes its context from "/_account". The session holds
  // just the parts that the hook touches here.
  const account = createRoute({
    getParentRoute: () => root,
    id: "_account",
    context: () => ({ session }),
    // Closing unmounts the hook and not the providers, so its state is lost but the query cache
    // stays.
    component: () => (useStore(isOpen) ? <Title thread={thread} /> : "Closed"),
  });
  const router = createRouter({ routeTree: root.addChildren([account]), history: createMemoryHistory() });
  await renderScreen(
    <QueryClientProvider client={queryClient}>
      <RouterProvider router={router} />
    </QueryClientProvider>,
  );
  return { isOpen, rename: (title: string) => thread.set({ ...thread.getSnapshot(), title }) };
}

test("settings that were read before somebody changed the title are read again", async () => {
  const firstAnswer = Promise.withResolvers<object>();
  const settings = vi.fn(() => firstAnswer.promise);
  const { rename } = await showTitle(settings);
  await expect.poll(() => settings).toHaveBeenCalled();
  // Renamed while the first answer is on its way, when there is nothing to compare with yet. Once
  // "Lisbon" arrives, it differs from "Porto", and the hook reads again and gets the second
  // answer.
  rename("Porto");
  settings.mockResolvedValue({ title: "Porto" });
  firstAnswer.resolve({ title: "Lisbon" });
  await expect.element(page.getByText("Porto")).toBeVisible();
});

test("settings from hours ago show at once, under the title that the chat has by now", async () => {
  const settings = vi.fn(async (): Promise<object> => ({ title: "Lisbon" }));
  const { isOpen, rename } = await showTitle(settings);
  await expect.element(page.getByText("Lisbon")).toBeVisible();
  // Installed before closing, so that timers started by the unmounting are fake and run during the
  // jump.
  vi.useFakeTimers();
  onTestFinished(() => void vi.useRealTimers());
  isOpen.set(false);
  await expect.element(page.getByText("Closed")).toBeVisible();
  // Three hours, or 10,800,000 ms, in which the remembered settings must not be dropped.
  vi.advanceTimersByTime(3 * 60 * 60_000);

  rename("Porto");
  // Left unanswered at first, so "Porto" on screen can only come from the chat's own title laid
  // over the remembered settings.
  const answer = Promise.withResolvers<object>();
  settings.mockReturnValue(answer.promise);
  isOpen.set(true);
  await expect.element(page.getByText("Porto")).toBeVisible();
  // Nothing has told the chat of a title that only the answer knows.
  answer.resolve({ title: "Faro" });
  await expect.element(page.getByText("Faro")).toBeVisible();

  // This read never ends, and `mockClear` drops the earlier calls but keeps that behaviour. An
  // answer has arrived since opening, so the hook no longer lays the chat's title over it: "Faro"
  // stays until the service says otherwise, although the rename does trigger a read.
  settings.mockReturnValue(new Promise(() => {})).mockClear();
  rename("Lagos");
  await expect.poll(() => settings).toHaveBeenCalled();
  await expect.element(page.getByText("Faro")).toBeVisible();
});

test("a group that is titled with the assistant’s name, and so goes by its people, isn’t read again for that", async () => {
  const settings = vi.fn(async () => ({ title: "Vesk" }));
  // The chat has an empty title while its settings say "Vesk". The hook compares by way of
  // `titleAmongPeople`, which has to make the two equal, or each opening would read again.
  const { isOpen } = await showTitle(settings, "");
  await expect.element(page.getByText("Vesk")).toBeVisible();
  // Forgets the first, expected read, so that the last check covers only the reopening.
  settings.mockClear();
  isOpen.set(false);
  await expect.element(page.getByText("Closed")).toBeVisible();
  isOpen.set(true);
  await expect.element(page.getByText("Vesk")).toBeVisible();
  expect(settings).not.toHaveBeenCalled();
});
