/*
 * Drives the chat picker with real key presses in a browser, and checks whom they pick, how rows
 * are titled and what shows while names are still missing. The tests hand it an observable list
 * and put the members of chats straight into the query cache. A chat without such an entry stands
 * for one whose people are not known yet. Some tests therefore replace the store's read of members
 * with a promise that never settles, or that they settle themselves.
 */
import "@/renderer/design/foundation/tokens/tokens.css";
import { QueryClientProvider } from "@tanstack/react-query";
import type { ComponentProps } from "react";
import { expect, test, vi } from "vitest";
import { page, userEvent } from "vitest/browser";
import { render } from "vitest-browser-react";
import type { ThreadsStore } from "@/renderer/chat/threads/threads-store";
import { atOnce } from "@/renderer/design/foundation/overlays/testing/press-at-once";
import { createQueryClient } from "@/renderer/platform/query/query-client";
import { chatQueryKeys, workspaceQueryKeys } from "@/renderer/platform/query/query-keys";
import { createObservableValue } from "@/renderer/platform/state/observable";
import { knownPeople } from "./members/known-people";
import { sampleList, sampleThread } from "./testing/sample-threads";
import { ThreadPickerList } from "./thread-picker-list";

/**
 * The threads are a plain object, since a test gives only the parts of the store that its case
 * reaches. Given props win over the defaults. Without a client each call makes a new one, so a
 * test that fills the cache has to pass its own.
 */
function pickerOf(
  threads: object,
  props: Partial<ComponentProps<typeof ThreadPickerList>> = {},
  client = createQueryClient(),
) {
  return (
    <QueryClientProvider client={client}>
      <ThreadPickerList
        threads={threads as ThreadsStore}
        select={(all) => all}
        viewerId="me"
        searchLabel="Search"
        emptyLabel="None"
        onPick={() => {}}
        onClose={() => {}}
        {...props}
      />
    </QueryClientProvider>
  );
}

test("a chord picks the chat that stands in its place, unless another pick is being carried out", async () => {
  const list = createObservableValue(
    sampleList(["Porto", "Lisbon", "Lissabon"].map((id) => sampleThread(id))),
  );
  const onPick = vi.fn();
  const show = (pendingId?: string) =>
    pickerOf(list, {
      selectedId: "Lisbon",
      pendingId,
      picksSend: true,
      placeKeys: ["Control+1", "Control+2"],
      onPick,
    });
  const { rerender } = await render(show());
  // Keys go to whatever has the focus, so the presses below count only once the field has it.
  await expect.element(page.getByRole("combobox")).toHaveFocus();
  await expect.element(page.getByRole("option", { name: "Lisbon" })).toHaveAttribute("aria-current", "true");
  // With nothing typed, Enter picks nobody here, not even the selected chat. The chord takes the
  // second row, Lisbon.
  await userEvent.keyboard("{Enter}{Control>}2{/Control}");
  // The letters leave Lisbon and Lissabon, so the same chord now means Lissabon: it goes by the
  // rows shown, and not by the whole list.
  await userEvent.keyboard("lis{Control>}2{/Control}{Enter}");
  await userEvent.keyboard("{Escape}{Enter}");
  // The whole list of calls is compared, so an Enter that picked too much would fail here as well.
  expect(onPick.mock.calls).toEqual([["Lisbon"], ["Lissabon"], ["Lisbon"]]);
  // Porto doesn't match the letters typed before, so the search has to be empty again for the
  // arrow to reach it as the first row.
  await userEvent.keyboard("{ArrowDown}{Enter}");
  expect(onPick).toHaveBeenLastCalledWith("Porto");
  onPick.mockClear();

  await rerender(show("Lisbon"));
  // Without the pending pick the chord would give Porto. Both ways, chord and Enter, have to stay
  // silent until it is done.
  await userEvent.keyboard("{Control>}1{/Control}{Enter}");
  expect(onPick).not.toHaveBeenCalled();
});

