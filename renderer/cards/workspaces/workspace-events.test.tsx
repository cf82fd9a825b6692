/*
 * Tests workspace events at two levels. A table checks the state worked out from an event and a
 * workspace, without drawing anything. The other tests draw a join request through the real card
 * entry with a fake host, and look at what a press sends, what it shows and who gets buttons.
 */
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { cardOf, SAMPLE_SCENE, specimenStates } from "@/renderer/cards/testing/specimen-cards";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { Workspace } from "@/renderer/platform/workspaces/workspace";
import type { ToolCardContext } from "@/renderer/transcript/tools/tool-card";
import { SPECIMENS } from "@/stand-ins/service/cards/specimens";
import type { ToolSpecimen } from "@/stand-ins/service/cards/specimens/specimen";
import { readWorkspaceEvent, type WorkspaceEvent, workspaceEventState } from "./workspace-event";
import { workspaceEventCards } from "./workspace-event-cards";

const { other } = SAMPLE_SCENE;
/**
 * Matches the request event below in both ids, which is what keeps that event open.
 */
const asking = { id: other.id, requestId: "request" };
const member = { id: other.id, status: "active" };

/**
 * By default an active workspace whose viewer is an admin, with nobody asking and no members. Each
 * case overrides only what it is about, and the cast covers the fields left out.
 */
const workspaceOf = (fields: object) =>
  ({
    status: "active",
    isAdmin: true,
    joinRequests: [],
    members: [],
    ...fields,
  }) as Partial<Workspace> as Workspace;

const named = { workspace_id: "w", name: "Quay Studio" };
const invitation: WorkspaceEvent = { ...named, kind: "invitation", invitation_id: "latest" };
const request: WorkspaceEvent = {
  ...named,
  kind: "join_request",
  user_id: other.id,
  username: "maya",
  request_id: "request",
};

// Each row gives a name, the event, the workspace's fields, and the expected pending and status.
// Undefined fields mean no workspace at all, while an empty object means the default one, which is
// active and so reads as "Joined". An open event has a closed status as well, since the status is
// worked out regardless of pending.
test.each<[string, WorkspaceEvent, object | undefined, boolean, string]>([
  ["open", invitation, { status: "invited", invitationId: "latest" }, true, "No longer open"],
  ["followed by another", invitation, { status: "invited", invitationId: "newer" }, false, "No longer open"],
  ["accepted", invitation, {}, false, "Joined"],
  ["of a workspace that is gone", invitation, undefined, false, "No longer open"],
  ["for an admin", request, { joinRequests: [asking] }, true, "No longer open"],
  ["for a member", request, { isAdmin: false, joinRequests: [asking] }, false, "No longer open"],
  [
    "followed by another request",
    request,
    { joinRequests: [{ ...asking, requestId: "newer" }] },
    false,
    "No longer open",
  ],
  ["approved", request, { members: [member] }, false, "Approved"],
])("an event %s", (_, event, fields, pending, status) => {
  expect(workspaceEventState(event, fields && workspaceOf(fields))).toEqual({ pending, status });
});

/**
 * Draws the sample join request for an admin, so that it can be answered unless the context says
 * otherwise. It returns the host's mocks and a way to rewrite the event in place.
 */
async function showRequest(context: Partial<ToolCardContext> = {}) {
  const specimen = SPECIMENS.workspaces?.(SAMPLE_SCENE).request as ToolSpecimen;
  const states = specimenStates(specimen);
  const event = readWorkspaceEvent(states[0]?.invocation.result?.content);
  // Taken from the sample itself, so that the workspace's request matches it and the event counts
  // as pending.
  const requestId = event?.kind === "join_request" ? event.request_id : undefined;
  const workspace = workspaceOf({ joinRequests: [{ ...asking, requestId, username: "maya" }] });
  const answer = vi.fn(async () => {});
  const reload = vi.fn();
  const host = {
    useWorkspace: () => ({ workspace, loading: false, failed: false, review() {}, reload }),
    defaults: () => null,
    answer,
  };
  const cards = [workspaceEventCards(host)];
  const { rerender } = await renderScreen(cardOf(cards, states, context));
  // Lays the change over the event as it was read and draws the same card again, which keeps the
  // state of the mounted card.
  const rewrite = (change: object) =>
    rerender(cardOf(cards, specimenStates({ ...specimen, content: { ...event, ...change } })));
  return { answer, reload, rewrite };
}

test("an answer that doesn't get through says so, and can be given again", async () => {
  const { answer, reload } = await showRequest();
  // Only the first answer is rejected, so the second press can go through.
  answer.mockRejectedValueOnce(new Error("No network"));
  await page.getByRole("button", { name: "Approve" }).click();
  await expect.element(page.getByRole("alert")).toBeVisible();
  expect(reload).toHaveBeenCalledOnce();
  await page.getByRole("button", { name: "Decline" }).click();
  // Declining a request sends the answer without a question first. The last argument is undefined
  // because the fake workspace has no permissions version.
  expect(answer).toHaveBeenLastCalledWith(
    expect.objectContaining({ kind: "join_request" }),
    false,
    undefined,
  );
});

test("a request that has become another person's is read again first", async () => {
  const { answer, rewrite } = await showRequest();
  // Waits until the card has been drawn with the first username, as the change must come after it
  // was shown.
  await expect.element(page.getByRole("button", { name: "Approve" })).toBeVisible();
  await rewrite({ username: "noor" });
  await page.getByRole("button", { name: "Approve" }).click();
  // The press after the change only brings up the notice with the new words; no answer reaches the
  // host.
  await expect.element(page.getByRole("alert")).toHaveTextContent("@noor asks");
  expect(answer).not.toHaveBeenCalled();
});

test("who can't write in the chat can't answer there", async () => {
  await showRequest({ canSend: false });
  // The card is loaded on demand. Waiting for the name first keeps the check for buttons from
  // passing on an empty screen.
  await expect.element(page.getByText("maya", { exact: true })).toBeVisible();
  await expect.element(page.getByRole("button")).not.toBeInTheDocument();
});
