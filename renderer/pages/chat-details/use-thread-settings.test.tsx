import { QueryClientProvider } from "@tanstack/react-query";
import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  RouterProvider,
} from "@tanstack/react-router";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useThreadSettings } from "./use-thread-settings";

test("settings that were read before somebody changed the title are read again", async () => {
  const thread = createObservableValue(sampleThread("trip", { title: "Lisbon" }));
  const firstAnswer = Promise.withResolvers<object>();
  const settings = vi.fn(() => firstAnswer.promise);
  const queryClient = createQueryClient();
  const session = { queryClient, chat: { threads: { settings } } };

  const root = createRootRoute();
  const account = createRoute({
    getParentRoute: () => root,
    id: "_account",
    context: () => ({ session }),
    component: () => useThreadSettings(useStore(thread)).settings?.title,
  });
  const router = createRouter({ routeTree: root.addChildren([account]), history: createMemoryHistory() });
  await renderScreen(
    <QueryClientProvider client={queryClient}>
      <RouterProvider router={router} />
    </QueryClientProvider>,
  );
  await expect.poll(() => settings).toHaveBeenCalled();
  thread.set({ ...thread.getSnapshot(), title: "Porto" });
  settings.mockResolvedValue({ title: "Porto" });
  firstAnswer.resolve({ title: "Lisbon" });
  await expect.element(page.getByText("Porto")).toBeVisible();
});
