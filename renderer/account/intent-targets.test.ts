import { expect, test, vi } from "vitest";
import type { SessionSnapshot } from "@/renderer/platform/session/session-snapshot";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { NO_TELEMETRY } from "@/renderer/platform/telemetry/telemetry";
import { createIntentTargets } from "./intent-targets";
import { createWorkspaceLinks } from "./workspace-links";

const id = "0123456789abcdef01234567";
const token = "t".repeat(43);

function setUp() {
  const sessions = createObservableValue<SessionSnapshot<unknown>>({ kind: "restoring" });
  const workspaceLinks = createWorkspaceLinks(sessions);
  const navigate = vi.fn();
  return {
    ...createIntentTargets({ navigate, workspaceLinks, telemetry: NO_TELEMETRY }),
    sessions,
    workspaceLinks,
    navigate,
  };
}

test.each([
  [`https://vesk.example/thread/${id}?message_id=${id}`, [[`/threads/${id}`, { message: id }]]],
  [`https://vesk.example/group/join/${token}?call=1`, [[`/group/join/${token}`, { call: true }]]],
  [`https://vesk.example/workspace/join/${token}`, [[`/workspace/join/${token}`, {}]]],
  ["https://vesk.example/@ada_l", [["/user/ada_l", {}]]],
  [`https://elsewhere.example/thread/${id}`, []],
])("a click on %s", (url, navigations) => {
  const { openOwnLink, navigate } = setUp();
  expect(openOwnLink(url)).toBe(navigations.length > 0);
  expect(navigate.mock.calls).toEqual(navigations);
});

test("a notification opens its chat, which knows where its news begins, and says which it told of", () => {
  const { openThread, navigate } = setUp();
  openThread("t", { notification: { messageId: "m" } });
  expect(navigate).toHaveBeenCalledWith("/threads/t", { news: "m" });
});

test("a notification of the computer's own Messages opens the chat there", () => {
  const { openThread, navigate } = setUp();
  openThread("messages-12", { notification: { messageId: "messages-40" } });
  expect(navigate).toHaveBeenCalledWith("/messages/12", {});
});

test("the latest link waits for the signed-in window, but not past a sign-out", () => {
  const { openLink, workspaceLinks, sessions } = setUp();
  const handler = vi.fn();
  openLink({ kind: "app", appId: id });
  openLink({ kind: "account-invites" });
  workspaceLinks.attach(handler)();
  openLink({ kind: "app", appId: id });
  sessions.set({ kind: "stopping", reason: "sign-out" });
  openLink({ kind: "app", appId: id });
  workspaceLinks.attach(handler);
  expect(handler.mock.calls).toEqual([[{ kind: "account-invites" }]]);
});
