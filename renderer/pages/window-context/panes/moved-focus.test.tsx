import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  RouterProvider,
} from "@tanstack/react-router";
import { useState } from "react";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { useCoversPage } from "@/renderer/design/foundation/overlays/page-covers";
import { type HasMovedFocus, useFocusWatch } from "./moved-focus";

test("a chat takes what is typed after a press that led there, and nothing from a dialog that stays over it", async () => {
  let setOpen: (open: boolean) => void = () => {};
  const root = createRootRoute({
    component: function Screen() {
      const [isOpen, set] = useState(true);
      setOpen = set;
      useFocusWatch();
      useCoversPage(isOpen, () => {});
      return <input aria-label="Name" />;
    },
  });
  const thread = createRoute({ getParentRoute: () => root, path: "/threads/$threadId" });
  const router = createRouter({ routeTree: root.addChildren([thread]), history: createMemoryHistory() });
  const screen = await renderScreen(<RouterProvider router={router} />);
  const field = screen.getByRole("textbox", { name: "Name" });
  const open = (threadId: string) => router.navigate({ to: "/threads/$threadId", params: { threadId } });
  await field.click();
  await open("first");
  await userEvent.keyboard("An");
  setOpen(false);
  await open("second");
  await userEvent.keyboard("na");
  await expect.element(field).toHaveValue("An");
});

test("the focus is the person's own where the client leads on, once they have moved it or while they write", async () => {
  let hasMoved: HasMovedFocus = () => false;
  const root = createRootRoute({
    component: () => {
      hasMoved = useFocusWatch();
      return <button type="button">New chat</button>;
    },
  });
  const thread = createRoute({ getParentRoute: () => root, path: "/threads/$threadId" });
  const router = createRouter({ routeTree: root.addChildren([thread]), history: createMemoryHistory() });
  const screen = await renderScreen(<RouterProvider router={router} />);
  await expect.element(screen.getByRole("button")).toBeVisible();
  const leadOnTo = (threadId: string) =>
    router.navigate({ to: "/threads/$threadId", params: { threadId }, replace: true });

  await userEvent.keyboard("{Tab}");
  await expect.element(screen.getByRole("button")).toHaveFocus();
  await leadOnTo("first");
  expect(hasMoved()).toBe(true);
  await router.navigate({ to: "/" });
  expect(hasMoved()).toBe(false);

  await leadOnTo("another");
  expect([hasMoved(), hasMoved(true)]).toEqual([false, true]);
  await router.navigate({ to: "/threads/$threadId", params: { threadId: "chosen" } });
  expect(hasMoved(true)).toBe(false);
  await router.navigate({ to: "/" });

  // As to the next chat, after the open one was archived.
  await userEvent.keyboard("and");
  await router.navigate({ to: "/widgets" });
  expect(hasMoved()).toBe(false);
  await leadOnTo("second");
  expect(hasMoved()).toBe(true);
  await userEvent.keyboard("{Escape}");
  expect(hasMoved()).toBe(false);
});
