/*
 * Renders the pending section in a real browser and checks its size, its accessible names and what
 * its rows call. The tests supply both contexts by hand through `renderPending`, with just the
 * parts the section needs. The design tokens are imported because heights and colours are
 * measured.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import { render } from "vitest-browser-react";
import { sampleList, sampleThread } from "@/renderer/threads/testing/sample-threads";
import {
  type ChatListActions,
  ChatListActionsContext,
  ChatListContext,
  type ChatListState,
} from "./chat-list-context";
import { ChatListPending } from "./chat-list-pending";
import type { ChatListDensity } from "./model/chat-list-row";
import type { PendingEntry } from "./model/pending-entries";
import type { ThreadLinkProps } from "./model/thread-link";

/**
 * A locator looks the element up when it is used, so one constant serves all the tests. It finds
 * the section by its accessible name, and therefore finds nothing while the section has none.
 */
const section = page.getByRole("region", { name: "Pending" });

/**
 * Takes `messageId` out of the props, so that it doesn't end up as an unknown attribute on the
 * anchor.
 */
function Link({ threadId, messageId: _, ...anchor }: ThreadLinkProps) {
  return <a href={`#${threadId}`} {...anchor} />;
}

/**
 * The thread's id doubles as its title, so a row can be found by the same word that the callbacks
 * receive.
 */
function invitationTo(threadId: string): PendingEntry {
  const inviter = { id: "maya", username: "maya", displayName: "Maya Lin" };
  const times = { createdAt: new Date(0), expiresAt: new Date(1) };
  const invitation = { id: `to-${threadId}`, token: "", status: "pending", threadId, inviter, ...times };
  return { kind: "invitation", invitation: { ...invitation, threadTitle: threadId } };
}

async function renderPending(pendingMatches: readonly PendingEntry[], density: ChatListDensity = "full") {
  const actions = { openPending: vi.fn(), prepare: vi.fn() };
  // An empty needle means that no search is on. The casts let the state and actions stay partial,
  // so a component that starts reading another field needs it added here.
  const state = { list: sampleList([]), needle: "", pendingMatches, currentUserId: "me" };
  await render(
    <ChatListContext value={state as ChatListState}>
      <ChatListActionsContext value={{ actions, meta: { Link } } as unknown as ChatListActions}>
        <ChatListPending density={density} />
      </ChatListActionsContext>
    </ChatListContext>,
  );
  // Handed back so that a test can check the calls of the mocks.
  return actions;
}

test("many invitations leave most of the window to the chats, and each can be reached", async () => {
  const actions = await renderPending(Array.from({ length: 30 }, (_, index) => invitationTo(`trip${index}`)));
  // Thirty rows would be far taller than a third of the window, so this holds only if the rows
  // scroll within the section.
  expect(section.element().getBoundingClientRect().height).toBeLessThan(innerHeight / 3);
  await expect.element(section.getByRole("link").last()).toHaveAccessibleName("trip29 Invited by Maya");
  // The last row starts out of sight, so the click also proves that it can be scrolled to.
  await section.getByText("View", { exact: true }).last().click();
  expect(actions.openPending).toHaveBeenCalledExactlyOnceWith("trip29");
  expect(actions.prepare).toHaveBeenLastCalledWith("trip29");
});

test("a direct chat whose person isn't known yet goes by no other name", async () => {
  const thread = sampleThread("samir", { kind: "direct", title: "", participantIds: ["me", "samir"] });
  await renderPending([{ kind: "thread", thread, participants: [] }]);
  // The general name stays in the document for assistive technology, but its colour is fully
  // transparent, so nobody sees it as though it were the chat's real name.
  expect(getComputedStyle(section.getByText("Chat", { exact: true }).element()).color).toBe(
    "rgba(0, 0, 0, 0)",
  );
});

test("whoever has written into a chat of two asks for it, and otherwise nobody does", async () => {
  // The base for three cases that differ in two things: whether the other person is known, and
  // whether they have spoken.
  const thread = sampleThread("samir", {
    kind: "direct",
    title: "",
    participantIds: ["me", "samir"],
    recentSpeakerIds: ["samir"],
  });
  const samir = { id: "samir", username: "samir", displayName: "Samir Haddad" };
  await renderPending([
    { kind: "thread", thread, participants: [] },
    { kind: "thread", thread: { ...thread, id: "silent", recentSpeakerIds: [] }, participants: [samir] },
    { kind: "thread", thread: { ...thread, id: "known" }, participants: [samir] },
  ]);
  // Unknown but has spoken gives the general name, known but silent gives the name alone, and
  // known and has spoken gives the name with who invites.
  await expect.element(section.getByRole("link").first()).toHaveAccessibleName("Chat");
  await expect.element(section.getByRole("link").nth(1)).toHaveAccessibleName("Samir");
  await expect.element(section.getByRole("link").last()).toHaveAccessibleName("Samir Invited by Samir");
});

test("in the rail a picture is named after its chat and who invites", async () => {
  await renderPending([{ kind: "thread", thread: sampleThread("Trip"), participants: [] }], "orb");
  await expect.element(section.getByRole("link")).toHaveAccessibleName("Trip, Invited by Vesk");
  // The name has to come from attributes alone, since the rail has no room for text.
  expect(section.element().textContent).toBe("");
});

test("without any, the section has no name and takes no room", async () => {
  await renderPending([]);
  expect(section.query()).toBeNull();
  // The element itself must still be there, with no height, because it is kept for the motion of
  // its first row. A section without a name has no region role, which is why the query above finds
  // nothing.
  expect(document.querySelector("section")?.offsetHeight).toBe(0);
});
