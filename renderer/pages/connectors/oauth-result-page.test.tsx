/*
 * Runs the result route in a real router and checks the message it sends, the text it shows and
 * the address it leaves. The order of the steps matters, because the route's module reads the
 * address while it loads.
 */
import { createRouter, RouterProvider } from "@tanstack/react-router";
import { expect, onTestFinished, test, vi } from "vitest";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { rootRoute } from "@/renderer/pages/routes/root-route";
import { createObservableValue } from "@/renderer/platform/state/observable";

test("the answer reaches the waiting page as the provider wrote it, and leaves the address", async () => {
  const { href } = location;
  // A real close could end the window that the test runs in.
  const close = vi.spyOn(window, "close").mockReturnValue();
  const channel = new BroadcastChannel("duvo:gmail-callback");
  onTestFinished(() => channel.close());
  // Listens before the route loads, since a BroadcastChannel keeps nothing for late listeners.
  const heard = new Promise((resolve) => channel.addEventListener("message", ({ data }) => resolve(data)));

  // A router that reads the code as a number would write another one.
  const answer = `${location.origin}/gmail-auth-result?state=s&code=1e5`;
  // Read as a number, 1e5 would come back as 100000.
  history.replaceState(null, "", answer);
  // Imported only now: a static import would run before the address is set.
  const { oauthResultRoute } = await import("./oauth-result-route");
  const sessions = createObservableValue({ kind: "signed-out" });
  const context = { sessions, host: { system: {} } } as never;
  const router = createRouter({ routeTree: rootRoute.addChildren([oauthResultRoute]), context });
  const screen = await renderScreen(<RouterProvider router={router as never} />);
  onTestFinished(async () => {
    await screen.unmount();
    history.replaceState(null, "", href);
  });

  expect(await heard).toEqual({ type: "duvo:gmail-callback", href: answer });
  await expect.element(screen.getByRole("status")).toHaveTextContent("Finishing the connection…");
  expect(location.search).toBe("");
  expect(close).toHaveBeenCalledOnce();
});
