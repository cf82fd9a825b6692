import { createRootRoute, createRoute, createRouter, Outlet, RouterProvider } from "@tanstack/react-router";
import { expect, test } from "vitest";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { useLeaveLink } from "./use-leave-link";

type Leave = ReturnType<typeof useLeaveLink>;
type Offered = { leave?: Leave };

function LinkPage({ offered }: Readonly<{ offered: Offered }>) {
  offered.leave = useLeaveLink();
  return null;
}

/** Opens the client on the first address, and one after the other in it. */
async function openPages(first: string, ...addresses: string[]) {
  const offered: Offered = {};
  const root = createRootRoute({ component: Outlet });
  const routes = [
    createRoute({ getParentRoute: () => root, path: "/" }),
    createRoute({ getParentRoute: () => root, path: "/threads/$threadId" }),
    createRoute({
      getParentRoute: () => root,
      path: "/group/join/$token",
      component: () => <LinkPage offered={offered} />,
    }),
  ];
  history.pushState(null, "", first);
  const router = createRouter({ routeTree: root.addChildren(routes) });
  await renderScreen(<RouterProvider router={router} />);
  for (const href of addresses) await router.navigate({ href });
  await expect.poll(() => offered.leave).toBeDefined();
  return { router, leave: offered.leave as Leave };
}

const LINK = "/group/join/swimmers";

test.each([
  ["where the link was opened", ["/threads/theo", "/threads/maya", LINK], "/threads/maya"],
  ["past a link that was opened in two ways", ["/threads/maya", LINK, `${LINK}?call=true`], "/threads/maya"],
  ["home from where the client was opened", [LINK], "/"],
] as const)(
  "leaving a link's page leads %s, however quickly it is pressed",
  async (_, [first, ...then], goal) => {
    const { leave, router } = await openPages(first, ...then);
    await Promise.all([leave(), leave()]);
    await expect.poll(() => router.state.status).toBe("idle");
    expect(location.pathname).toBe(goal);
  },
);

test("an answer that comes late leaves alone whoever has gone elsewhere", async () => {
  const { leave, router } = await openPages("/threads/maya", LINK);
  await router.navigate({ href: "/threads/theo" });
  await leave();
  await leave("/threads/swimmers");
  expect(location.pathname).toBe("/threads/theo");
});
