/*
 * Runs the navigation hook inside a real router in the browser and checks which address it ends
 * at. A component that draws nothing hands the hook's result to the test, which calls it as a
 * screen would. The tests cover a thread that is ready late and a page that toggles against the
 * history.
 */
import { createRootRoute, createRoute, createRouter, RouterProvider } from "@tanstack/react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { useWorkspaceNavigation, type WorkspaceNavigation } from "./use-workspace-navigation";

type Offered = { navigation?: WorkspaceNavigation };

function Screen({ offered }: Readonly<{ offered: Offered }>) {
  offered.navigation = useWorkspaceNavigation();
  return null;
}

async function openWindow(...entries: string[]) {
  const offered: Offered = {};
  const root = createRootRoute({ component: () => <Screen offered={offered} /> });
  const thread = createRoute({ getParentRoute: () => root, path: "/threads/$threadId" });
  const widgets = createRoute({ getParentRoute: () => root, path: "/widgets" });
  // Comes before the router is made, which takes its start from the browser's address.
  history.pushState(null, "", "/threads/first");
  const router = createRouter({ routeTree: root.addChildren([thread, widgets]) });
  for (const path of entries) {
    router.history.push(path);
    // Pushes made in one tick would otherwise merge into a single browser entry, and there would
    // be none to go back to.
    router.history.flush();
  }
  await renderScreen(<RouterProvider router={router} />);
  await expect.poll(() => offered.navigation).toBeDefined();
  return { ...(offered.navigation as WorkspaceNavigation), place: () => location.pathname };
}

test("a thread that took its time opens unless the person went elsewhere, and is then a press away", async () => {
  const { openThread, threadOpener, place } = await openWindow();
  const open = threadOpener();
  expect(open("made")).toBe(true);
  await expect.poll(place).toBe("/threads/made");

  const openLate = threadOpener();
  await openThread("chosen");
  // The opener was taken at /threads/made and the person is now at /threads/chosen, so it must not
  // navigate.
  expect(openLate("late")).toBe(false);
  expect(place()).toBe("/threads/chosen");
  await page.getByRole("button", { name: "It’s ready now. Click to open it." }).click();
  await expect.poll(place).toBe("/threads/late");
});

test("a page beside the chats opens and closes, however quickly it is pressed", async () => {
  const { togglePage, openThread, place } = await openWindow("/threads/second");
  togglePage("/widgets");
  await expect.poll(place).toBe("/widgets");
  // Pressed again before the first press settles. A step back too many would land on
  // /threads/first.
  togglePage("/widgets");
  togglePage("/widgets");
  await expect.poll(place).toBe("/threads/second");

  await openThread("third");
  togglePage("/widgets");
  togglePage("/widgets");
  await expect.poll(place).toBe("/threads/third");
});
