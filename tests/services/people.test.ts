/*
 * Checks the people directory through its API client. The first three tests ask the chat service
 * and compare with the people it knows, while the last one feeds the client a made-up answer to
 * see which entries survive parsing. The client's functions are taken out of the object and called
 * on their own, so they must not depend on `this`.
 */
import { expect, test } from "vitest";
import { playApi } from "@/renderer/platform/api/testing/play-api";
import { NEVER_ABORTED } from "@/renderer/platform/async/abort";
import { createPeopleDirectoryApi } from "@/renderer/platform/people/people-directory";
import { present, startChatService } from "@/tests/chat/api-clients";

test("the directory holds people with their pictures, contacts, and the words that find them", async () => {
  const { robin, people, ids } = startChatService();
  const api = createPeopleDirectoryApi(robin.api);
  const directory = await api.list(NEVER_ABORTED, ids.bookClub, "");

  const maya = present(directory.users.find(({ id }) => id === people.maya));
  expect(maya.avatarUrl).toMatch(/^https?:/);
  expect(directory.searchText(maya)).toContain("allotment");
  const ben = { displayName: "Ben Ellery", phoneNumber: "+15550100201" };
  expect(directory.contacts).toContainEqual(ben);
  expect(directory.suggested).toContainEqual(ben);
  expect(directory.suggested).not.toContainEqual(expect.objectContaining({ id: people.priya }));
  expect(directory.searchText(ben)).toContain("brother");
  // The same name under another number finds no words, so a contact's search text isn't looked up
  // by name alone.
  expect(directory.searchText({ ...ben, phoneNumber: "+1" })).toBe("");
});

test.each([undefined, "all"])(
  "a username finds its owner alone, in any case, with the view %s",
  async (view) => {
    const { robin, people } = startChatService();
    const { findByUsername } = createPeopleDirectoryApi(robin.api);
    const find = async (name: string) => (await findByUsername(name, NEVER_ABORTED, view))?.id;
    expect(await find("Elif_DEMIR")).toBe(people.elif);
    // A part of the username is no match: the lookup wants the whole name, though in any case.
    expect(await find("elif")).toBeUndefined();
  },
);

test("dismissed suggestions stay away", async () => {
  const { robin, people } = startChatService();
  const { suggestions, dismissSuggestion } = createPeopleDirectoryApi(robin.api);
  const before = await suggestions(NEVER_ABORTED);
  await dismissSuggestion({ userId: people.ines });
  await dismissSuggestion({ phoneNumber: "+15550100201" });
  const { users, contacts } = await suggestions(NEVER_ABORTED);
  // Comparing with the earlier list also shows that the other people stay, and in the same order.
  expect(users).toEqual(before.users.filter(({ id }) => id !== people.ines));
  expect(contacts).not.toContainEqual(expect.objectContaining({ displayName: "Ben Ellery" }));
});

test.each([
  [[{ user: { id: "a", username: "ann" } }, { group: {} }, { contact: { phone_number: "" } }], 1],
  ["soon", 0],
  [null, 0],
])("what doesn’t read of the suggested %j is left out, and the rest stays", async (suggested, count) => {
  // Of these three only the first reads: an empty id and a bare number are dropped. In the first
  // row of suggestions the empty group and the contact without a number go the same way, which
  // leaves 1; a string or null in place of the list counts as none.
  const users = [{ id: "a", username: "ann" }, { id: "" }, 7];
  const { api } = playApi(() => ({ users, contacts: [{}], suggested }));
  const directory = await createPeopleDirectoryApi(api).list(NEVER_ABORTED);
  expect(directory).toMatchObject({ users: [{ id: "a" }], contacts: [] });
  expect(directory.suggested).toHaveLength(count);
});
