/*
 * Follows one fake call through losing the workspace and then the whole screen. A store switches
 * the workspace on and off within one mounted window, so CallOutsideWorkspace itself stays mounted
 * until the end.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from "@tanstack/react-router";
import { expect, test } from "vitest";
import { page } from "vitest/browser";
import { connectedCall, createFakeGroupCall } from "@/renderer/calls/testing/fake-group-call";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { CallOutsideWorkspace, useWorkspaceShowsCall } from "./call-outside-workspace";

const call = createFakeGroupCall(connectedCall());
const hasWorkspace = createObservableValue(true);

function Workspace() {
  useWorkspaceShowsCall();
  return "Chats";
}

function Window() {
  return (
    <>
      {useStore(hasWorkspace) && <Workspace />}
      <CallOutsideWorkspace call={call} />
    </>
  );
}

test("a call stays in reach without the workspace, and is left where nothing can show it", async () => {
  const routeTree = createRootRoute({ component: Window });
  const screen = await renderScreen(
    <RouterProvider router={createRouter({ routeTree, history: createMemoryHistory() })} />,
  );
  const leave = page.getByRole("button", { name: "Leave call" });
  await expect.element(page.getByText("Chats")).toBeVisible();
  // The workspace has declared that it shows the call, so the bar keeps away.
  await expect.element(leave).not.toBeInTheDocument();
  hasWorkspace.set(false);
  await expect.element(leave).toBeVisible();
  // Losing the workspace alone must not leave the call.
  expect(call.asked).toEqual([]);
  await screen.unmount();
  // Leaving is put off by a timer after unmounting, so the request has to be polled for.
  await expect.poll(() => call.asked).toEqual([["leave"]]);
});