test("where a pick sends, Enter leads only to a chat that the letters may not mean, and picks it with the next press", async () => {
  const client = createQueryClient();
  knownPeople(client);
  // With a colleague there can be two chats.
  const names = { a: "Joanna", b: "Maya Berg", c: "Maya Lin", d: "Theo", work: "Theo" };
  const threads = Object.entries(names).map(([id, displayName]) => {
    // The chats “d” and “work” are with one and the same person, so they make one Theo and not
    // two.
    const person = id === "work" ? "d" : id;
    const members = [{ id: person, username: person, displayName }];
    client.setQueryData(chatQueryKeys.members(id), { members, pendingInvitations: [] });
    return sampleThread(id, { kind: "direct", title: "", participantIds: ["me", person] });
  });
  // No chat in the list has this id. Ian is known from the cache alone and has no chat with the
  // viewer, so his row is a person's.
  client.setQueryData(chatQueryKeys.members("group"), {
    members: [{ id: "ian", username: "ian_k", displayName: "Ian" }],
    pendingInvitations: [],
  });
  const trio = ["me", "Priya Raman", "Jonas"];
  const members = trio.map((id) => ({ id, username: id }));
  client.setQueryData(chatQueryKeys.members("trio"), { members, pendingInvitations: [] });
  threads.push(sampleThread("trio", { kind: "group", title: "", participantIds: trio }));
  const onPick = vi.fn();
  // One mock takes both kinds of pick, so the loop can compare a person's id and a chat's in the
  // same way.
  const props = { picksSend: true, onPick, onPickPerson: onPick };
  const list = createObservableValue(sampleList(threads));
  await render(pickerOf({ ...list, members: () => new Promise(() => {}) }, props, client));
  const field = page.getByRole("combobox");
  // Each query leaves a doubt: “anna” is only the end of Joanna, “maya” fits two people, “ian” has
  // no chat yet, and “priya” is one member of a group.
  for (const [query, id] of Object.entries({ anna: "a", maya: "b", ian: "ian", priya: "trio" })) {
    await field.fill(query);
    await expect.element(page.getByRole("option").first()).toBeVisible();
    // Two presses in one go must not pick: the second was made before anybody could see where the
    // first one led.
    await atOnce(() => userEvent.keyboard("{Enter}{Enter}"));
    expect(onPick).not.toHaveBeenCalled();
    // Each try presses Enter once more, until a press picks the row that the first ones led to.
    await expect
      .poll(async () => {
        await userEvent.keyboard("{Enter}");
        return onPick.mock.lastCall;
      })
      .toEqual([id]);
    onPick.mockClear();
  }
  // Here one press is enough. “th” finds two chats, but both are with person “d”, who can't be
  // mistaken for himself, and the first is taken. “maya l” rules out Maya Berg.
  for (const query of ["th", "maya l"]) {
    await field.fill(query);
    await userEvent.keyboard("{Enter}");
  }
  expect(onPick.mock.calls).toEqual([["d"], ["c"]]);

  // Another Theo may come late.
  const late = sampleThread("late", { kind: "direct", title: "", participantIds: ["me", "late"] });
  // The new chat has no members in the cache, and the read of them never ends. As its name stays
  // unknown, “theo” is no longer sure, and the count remains at the two picks from above.
  list.set(sampleList([...threads, late]));
  await field.fill("theo");
  await userEvent.keyboard("{Enter}");
  expect(onPick).toHaveBeenCalledTimes(2);
});

test("chats of one name are told apart: the assistant's by their workspaces, also when those load late", async () => {
  const client = createQueryClient();
  const assistants = [undefined, "studio", "press"].map((workspaceId) =>
    sampleThread(`main-${workspaceId}`, { kind: "main_agent", title: "", workspaceId }),
  );
  // Title and kind are the same, so only the last message can tell these two apart.
  const lists = ["Milk", "Nails"].map((lastMessageText) =>
    sampleThread(lastMessageText, { kind: "private", title: "Shopping", lastMessageText }),
  );
  await render(pickerOf(createObservableValue(sampleList([...assistants, ...lists])), {}, client));
  // The workspaces get their names after the list was drawn, and the titles have to follow.
  client.setQueryData(workspaceQueryKeys.list(), [
    { id: "studio", name: "Studio" },
    { id: "press", name: "Harbour Press" },
  ]);
  // The text of a row runs its title and detail together, which is why “Shopping” and “Milk” are
  // read as “ShoppingMilk”.
  const names = () =>
    page
      .getByRole("option")
      .elements()
      .map(({ textContent }) => textContent);
  await expect
    .poll(names)
    .toEqual(["Vesk", "Vesk · Studio", "Vesk · Harbour Press", "ShoppingMilk", "ShoppingNails"]);
  // The workspace is part of the title, so it has to be found by as well.
  await page.getByRole("combobox").fill("harbour");
  await expect.poll(names).toEqual(["Vesk · Harbour Press"]);
});

