import { expect, test, vi } from "vitest";
import { page } from "vitest/browser";
import type { Conversation } from "@/renderer/chat/conversation/conversation";
import type { Thread } from "@/renderer/chat/model/thread";
import { renderScreen } from "@/renderer/design/composites/testing/render-screen";
import type { PresenceStore } from "@/renderer/platform/presence/presence-store";
import { PresenceContext } from "@/renderer/platform/presence/use-presence";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { sampleThread } from "@/renderer/threads/testing/sample-threads";
import type { ThreadPeople } from "@/renderer/transcript/senders/thread-people";
import { ConversationHeader } from "./conversation-header";

/**
 * Five people are enough for the popover to fold the last of them into "1 more".
 */
const IDS = ["me", "ann", "bo", "cy", "di"];
const button = (name: string | RegExp) => page.getByRole("button", { name });

/**
 * The viewer is "me" throughout. The invited count goes to the header as a prop, and the other
 * fields override those of the sample thread.
 */
async function showHeader(
  kind: Thread["kind"],
  participantIds: readonly string[],
  online: readonly string[],
  { invited, ...fields }: Partial<Thread> & Readonly<{ invited?: number }> = {},
) {
  const members = new Map(participantIds.map((id) => [id, { id, username: id }]));
  const onOpenProfile = vi.fn();
  const people: ThreadPeople = {
    viewerId: "me",
    members,
    isGroup: true,
    resolvesMentions: true,
    onOpenProfile,
  };
  // Starts without a turnState, so nothing is being answered or built until a test sets one.
  const turns = createObservableValue<object>({});
  // The service hasn't told of strangers.
  const known = participantIds.filter((id) => id !== "me" && id !== "stranger");
  // Everybody known gets an entry, online or not, which sets somebody offline apart from a
  // stranger, who has none.
  const presence = createObservableValue(new Map(known.map((id) => [id, { isOnline: online.includes(id) }])));
  const details = { prepare: vi.fn(), open: vi.fn(), openMembers: vi.fn(), shortcut: "⌘I" };
  const header = (isOpen = false) => (
    <PresenceContext value={presence as unknown as PresenceStore}>
      <ConversationHeader
        conversation={turns as unknown as Conversation}
        thread={sampleThread("t", { kind, title: kind === "group" ? "Trip" : "", participantIds, ...fields })}
        people={people}
        invited={invited}
        details={{ ...details, isOpen }}
        onInvite={undefined}
        pill={null}
        onPillHeightChange={() => {}}
      />
    </PresenceContext>
  );
  const { rerender } = await renderScreen(header());
  // Renders the same header anew, so the popover's own state lives on between the two.
  return { ...details, onOpenProfile, turns, showDetails: (isOpen: boolean) => rerender(header(isOpen)) };
}

test("a group's title shows its first members to a pointer, and not after the details, to which a press leads", async () => {
  const { prepare, open, openMembers, onOpenProfile, showDetails } = await showHeader("group", IDS, []);
  const popover = page.getByRole("dialog", { name: "Members" });
  // The second click of a double click must not open the details again.
  await button(/Trip/).dblClick();
  expect(open).toHaveBeenCalledOnce();
  // The title prevents the default of the mouse press, so it never takes the focus that a later
  // space would act on.
  await expect.element(button(/Trip/)).not.toHaveFocus();
  await expect.element(popover).not.toBeInTheDocument();

  // The pointer has to leave the title before it can hover anew. The double click brought it there
  // too, so the calls to prepare are cleared before counting.
  await page.getByRole("banner").hover({ position: { x: 1, y: 1 } });
  prepare.mockClear();
  await button(/Trip/).hover();
  await popover.getByRole("button", { name: "ann" }).click();
  expect(prepare).toHaveBeenCalledOnce();
  expect(onOpenProfile).toHaveBeenCalledWith({ userId: "ann", username: "ann" });
  // Choosing a person closes the popover before their profile opens.
  await expect.element(popover).not.toBeInTheDocument();
  await page.getByRole("banner").hover({ position: { x: 1, y: 1 } });
  await button(/Trip/).hover();
  await popover.getByRole("button", { name: "1 more" }).click();
  expect(openMembers).toHaveBeenCalledOnce();
  // Still the one call from the double click: what is chosen in the popover doesn't open the
  // details as well.
  expect(open).toHaveBeenCalledOnce();

  await page.getByRole("banner").hover({ position: { x: 1, y: 1 } });
  await button(/Trip/).hover();
  await expect.element(popover).toBeVisible();
  // Opening the details makes the popover needless, which resets its state instead of just hiding
  // it. Otherwise it would return when they close below.
  await showDetails(true);
  await expect.element(popover).not.toBeInTheDocument();
  await showDetails(false);
  await expect.element(popover).not.toBeInTheDocument();
});

// The viewer isn't counted as online: ann, bo and me give 2, and me alone gives no online count. A
// stranger is a member, which makes 6, but with their presence unknown no online count is
// expected, although ann and bo are there.
test.each<[Thread["kind"], readonly string[], readonly string[], RegExp]>([
  ["group", IDS, ["ann", "bo", "me"], /5 members, 2 online/],
  ["group", IDS, ["me"], /5 members$/],
  ["group", [...IDS, "stranger"], ["ann", "bo"], /6 members$/],
  ["direct", ["me", "ann"], ["ann"], /Online/],
])("a %s of %j, of whom %j are online", async (kind, participantIds, online, subtitle) => {
  const { turns } = await showHeader(kind, participantIds, online);
  await expect.element(button(subtitle)).toBeVisible();
  // Work in the background takes the place of whatever subtitle stood there, in groups and direct
  // chats alike.
  turns.set({ turnState: { hasBackgroundWork: true } });
  await expect.element(button(/Building/)).toBeVisible();
});

// The names are matched exactly, so a bare "Tax year" proves that there is no subtitle. A private
// chat counts its members just when others take part or are invited: me alone gives 0 + 0 and no
// count, me and ann give "2 members".
test.each([
  ["somebody who hasn’t accepted", "group", ["me"], { invited: 1 }, "Trip 1 member · 1 invited"],
  ["the workspace", "group", IDS, { isWorkspaceVisible: true }, "Trip Public · 5 members"],
  ["nobody else", "private", ["me"], {}, "Tax year"],
  ["the workspace, beside the assistant", "private", ["me"], { isWorkspaceVisible: true }, "Tax year Public"],
  ["people who were invited to the assistant", "private", ["me", "ann"], {}, "Tax year 2 members"],
] as const)("a chat is also for %s", async (_, kind, participantIds, fields, name) => {
  // The helper gives a title to groups alone, so private chats bring their own.
  await showHeader(kind, participantIds, [], { ...(kind === "private" && { title: "Tax year" }), ...fields });
  await expect.element(page.getByRole("button", { name, exact: true })).toBeVisible();
});
