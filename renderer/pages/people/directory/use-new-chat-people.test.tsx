/*
 * Renders `useNewChatPeople` against a played API and a sample scope, and checks which lists it
 * asks for and whom it offers. `renderPeopleIn` returns once the first list is loaded, so each
 * test counts requests from a known start and then opens dialogs by rendering again with other
 * flags.
 */
import { expect, test } from "vitest";
import { renderHook } from "vitest-browser-react";
import { sampleScope, sampleWorkspace } from "@/renderer/pages/window-context/scope/testing/sample-scope";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import type { WorkspaceMember } from "@/renderer/platform/workspaces/workspace";
import { useNewChatPeople } from "./use-new-chat-people";

const member = (id: string, status: WorkspaceMember["status"] = "active"): WorkspaceMember => ({
  id,
  username: id,
  role: "member",
  status,
});
/**
 * Of the three only "maya" is expected in a new chat: "me" is the viewer by `profileId`, and
 * "theo" is merely invited.
 */
const FERN = sampleWorkspace("fern", { members: [member("me"), member("maya"), member("theo", "invited")] });
const CLOSED = { isNewChatOpen: false, isInviteOpen: false };

async function renderPeopleIn(stored: string) {
  const { api, requests } = playApi(() => ({ users: [{ id: "ines", username: "ines" }], contacts: [] }));
  const { wrapper, session } = sampleScope({ workspaces: [FERN], stored });
  const people = { api, account: { profileId: "me" } };
  const rendered = await renderHook((dialogs = CLOSED) => useNewChatPeople(people, dialogs), {
    initialProps: CLOSED,
    wrapper,
  });
  await expect.poll(() => rendered.result.current.state.kind).toBe("loaded");
  // A path without `email_view=` splits into a single piece, so it shows up here as `undefined`.
  const asked = () => requests.map(({ path }) => path.split("email_view=")[1]);
  return { ...rendered, asked, listWorkspaces: session.workspaces.list };
}

test("each opening reads the people anew, and an invitation those of every e-mail", async () => {
  const { result, rerender, asked } = await renderPeopleIn("all");
  expect(asked()).toEqual(["all"]);
  expect(result.current.newChatPeople).toMatchObject({ people: { users: [{ id: "ines" }] } });
  expect(result.current.memberIds).toBeUndefined();

  await rerender({ ...CLOSED, isNewChatOpen: true });
  await expect.poll(asked).toEqual(["all", "all"]);
  // An open invitation drops the view of the scope, so the third request carries no `email_view`.
  await rerender({ ...CLOSED, isInviteOpen: true });
  await expect.poll(asked).toEqual(["all", "all", undefined]);
});

test("in a workspace a new chat is with its other active members", async () => {
  const { result, rerender, asked, listWorkspaces } = await renderPeopleIn("fern");
  await expect
    .poll(() => result.current.newChatPeople)
    .toMatchObject({ kind: "loaded", people: { users: [{ id: "maya" }], contacts: [], suggested: [] } });
  expect(result.current.memberIds).toEqual(new Set(["maya"]));

  // The scope may have read the workspaces before, so only the difference made by the opening
  // counts.
  const reads = listWorkspaces.mock.calls.length;
  await rerender({ ...CLOSED, isNewChatOpen: true });
  await expect.poll(() => listWorkspaces.mock.calls.length).toBe(reads + 1);
  // The one request is from the first render: in a workspace, opening a new chat leaves the
  // viewer's own list alone.
  expect(asked()).toHaveLength(1);
});
