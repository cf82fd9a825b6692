/*
 * Drives IncomingCalls through one story with fake calls and a mocked sound: a page without the
 * workspace, then the workspace with a floating window, then a call already joined. The steps
 * share the fakes and the mocks' counts, so their order matters and later numbers include earlier
 * rings.
 */
import { createMemoryHistory, createRootRoute, createRouter, RouterProvider } from "@tanstack/react-router";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { AccountSession } from "@/renderer/account/account-session";
import { callInWindow } from "@/renderer/calls/calls-in-window";
import { connectedCall } from "@/renderer/calls/testing/fake-group-call";
import { createFakeSessionCalls } from "@/renderer/calls/testing/fake-session-calls";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { HostContext } from "@/renderer/platform/host/host";
import { playSoundCue } from "@/renderer/platform/sounds/play-sound-cue";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { useStore } from "@/renderer/platform/state/use-store";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import { useWorkspaceShowsCall } from "./call-outside-workspace";
import { IncomingCalls } from "./incoming-calls";

/**
 * Hoisted along with vi.mock, whose factory runs before the module's other constants exist.
 */
const stopRinging = vi.hoisted(() => vi.fn());
// The mock returns the function that stops the sound, which the component's effect uses as its
// cleanup.
vi.mock("@/renderer/platform/sounds/play-sound-cue", () => ({ playSoundCue: vi.fn(() => stopRinging) }));

const hasWorkspace = createObservableValue(false);
const fakes = createFakeSessionCalls();
const thread = sampleThread("ana", { kind: "direct", title: "Ana", workspaceId: "fern" });
const session = {
  ...fakes,
  account: { profileId: "robin" },
  chat: {
    threads: {
      ...createObservableValue(sampleList([thread, sampleThread("hikers")])),
      row: () => createObservableValue({ thread }),
    },
  },
  signal: new AbortController().signal,
} as unknown as AccountSession;
/**
 * An empty callWindow is enough, as the component only checks that it is there.
 */
const host = { system: {}, windows: { callWindow: {} } } as unknown as HostContext;

function Window() {
  return (
    <>
      {useStore(hasWorkspace) && <Workspace />}
      <IncomingCalls session={session} host={host} />
    </>
  );
}

function Workspace() {
  useWorkspaceShowsCall();
  return "Chats";
}

test("a call rings on every page, and can be answered in a toast where nothing else shows it", async () => {
  const router = createRouter({
    routeTree: createRootRoute({ component: Window }),
    history: createMemoryHistory(),
  });
  await renderScreen(<RouterProvider router={router} />);
  const answer = page.getByRole("button", { name: "Answer" });

  // On a link's page.
  fakes.ring("ana");
  await expect.element(answer).toBeVisible();
  expect(playSoundCue).toHaveBeenCalledExactlyOnceWith("ringing");
  // Ringing with no thread ends the incoming call.
  fakes.ring();
  await expect.element(answer).not.toBeInTheDocument();
  fakes.ring("ana");
  // React mounts it twice here, and the first one takes a moment to leave.
  await expect.poll(() => answer.elements().length).toBe(1);
  await answer.click();
  // Pressing Answer leaves the fake's incoming call in place, so the thread still counts as
  // ringing until the next line but one clears it.
  expect(callInWindow("ana")).toBe("rings");
  expect(fakes.call.asked).toMatchObject([["joinRunning", "ana", { id: "call-1" }]]);
  fakes.ring();
  // One stop for each of the two rings so far.
  await expect.poll(() => stopRinging.mock.calls.length).toBe(2);
  expect(callInWindow("ana")).toBeUndefined();

  // The floating window answers.
  hasWorkspace.set(true);
  await expect.element(page.getByText("Chats")).toBeVisible();
  fakes.ring("ana");
  // Waiting for the third sound proves that the ring has arrived; otherwise the missing toast
  // below could just mean it was too early to look.
  await expect.poll(() => vi.mocked(playSoundCue).mock.calls.length).toBe(3);
  await expect.element(answer).not.toBeInTheDocument();

  // In a call nothing else says who calls.
  fakes.call.set(connectedCall({ threadId: "hikers" }));
  // The workspace and the floating window are still there, yet joining a call brings the toast
  // back.
  await expect.element(answer).toBeVisible();
  expect(callInWindow("ana")).toBe("shows");
  // Joining turned the ringing off, which stopped the third sound while the call was still coming
  // in.
  expect(stopRinging).toHaveBeenCalledTimes(3);
  fakes.ring();
  await expect.element(answer).not.toBeInTheDocument();
});
