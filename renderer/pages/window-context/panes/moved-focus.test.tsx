import {
  createMemoryHistory,
  createRootRoute,
  createRoute,
  createRouter,
  RouterProvider,
} from "@tanstack/react-router";
import { expect, test } from "vitest";
import { userEvent } from "vitest/browser";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { useFocusWatch } from "./moved-focus";

test("whoever has moved the focus keeps it where the client leads on by itself, until they go elsewhere", async () => {
  let hasMoved = () => false;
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

  await userEvent.keyboard("{Tab}");
  await expect.element(screen.getByRole("button")).toHaveFocus();
  await router.navigate({ to: "/threads/$threadId", params: { threadId: "first" }, replace: true });
  expect(hasMoved()).toBe(true);
  await router.navigate({ to: "/" });
  expect(hasMoved()).toBe(false);
});