test("a group that goes by its people names all of them, since the pick may send", async () => {
  const client = createQueryClient();
  const answer = Promise.withResolvers<object>();
  const names = ["me", "Maya", "Theo", "Ana", "Jonas", "Priya"];
  const members = names.map((name) => ({ id: name, username: name }));
  const group = sampleThread("group", { kind: "group", title: "", participantIds: names });
  // Other chats have told who is in it, and not who is invited.
  client.setQueryData(chatQueryKeys.members("group"), { members }, { updatedAt: 0 });
  const list = createObservableValue(sampleList([group]));
  await render(pickerOf({ ...list, members: () => answer.promise }, {}, client));
  // The five names come from the cache while the answer is still out. The viewer is in the chat
  // too, and is left out of its title.
  await expect.element(page.getByRole("option", { name: "Maya, Theo, Ana, Jonas, Priya" })).toBeVisible();
  const pendingInvitations = [{ id: "i", inviterId: "me", recipient: { id: "rose", username: "Rose" } }];
  // Only now does the invitation arrive, and Rose, who is no member yet, joins the end of the
  // title.
  answer.resolve({ members, pendingInvitations });
  await expect
    .element(page.getByRole("option", { name: "Maya, Theo, Ana, Jonas, Priya, Rose" }))
    .toBeVisible();
});

test.each([
  ["Maya🌸 Okafor", "Maya"],
  ["Anne-Marie Roux", "Anne"],
  ["山田太郎", "山田"],
])("%s, a friend, is meant by “%s”, and nobody else who is called so", async (friend, name) => {
  const client = createQueryClient();
  knownPeople(client);
  const threads = ["friend", "group"].map((id) =>
    sampleThread(id, { kind: id === "friend" ? "direct" : "group", title: "", participantIds: ["me", id] }),
  );
  // The member of the group is called exactly what is typed, while the friend's name goes on after
  // it. Enter must still mean the friend.
  for (const [id, displayName] of Object.entries({ friend, group: name }))
    client.setQueryData(chatQueryKeys.members(id), {
      members: [{ id, username: id, displayName }],
      pendingInvitations: [],
    });
  const onPickPerson = vi.fn();
  const onPick = vi.fn();
  await render(pickerOf(createObservableValue(sampleList(threads)), { onPick, onPickPerson }, client));
  await page.getByRole("combobox").fill(name);
  await userEvent.keyboard("{Enter}");
  expect(onPickPerson).not.toHaveBeenCalled();
  expect(onPick).toHaveBeenCalledWith("friend");
});

test("a friend is found before a stranger of that name, also late, and nothing comes in above what is shown", async () => {
  const client = createQueryClient();
  knownPeople(client);
  const me = { id: "me", username: "me" };
  // Puts a chat's people into the cache as if their answer had just come, also in the middle of a
  // test.
  const meet = (threadId: string, id: string, displayName: string) =>
    client.setQueryData(chatQueryKeys.members(threadId), {
      members: [me, { id, username: id, displayName }],
      pendingInvitations: [],
    });
  const chat = (id: string, title: string, kind: "group" | "direct" = "group") =>
    sampleThread(id, { kind, title, participantIds: ["me", `${id}-member`] });
  const threads = [
    chat("choir", "Choir"),
    chat("notes", "Notes on Theo"),
    chat("party", "Theo’s party"),
    chat("maya", "", "direct"),
    chat("theo", "", "direct"),
  ];
  // Maya from the choir is known from the start, but only as somebody without a chat of her own
  // with the viewer.
  meet("choir", "choir-member", "Maya");
  const picked: string[] = [];
  const pick = (id: string) => picked.push(id);
  const list = { ...createObservableValue(sampleList(threads)), members: () => new Promise(() => {}) };
  await render(pickerOf(list, { onPick: pick, onPickPerson: pick }, client));
  const field = page.getByRole("combobox");
  const count = () => page.getByRole("option").elements().length;
  await field.fill("maya");
  await expect.element(page.getByLabelText("Searching")).toBeInTheDocument();
  // Nothing may be picked yet: the choir's Maya would be the wrong one while the names of direct
  // chats are missing. The first pick below is “maya”.
  await userEvent.keyboard("{Enter}");
  meet("maya", "maya-member", "Maya Okafor");
  await expect.poll(count).toBe(1);
  await userEvent.keyboard("{Enter}");

  await field.fill("theo");
  await expect.poll(count).toBe(2);
  // The third match comes late and goes below the two already there, so Enter still picks “notes”,
  // and the arrows lead down to “theo”.
  meet("theo", "theo-member", "Theo");
  await expect.poll(count).toBe(3);
  await userEvent.keyboard("{Enter}{ArrowDown}{ArrowDown}{Enter}");
  expect(picked).toEqual(["maya", "notes", "theo"]);
});

test("no chat counts as missing before the list has been read", async () => {
  // Both lists are empty and differ only in their status, so it alone decides between searching
  // and “None”.
  const list = createObservableValue(sampleList([], { status: "loading" }));
  await render(pickerOf(list));
  await expect.element(page.getByLabelText("Searching")).toBeInTheDocument();
  list.set(sampleList([]));
  await expect.element(page.getByText("None")).toBeVisible();
});
